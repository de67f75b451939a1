/*
 * Connects the two buttons of the save reminder to the sign-in and to closing, and once the menu
 * has opened, records that it was shown and starts its looping animation.
 */
#include "menus/main/CSaveMenu.h"
#include "account/CLocalUserInfo.h"
#include "account/LinkAccount.h"
#include "app/widgets/CButtonDebugger.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/animation/Animator.h"
#include "platform/ui/Button.h"
#include "services/signin/CGooglePlay.h"

DESCRIBE(CSaveMenu, CMenuBase)
    FIELDS(btn, closeBtn)
    ATTRIBUTES(NEEDED(btn, closeBtn))
END

void CSaveMenu::DoLogin(std::function<void(bool, bool)> onComplete) {
    LinkAccount(std::make_unique<CGooglePlay>(), std::move(onComplete));
}

CMenuBase& CSaveMenu::Init(CMenuManagerBase& manager, bool isResourceMenu) {
    // May be null, unlike the two buttons, which are marked as needed; MenuOpenEnd therefore
    // checks it before playing the loop.
    animator = Get<Animator>();
    CButtonDebugger::OnClickAddListener(btn.Get(), Bind<&CSaveMenu::OnButton>(this));
    CButtonDebugger::OnClickAddListener(closeBtn.Get(), Bind<&CSaveMenu::OnButtonClose>(this));
    return CMenuBase::Init(manager, isResourceMenu);
}

void CSaveMenu::MenuOpenEnd() {
    Account().cloudSaveMenu.SetShown();
    if (animator) {
        animator->SetEnabled(true);
        animator->Play(Hash("Loop"));
    }
    CMenuBase::MenuOpenEnd();
}
