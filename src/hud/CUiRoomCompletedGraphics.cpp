/*
 * Shows the panel and pays the coins on two independent paths. Set fills the labels, shows the
 * panel now or after a delay, and starts a routine that pays the coins in small parts while the
 * way to the next room is blocked. The panel hides when its animator reaches the final state.
 * CollectAll can pay the rest at any moment, and the routine then finds nothing left and ends.
 * Init has to come first, since it looks up the canvas.
 */
#include "hud/CUiRoomCompletedGraphics.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "engine/CBlockers.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/animation/Animator.h"
#include "platform/text/Text.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"
#include "run/CPlayerInfo.h"
#include "services/CSoundEngine.h"

DESCRIBE(CUiRoomCompletedGraphics, CExtendedBehaviourBase)
    FIELDS(coinsBonus, xpBonus, anim)
    ATTRIBUTES(NEEDED(coinsBonus, xpBonus, anim))
    HANDLERS(anim_PlayFinishSound)
END

constexpr int finalStateHash = Hash("Finish");
constexpr uint32_t clearedSound = 1496913185, finishSound = 2021651287;
constexpr int coinsAtOnce = 10;

void CUiRoomCompletedGraphics::Init() {
    canvas = Get<CanvasGroup>();
    Hide();
}

void CUiRoomCompletedGraphics::Hide() {
    // Only the drawing is hidden: the object stays active, and a payment can go on.
    canvas->SetAlpha(0);
    anim->SetEnabled(false);
}

void CUiRoomCompletedGraphics::Set(int coins, int xp, float later) {
    coinsBonus->SetText("+ " + ToText(coins));
    xpBonus->SetText("+ " + ToText(xp));
    if (coins > 0) {
        // Coins still unpaid from an earlier call are kept: 15 left and 30 new make 45. The old
        // routine is stopped so that just one pays them.
        pendingCoins += coins;
        StopRoutine(paying);
        paying = StartRoutine(PlayAddCoinsAnim(later));
    }
    if (later > 0)
        StartRoutine(ShowLater(later));
    else
        Show();
}

Routine CUiRoomCompletedGraphics::ShowLater(float seconds) {
    co_await Seconds(seconds);
    Show();
}

// On short screens the near wall is low, and the panel would cover a hero who stands there.
void CUiRoomCompletedGraphics::AvoidHero() const {
    const CPlayer* hero = Game().PlayerReference().Player.Get();
    RectTransform* area = RectTransform::Of(GetTransform().Parent());
    if (!hero || !area)
        return;
    // height of the panel with margin; its offset from the top (canvas units)
    constexpr float panelHeight = 300, offsetFromTop = 700;
    // Back to the normal place first: the hero's height has to be measured there, not from a place
    // shifted by an earlier call.
    area->SetAnchoredPosition({0, 0});
    const Rect room = area->GetRect();
    // Height of the hero above the lower edge of the area. At 250, below the 300 of the panel, an
    // area 1000 high moves up by 1000 - 700 = 300.
    const float height = area->ToLocal(CurrentBattle::OnScreen(hero->GetTransform().Position())).y - room.y;
    if (height < panelHeight)
        area->SetAnchoredPosition({0, room.height - offsetFromTop});
}

void CUiRoomCompletedGraphics::Show() {
    AvoidHero();
    canvas->SetAlpha(1);
    anim->SetEnabled(true);
    // Starts the animation over and evaluates it at once, so that OnUpdate doesn't find the final
    // state of the last time and hide the panel again.
    anim->Rebind();
    anim->Advance(0);
    CSoundEngine::PlaySound(clearedSound, &GetObject());
}

void CUiRoomCompletedGraphics::OnUpdate() {
    if (anim->IsEnabled() && anim->Now().state == finalStateHash)
        Hide();
}

void CUiRoomCompletedGraphics::anim_PlayFinishSound() { CSoundEngine::PlaySound(finishSound, &GetObject()); }

Routine CUiRoomCompletedGraphics::PlayAddCoinsAnim(float later) {
    // Belongs to the routine, so the blocker lasts until the routine ends or is stopped.
    CBlockers::Hold door;
    Level().AddMoveNextRoomBlocker(door);
    // One second more than the delay of the panel, in real time.
    co_await RealSeconds(1 + later);
    while (pendingCoins > 0) {
        // 25 coins are paid as 10, 10 and 5.
        AddCoins(std::min(coinsAtOnce, pendingCoins));
        co_await RealSeconds(0.05f);
    }
}

void CUiRoomCompletedGraphics::AddCoins(int coins) {
    // Subtracted before the run is told, so that anything called from there sees only the rest.
    pendingCoins -= coins;
    Run().AddSoftCurrency(coins, false);
}

void CUiRoomCompletedGraphics::CollectAll() {
    if (pendingCoins > 0)
        AddCoins(pendingCoins);
}

// The run is saved next, and a loaded run doesn't pay for a cleared room again.
void CUiRoomCompletedGraphics::OnPause(bool paused) {
    if (paused)
        CollectAll();
}
