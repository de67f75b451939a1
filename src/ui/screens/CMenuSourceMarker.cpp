/*
 * Holds the value of a badge and turns it into text, visibility and animation. A new value goes
 * from SetValue through Apply to OnValueChanged, which redraws first and then notifies the
 * listeners, among them a parent total. Init adds the badge to the main menu's controller, if
 * there is one, and OnDestroy removes it.
 */
#include "ui/screens/CMenuSourceMarker.h"
#include "engine/CExtension.h"
#include "menus/main/CMainMenu.h"
#include "platform/text/Text.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Text.h"
#include "ui/screens/CMenuCumulativeMarker.h"
#include "ui/screens/CMenuMarkerController.h"
#include "ui/widgets/CTweener.h"

DESCRIBE(CMenuSourceMarker, CExtendedBehaviour)
    FIELDS(displayType, text)
END

static CMenuMarkerController* Controller() {
    return CMainMenu::IsNull() ? nullptr : CMainMenu::Instance()->MarkerController();
}

void CMenuSourceMarker::Init() {
    if (inited)
        return;
    inited = true;
    tweener = Get<CTweener>();
    if (auto* controller = Controller())
        controller->AddMarker(*this);
    OnValueChanged();
}

void CMenuSourceMarker::Init(EMarkerStaticId total) {
    Init();
    if (CMenuCumulativeMarker* badge = CMainMenu::IsNull() ? nullptr : CMainMenu::Instance()->Marker(total))
        badge->RegisterMarker(*this);
}

void CMenuSourceMarker::Apply(int newValue) {
    if (newValue == value)
        return;
    value = newValue;
    // The value is already stored here, so a 7 that is set before Init is shown by Init itself.
    if (inited)
        OnValueChanged();
    else
        Init();
}

void CMenuSourceMarker::OnValueChanged() {
    if (text && displayType != EMarkerDisplayType::Icon)
        text->SetText(displayType == EMarkerDisplayType::Number ? ToText(value) : "!");
    Show(true);
    ValueChanged.Invoke();
}

void CMenuSourceMarker::SetInvisible(bool state, bool replacement) {
    (replacement ? invisibleOverride : invisible) = state;
    if (inited)
        Show(false);
}

// `anew` restarts the animation for a new value. A change of the visibility switches leaves a
// running animation alone.
void CMenuSourceMarker::Show(bool anew) {
    if (CanvasGroup* group = CachedCanvasGroup())
        CExtension::SetEnableCanvas(*group, IsShown());
    if (!tweener)
        return;
    if (!IsShown())
        tweener->Stop();
    else if (anew || !tweener->IsTweening())
        tweener->Tween();
}

void CMenuSourceMarker::Unregister() {
    // The value stays as it is, and the parent keeps its old total until its next recount.
    ValueChanged.RemoveAllListeners();
    if (parentMarker)
        parentMarker->UnregisterMarker(*this);
}

// Parent badges recount without it, and listeners are notified of the value 0.
void CMenuSourceMarker::OnDestroy() {
    // The local pointer is needed because UnregisterMarker clears parentMarker. Unregistering
    // comes first, or the recount would still include this badge's value.
    if (CMenuCumulativeMarker* parent = parentMarker.Get()) {
        parent->UnregisterMarker(*this);
        parent->OnChildChanged();
    }
    if (std::exchange(value, 0) != 0)
        ValueChanged.Invoke();
    ValueChanged.RemoveAllListeners();
    if (auto* controller = Controller())
        controller->RemoveMarker(*this);
}
