#pragma once
#include "menus/main/EMenuMain.h"
#include "ui/menus/CMenuBase.h"

class CMultiImage;
class Text;

// Says how many places an event was worth.
class CArenaProgressPopup final : public CMenuBase {
    DESCRIBED(CArenaProgressPopup)

public:
    int GetMenuId() const override { return static_cast<int>(EMenuMain::ArenaProgressPopup); }
    const EnumType& GetMenuEnumType() const override { return EnumOf<EMenuMain>(); }
    void Set(int positionChange); // below 0 he has climbed

protected:
    void MenuOpenEnd() override;

private:
    // authored
    Ref<Text> text;
    Color positiveColor, negativeColor;
    Ref<CMultiImage> arrow; // up, down
};
