/*
 * Adapts the general confirm dialog to the persistent menus by overriding its virtual methods for
 * the menu id, the default texts and the translation.
 */
#pragma once
#include "app/menus/EMenuPersistent.h"
#include "ui/menus/CMenuConfirmDialog.h"

// The dialog for errors, questions and retries.
class CUiMenuDialog final : public CMenuConfirmDialog {
    DESCRIBED(CUiMenuDialog)

public:
    // The id is a field, so several dialogs can share this class under different ids.
    int GetMenuId() const override { return static_cast<int>(menuId); }
    const EnumType& GetMenuEnumType() const override { return EnumOf<EMenuPersistent>(); }

protected:
    // The defaults are text keys, not finished text. The views point to literals, which live as
    // long as the program.
    std::string_view DefaultHeaderText() const override { return "Dialog.Error.Header"; }
    std::string_view DefaultConfirmButtonText() const override { return "Menu.Dialog.Ok"; }
    std::string_view DefaultPositiveButtonText() const override { return "Menu.Dialog.Yes"; }
    std::string_view DefaultNegativeButtonText() const override { return "Menu.Dialog.No"; }
    std::string GetLocalized(std::string_view key) const override;
    std::string GetLocalized(std::string_view key, std::span<const FormatArgument> args) const override;

private:
    EMenuPersistent menuId = EMenuPersistent::Dialog; // authored
};
