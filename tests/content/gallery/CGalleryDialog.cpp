/*
 * Supplies the leave dialog with translated texts.
 */
#include "tests/content/gallery/CGalleryDialog.h"
#include "engine/texts/CTranslation.h"
#include "platform/ui/Button.h"
#include "platform/ui/Text.h"

DESCRIBE(CGalleryDialog, CMenuConfirmDialog)
END

std::string CGalleryDialog::GetLocalized(std::string_view key) const { return CTranslation::Instance()->GetText(key); }
std::string CGalleryDialog::GetLocalized(std::string_view key, std::span<const FormatArgument> args) const {
    // Translation comes first, so the arguments fill the places in the translated text, not in the
    // key.
    return FormatAll(GetLocalized(key), args);
}
