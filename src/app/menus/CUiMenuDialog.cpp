/*
 * Supplies the dialog's translations; with arguments, the key is looked up first and the
 * translated text is then filled in.
 */
#include "app/menus/CUiMenuDialog.h"
#include "engine/texts/CTranslation.h"

DESCRIBE(CUiMenuDialog, CMenuConfirmDialog)
    FIELDS(menuId)
END

std::string CUiMenuDialog::GetLocalized(std::string_view key) const { return CTranslation::Instance()->GetText(key); }

std::string CUiMenuDialog::GetLocalized(std::string_view key, std::span<const FormatArgument> args) const {
    return FormatAll(CTranslation::Instance()->GetText(key), args);
}
