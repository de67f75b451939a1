/*
 * Shows a button only while it is both active and visible: Set and SetVisible change one condition
 * each and Show combines them. Init has to run first, because Show uses the tween found there.
 */
#include "menus/map/CRewardElsewhere.h"
#include "app/widgets/CButtonDebugger.h"
#include "engine/CExtension.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "ui/widgets/CTweener.h"

DESCRIBE(CRewardElsewhere, CExtendedBehaviour)
END

void CRewardElsewhere::Init() {
    tween = InChildren<CTweener>(true);
    CButtonDebugger::OnClickAddListener(Get<Button>(), Bind(this, [this] {
                                            // The copy keeps the function alive while it runs,
                                            // even if it calls Set, which replaces the member.
                                            if (const auto call = callback)
                                                call();
                                        }));
    Show();
}

void CRewardElsewhere::Set(bool newActive, std::function<void()> newCallback) {
    active = newActive;
    callback = std::move(newCallback);
    Show();
}

void CRewardElsewhere::SetVisible(bool state) {
    visible = state;
    Show();
}

void CRewardElsewhere::Show() {
    const bool isShown = active && visible;
    CExtension::SetEnableCanvas(*CachedCanvasGroup(), isShown);
    tween->SetTweening(isShown);
}
