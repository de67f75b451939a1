#pragma once
#include "tests/content/gallery/EGalleryMenu.h"
#include "ui/menus/CPopupBase.h"

// A popup that closes by itself or at a tap.
class CGalleryPopup final : public CPopupBase {
    DESCRIBED(CGalleryPopup)

public:
    int GetMenuId() const override { return static_cast<int>(id); }
    const EnumType& GetMenuEnumType() const override { return EnumOf<EGalleryMenu>(); }
    void button_Close();

protected:
    void MenuOpenStart() override;

private:
    Routine Stay();

    // authored
    EGalleryMenu id = EGalleryMenu::Toll;
    float seconds = 1.6f;
};
