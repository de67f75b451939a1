#pragma once
#include "menus/main/CMenuMainBase.h"

class CMultiImage;
class Text;

// Says how many places an event was worth.
class CArenaProgressPopup final : public CMenuMainBase<EMenuMain::ArenaProgressPopup> {
    DESCRIBED(CArenaProgressPopup)

public:
    void Set(int positionChange); // below 0 he has climbed

protected:
    void MenuOpenEnd() override;

private:
    // authored
    Ref<Text> text;
    Color positiveColor, negativeColor;
    Ref<CMultiImage> arrow; // up, down
};
