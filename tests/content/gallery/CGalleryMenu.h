#pragma once
#include "tests/content/gallery/EGalleryMenu.h"
#include "ui/menus/CMenuBase.h"

class CMultiImageBase;

// A menu of the gallery. Its buttons call these functions.
class CGalleryMenu final : public CMenuBase {
    DESCRIBED(CGalleryMenu)

public:
    int GetMenuId() const override { return static_cast<int>(id); }
    const EnumType& GetMenuEnumType() const override { return EnumOf<EGalleryMenu>(); }

    void button_Open(int menu);    // over this one
    void button_Replace(int menu); // closes this one
    void button_Close() { QueuCloseThisMenu(); }
    void button_Earn(int coins);
    void button_Pay(int coins);
    void button_Leave();
    void button_Ring();
    void checkbox_Bless(bool blessed);

private:
    // authored
    EGalleryMenu id = EGalleryMenu::Hunt;
    Ref<RectTransform> coinSource; // where coins start
    Ref<CMultiImageBase> lantern;
};
