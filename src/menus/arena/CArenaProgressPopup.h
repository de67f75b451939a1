#pragma once
#include "menus/main/CMenuMainBase.h"

class CMultiImage;
class Text;

// Shows by how many placements the player rose or fell after an event.
class CArenaProgressPopup final : public CMenuMainBase<EMenuMain::ArenaProgressPopup> {
    DESCRIBED(CArenaProgressPopup)

public:
    void Set(int positionChange); // negative: a better rank

protected:
    void MenuOpenEnd() override;

private:
    // authored
    Ref<Text> text;
    Color positiveColor, negativeColor;
    Ref<CMultiImage> arrow; // images: up, down
};
