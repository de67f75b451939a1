#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUiMenuDialog.h"
#include "app/menus/CUiScreenTooltip.h"
#include "app/menus/CUiSimpleTooltip.h"
#include "platform/core/Errors.h"
#include "platform/core/Log.h"
#include "ui/widgets/UICFullscreenBlend.h"

DESCRIBE(CMenuManagerPersistent, CMenuManagerBase)
    FIELDS(screenTooltip, simpleTooltip, fullscreenBlend)
END

constexpr size_t longestError = 500;

void CMenuManagerPersistent::Init() {
    CMenuManagerBase::Init();
    if (screenTooltip)
        screenTooltip->Init();
    if (simpleTooltip)
        simpleTooltip->Init();
    if (fullscreenBlend)
        fullscreenBlend->Init();
}

int CMenuManagerPersistent::GetBaseMenuId() const { throw BrokenPromise("No menu lies below the persistent ones"); }

void CMenuManagerPersistent::ShowError(const std::exception& pException) {
    std::string text = std::string(pException.what()).substr(0, longestError) + "\n";
    OpenMenu(EMenuPersistent::Dialog, [text](CMenuBase& menu) {
        auto& dialog = static_cast<CUiMenuDialog&>(menu);
        dialog.InitAsOneButton(nullptr, "").SetTextContentRaw(text).SetHeaderText("Dialog.Error.Error");
        Log::Info(text);
    });
}

void CMenuManagerPersistent::ShowTooltipAt(Vec3 position, std::string_view pText, float pOffset, float pWidth) {
    if (screenTooltip)
        screenTooltip->ShowAt(position, pText, pWidth, pOffset);
}

void CMenuManagerPersistent::ShowTooltipAtLocalized(Vec3 position, std::string_view pLangKey, float pOffset,
                                                    float pWidth) {
    if (screenTooltip)
        screenTooltip->ShowAtLocalized(position, pLangKey, pWidth, pOffset);
}

void CMenuManagerPersistent::HideTooltip() {
    if (screenTooltip)
        screenTooltip->Hide();
}

void CMenuManagerPersistent::ShowSimpleTooltip(std::string_view pText) {
    if (simpleTooltip)
        simpleTooltip->SetText(pText);
}

void CMenuManagerPersistent::ShowSimpleTooltipLocalized(std::string_view pLangKey) {
    if (simpleTooltip)
        simpleTooltip->SetTextLocalized(pLangKey);
}
