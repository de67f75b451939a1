#pragma once
#include "hud/menus/CUiMenuEndingScreenBase.h"

class Image;

// The end screen of an arena run, with its trophies.
class CUiMenuArenaEndingScreen final : public CUiMenuEndingScreenBase {
    DESCRIBED(CUiMenuArenaEndingScreen)

protected:
    void Repaint() override;

private:
    // authored
    Ref<Text> cupBonusText;
    Ref<Image> eventBanner;
};
