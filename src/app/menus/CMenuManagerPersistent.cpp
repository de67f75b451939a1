/*
 * Lines up questions to the player and switches the overlays and tooltips. Ask appends to a queue,
 * and AskNext opens the front entry as soon as neither dialog is in use. OnMenuClose calls AskNext
 * again, so a closing menu lets the next question through. Overlays and tooltips bypass the queue.
 * Init has to run before a screen tooltip is shown, because that tooltip looks up its canvas
 * there.
 */
#include "app/menus/CMenuManagerPersistent.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/CSceneManager.h"
#include "app/menus/CUILoadingScreen.h"
#include "app/menus/CUiMenuDialog.h"
#include "app/menus/CUiScreenTooltip.h"
#include "app/menus/CUiServerWaitingScreen.h"
#include "app/menus/CUiSimpleTooltip.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "platform/core/Errors.h"
#include "platform/core/Log.h"
#include "platform/text/Utf8.h"
#include "ui/widgets/UICFullscreenBlend.h"

DESCRIBE(CMenuManagerPersistent, CMenuManagerBase)
    FIELDS(screenTooltip, loadingscreen, serverWaitingScreen, inAppWaitingScreen, simpleTooltip, fullscreenBlend)
    ATTRIBUTES(
        NEEDED(screenTooltip, loadingscreen, serverWaitingScreen, inAppWaitingScreen, simpleTooltip, fullscreenBlend))
END

constexpr size_t maxErrorLength = 500;

void CMenuManagerPersistent::Init() {
    CMenuManagerBase::Init();
    screenTooltip->Init();
    simpleTooltip->Init();
    fullscreenBlend->Init();
}

// Callers must not ask this manager for a base menu: it throws instead of returning an id.
int CMenuManagerPersistent::GetBaseMenuId() const { throw AssertionError("Persistent menus have no base menu"); }

void CMenuManagerPersistent::Ask(OnDialog show, bool closeCurrent, EMenuPersistent dialog) {
    questions.push_back({std::move(show), closeCurrent, dialog});
    AskNext();
}

// Errors and questions use two dialogs, but only one of them may be open.
bool CMenuManagerPersistent::IsAsking() {
    // A dialog that exists but can't be queued for opening counts as busy. HasMenu comes first, so
    // a dialog that isn't there blocks nothing.
    for (EMenuPersistent dialog : {EMenuPersistent::Dialog, EMenuPersistent::MaintenanceDialog})
        if (HasMenu(dialog) && CanQueueMenuOpen(CMenuId(dialog)) != EMenuResult::Success)
            return true;
    return false;
}

void CMenuManagerPersistent::AskNext() {
    if (questions.empty() || IsAsking())
        return;
    // Leaves the queue before the menu opens, so that a nested call of AskNext can't show the same
    // question twice.
    SQuestion next = std::move(questions.front());
    questions.pop_front();
    // The cast is unchecked, so the id given to Ask must belong to a CUiMenuDialog.
    OpenMenu(
        next.Dialog, [show = std::move(next.Show)](CMenuBase& menu) { show(static_cast<CUiMenuDialog&>(menu)); },
        nullptr, next.CloseCurrent);
}

void CMenuManagerPersistent::OnMenuClose(CMenuBase& menu) {
    // The base class handles the closing first, so that IsAsking judges the state after it.
    CMenuManagerBase::OnMenuClose(menu);
    AskNext();
}

// The game can't continue after this error, so the dialog leads to the connecting screen.
void CMenuManagerPersistent::ShowError(const std::exception& exception) {
    std::string text =
        Format("User id: '{0}'\n{1}\n", Account().identificationId, First(exception.what(), maxErrorLength));
    Log::Info(text);
    // Captures the text by value, because the question may wait in the queue long after this
    // method has returned.
    Ask([text](CUiMenuDialog& dialog) {
        dialog.InitAsOneButton([] { CBaseGame::Instance()->SceneManager().LoadConnectingScreen(); }, "")
            .SetTextContentRaw(text)
            .SetHeaderText("Dialog.Error.Error");
    });
}

void CMenuManagerPersistent::SetActiveServerWaitingScreen(bool state) { serverWaitingScreen->SetActive(state); }

void CMenuManagerPersistent::SetActiveInappWaitingScreen(bool state) { inAppWaitingScreen->SetActive(state); }

void CMenuManagerPersistent::Clear() {
    // The queue is emptied before the menus close, because OnMenuClose would otherwise open the
    // next waiting question.
    questions.clear();
    // The dialogs lose their actions before they close, so that closing can't trigger what an old
    // question had attached. Menus of another type fail the cast and are skipped.
    for (EMenuPersistent id : {EMenuPersistent::Dialog, EMenuPersistent::MaintenanceDialog})
        if (auto* dialog = HasMenu(id) ? dynamic_cast<CUiMenuDialog*>(GetMenu(id)) : nullptr)
            dialog->ClearAllActions();
    CloseAllMenus();
    SetActiveServerWaitingScreen(false);
    SetActiveInappWaitingScreen(false);
    loadingscreen->SetActive(false);
    screenTooltip->SetActive(false);
    simpleTooltip->SetActive(false);
}

void CMenuManagerPersistent::ShowTooltipAt(Vec3 position, std::string_view text, float offset, float width) {
    // The tooltip takes the width before the offset, the reverse of this method. Both are floats,
    // so the compiler wouldn't notice a swap.
    screenTooltip->ShowAt(position, text, width, offset);
}

void CMenuManagerPersistent::ShowTooltipAtLocalized(Vec3 position, std::string_view langKey, float offset,
                                                    float width) {
    screenTooltip->ShowAtLocalized(position, langKey, width, offset);
}

void CMenuManagerPersistent::HideTooltip() { screenTooltip->Hide(); }

void CMenuManagerPersistent::ShowSimpleTooltip(std::string_view text) { simpleTooltip->SetText(text); }

void CMenuManagerPersistent::ShowSimpleTooltipLocalized(std::string_view langKey) {
    simpleTooltip->SetTextLocalized(langKey);
}

// Switches the tooltip off directly, whereas FadeTooltips uses the fade.
void CMenuManagerPersistent::HideSimpleTooltip() { simpleTooltip->SetActive(false); }

void CMenuManagerPersistent::FadeTooltips() {
    HideTooltip();
    CUiSimpleTooltip::FadeOutAll();
}

void Explain(std::string_view textKey, std::initializer_list<FormatArgument> args) {
    CMenuManagerPersistent& menus = CBaseGame::Instance()->PersistentMenuManager();
    // Without arguments the tooltip translates the key itself. Otherwise the text is translated
    // here first and then filled in: "Level {0}" with 5 becomes "Level 5".
    if (args.size() == 0)
        return menus.ShowSimpleTooltipLocalized(textKey);
    menus.ShowSimpleTooltip(FormatAll(CTranslation::Instance()->GetText(textKey), {args.begin(), args.size()}));
}
