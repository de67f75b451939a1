#pragma once
#include "hud/menus/CUiMenuEndingScreenBase.h"

class Image;

// The end of an arena's event, with its trophies.
class CUiMenuArenaEndingScreen final : public CUiMenuEndingScreenBase {
    DESCRIBED(CUiMenuArenaEndingScreen)

protected:
    void Repaint() override;

private:
    // authored
    Ref<Text> cupBonusText;
    Ref<Image> eventBanner;
};
