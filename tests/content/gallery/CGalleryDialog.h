/*
 * The dialog that asks before the gallery is left; it gives its base class a menu id, default text
 * keys and the translation of keys.
 */
#pragma once
#include "tests/content/gallery/EGalleryMenu.h"
#include "ui/menus/CMenuConfirmDialog.h"

class CGalleryDialog final : public CMenuConfirmDialog {
    DESCRIBED(CGalleryDialog)

public:
    /* CGalleryMenu::button_Leave opens this id and casts the menu to this class, so the two must
       stay together. */
    int GetMenuId() const override { return static_cast<int>(EGalleryMenu::Leave); }
    const EnumType& GetMenuEnumType() const override { return EnumOf<EGalleryMenu>(); }

protected:
    std::string_view DefaultHeaderText() const override { return "Gallery.Leave.Header"; }
    std::string_view DefaultConfirmButtonText() const override { return "Gallery.Leave.Yes"; }
    std::string_view DefaultPositiveButtonText() const override { return "Gallery.Leave.Yes"; }
    std::string_view DefaultNegativeButtonText() const override { return "Gallery.Leave.No"; }
    std::string GetLocalized(std::string_view key) const override;
    std::string GetLocalized(std::string_view key, std::span<const FormatArgument> args) const override;
};
