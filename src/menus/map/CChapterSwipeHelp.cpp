/*
 * Plays a looping hand that asks for an upward swipe. MenuOpenStart sets up text, highlight and
 * hand and blocks the menu's input, but isAsking turns true only in MenuOpenEnd, and OnUpdate does
 * nothing before that. A swipe arrives in OnSwipe through the click blocker, which queues the
 * close and then runs the callback. MenuCloseEnd gives back the input and the highlight taken at
 * the start, so a change to one of the two needs its counterpart in the other.
 */
#include "menus/map/CChapterSwipeHelp.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/guidance/CTutorialHighlight.h"
#include "menus/guidance/CTutorialMenuController.h"
#include "menus/main/CMainMenu.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"
#include "platform/ui/Tweens.h"
#include "services/CAnalytics.h"
#include "ui/menus/CMenuManagerBase.h"
#include "ui/widgets/CClickBlocker.h"

DESCRIBE(CChapterSwipeHelp, CMenuBase)
    FIELDS(hand, text, inputMask, monkAnimation)
    ATTRIBUTES(NEEDED(hand, text, monkAnimation))
END

constexpr float handRise = 200;

void CChapterSwipeHelp::MenuOpenStart() {
    CMenuBase::MenuOpenStart();
    CAnalytics::TutorialChapterMove(ETutorialChapterStep::TutorialClickToGiftAndStart);
    CMainMenu& menu = *CMainMenu::Instance();
    if (menu.TutorialController())
        menu.TutorialController()->SetHighlight(inputMask.Get(), EtutorialArrowRotation::None, 0, false);
    monkAnimation->Play();
    text->SetText(CTranslation::Instance()->GetText("Menu.Map.Chapter.SwipeHint"));
    MoveHand();
    menu.BlockInput();
}

// Not earlier: a menu can't be closed while it opens.
void CChapterSwipeHelp::MenuOpenEnd() {
    CMenuBase::MenuOpenEnd();
    isAsking = true;
    WaitForSwipe();
}

// Used for the first request and again from OnUpdate after the blocker has become inactive, so
// mask, swipe type and callback are set together here.
void CChapterSwipeHelp::WaitForSwipe() {
    CMainMenu::Instance()
        ->ClickBlocker()
        ->Enable(true, CClickBlocker::EInputType::SwipeUp, inputMask.Get())
        .OnSwipeUp(Bind<&CChapterSwipeHelp::OnSwipe>(this));
}

// The results of a run may be shown at the same time. Blocks the input again if they have released it, but ends if they
// open a menu above this one or another tutorial starts: the player could use neither.
void CChapterSwipeHelp::OnUpdate() {
    if (!isAsking)
        return;
    const CMainMenu& menu = *CMainMenu::Instance();
    const auto& menus = Manager()->OpenedMenus();
    const CMenuBase* top = menus.empty() ? nullptr : menus.back().Get();
    // A CTutorialHighlight on top is tolerated, and so is an empty list of menus, which leaves top
    // null.
    if (menu.IsTutorialRunning() || (top && top != this && !dynamic_cast<const CTutorialHighlight*>(top))) {
        // Cleared first: the close is only queued, and without this the next frames would queue it
        // again.
        isAsking = false;
        QueuCloseThisMenu();
    } else if (!menu.ClickBlocker()->Active()) {
        WaitForSwipe();
    }
}

void CChapterSwipeHelp::MoveHand() {
    constexpr Color transparent{0, 0, 0, 0};
    handMovement.Complete();
    // Read before the sequence moves the hand, because MenuCloseEnd puts it back here. A value
    // taken mid-movement would let the hand creep upwards with each opening.
    handStart = hand->GetRectTransform().LocalPosition();
    hand->SetColor(transparent);
    handMovement = Sequence();
    // One round lasts 1.5 seconds: the hand rises by 200 within the first second, fades in until
    // 0.2, fades out from 0.8 to 1.0 and stays invisible for the last half second.
    handMovement
        .Append(Tweens::Move(&hand->GetRectTransform(), handStart + Vec3{0, handRise, 0}, 1).Ease(EaseKind::InSine))
        .Insert(0, Tweens::Tint(hand.Get(), Color::white, 0.2f))
        .Insert(0.8f, Tweens::Tint(hand.Get(), transparent, 0.2f))
        .Wait(0.5f);
    handMovement.Loops(-1).RealTime();
}

void CChapterSwipeHelp::OnSwipe() {
    isAsking = false;
    CAnalytics::TutorialChapterMove(ETutorialChapterStep::TutorialFingerDragFirst);
    // The menu closes later than this call, so the callbacks go now. A second swipe in between
    // would run the callback twice.
    CMainMenu::Instance()->ClickBlocker()->ResetCallbacks();
    QueuCloseThisMenu();
    if (callback)
        callback();
}

void CChapterSwipeHelp::MenuCloseEnd() {
    CMenuBase::MenuCloseEnd();
    isAsking = false;
    handMovement.Kill();
    hand->GetRectTransform().SetLocalPosition(handStart);
    CMainMenu& menu = *CMainMenu::Instance();
    menu.ReleaseInput();
    if (menu.TutorialController())
        menu.TutorialController()->SetHighlight(nullptr, EtutorialArrowRotation::Up, 0, true);
}

void CChapterSwipeHelp::OnDestroy() {
    // Needed for a menu destroyed while still open, where MenuCloseEnd hasn't stopped the sequence
    // that moves the hand.
    handMovement.Kill();
    CMenuBase::OnDestroy();
}
