/*
 * Connects the events of the run and the level to the panels of the HUD. Init prepares the panels
 * and subscribes; after that, a changed coin balance starts a count on the label, and a completed
 * room opens one of two panels. Coins that were earned but delayed gather in one sum, which goes
 * to the run when a delay ends or when CollectCoins is called. In the training event the coins and
 * the room number are hidden.
 */
#include "hud/CUiHud.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CRoomControllerBoss.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "engine/texts/ToLocalUpper.h"
#include "hud/CUiBossHealthbar.h"
#include "hud/CUiIngameTutorialTooltip.h"
#include "hud/CUiRoomCompletedGraphics.h"
#include "hud/CUiRoomCompletedGraphicsExtra.h"
#include "hud/CUiTimeLimitedGraphics.h"
#include "hud/CUiTrainingGraphics.h"
#include "hud/CUiTrophiesGraphics.h"
#include "hud/CUiWeapons.h"
#include "hud/CoinCounter.h"
#include "hud/menus/CMenuManagerIngame.h"
#include "platform/animation/Tweens.h"
#include "platform/text/Text.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Text.h"
#include "run/CPlayerInfo.h"
#include "services/CSoundEngine.h"

DESCRIBE(CUiHud, CExtendedBehaviour)
    FIELDS(currentRoundText, coinsText, tutorialTooltip, roomCompletedGraphics, roomCompletedGraphicsExtra, weaponsHud,
           bossHealthbar, trainingGraphics, trophiesGraphics, timeLimitedGraphics, coinsCanvas)
    ATTRIBUTES(NEEDED(currentRoundText, coinsText, tutorialTooltip, roomCompletedGraphics, roomCompletedGraphicsExtra,
                      bossHealthbar, trainingGraphics, trophiesGraphics, timeLimitedGraphics, coinsCanvas))
    HANDLERS(button_OpenEscapeMenu)
END

constexpr uint32_t coinSound = 2893523770;
constexpr float enlarged = 1.25f; // scale of the number at each step
constexpr float enlargingSeconds = 0.1f;

void CUiHud::Init(CPlayerInfo& playerInfo) {
    EArenaEvent event = playerInfo.ArenaEvent();
    playerInfo.OnSoftCurrencyChanged.Add(Bind<&CUiHud::SetCoinsValue>(this));
    roomCompletedGraphics->Init();
    roomCompletedGraphicsExtra->Init();
    trophiesGraphics->Init(event);
    trainingGraphics->Init(event);
    timeLimitedGraphics->Init(event);
    Level().OnRoomChanged += Bind<&CUiHud::OnRoomChanged>(this);
    Level().OnRoomCompletedEvent += Bind<&CUiHud::OnRoomCompleted>(this);
    // The room text is stored already translated, so a new language has to build it again.
    CTranslation::Instance()->OnLanguageChanged += Bind(this, [this](CTranslation&) { RefreshRoomData(); });
    // Puts the starting balance on the label directly, without counting up to it.
    SetCoinsText(playerInfo.SoftCurrency());
    tutorialTooltip->Init();
    weaponsHud->Init();
    HideCoinsHUD(event);
    RefreshRoomData();
}

void CUiHud::SetCoinsText(int value) {
    // Also keeps the sound from playing when the number stays the same. The label value starts at
    // -1, so a balance of 0 is written the first time, too.
    if (value == coinsValue)
        return;
    coinsValue = value;
    coinsText->SetText(GroupDigits(value));
    CSoundEngine::PlaySound(coinSound, &GetObject());
}

void CUiHud::SetCoinsValue(int target) {
    // Two counts would write to the same label. The new one starts from the number shown: if 40 is
    // on the label on the way to 100 and the target becomes 150, it counts from 40 to 150.
    StopRoutine(counting);
    counting = StartRoutine(DoSetCoinsValue(target));
}

Routine CUiHud::DoSetCoinsValue(int target) {
    Transform* number = &coinsText->GetTransform();
    // Has to come before the counter is made, which starts from the value on the label.
    Tweens::Complete(number); // coins may arrive faster than one step takes
    CoinCounter counter{coinsValue, target};
    for (int i = 0; static_cast<float>(i) < counter.Steps(); i++) {
        Tweens::Kill(number);
        // Each step enlarges the number, changes it at the largest size and shrinks it again. The
        // next value is computed now and captured, because the loop index may have moved on when
        // the tween is done.
        Tweens::Scale(number, {enlarged, enlarged, enlarged}, enlargingSeconds)
            .OnDone([this, number, next = counter.Shown(i)] {
                SetCoinsText(next);
                Tweens::Scale(number, {1, 1, 1}, enlargingSeconds);
            });
        co_await Seconds(CoinCounter::secondsPerStep);
    }
    // Ends on the exact target whatever the steps gave; if it is already shown, this does nothing.
    SetCoinsText(target);
}

void CUiHud::AddCoinsLater(int silver, float seconds) {
    // All delayed coins share one sum, and the first delay to end pays it completely: after calls
    // with 5 coins in 1 second and 7 in 2 seconds, 12 are added after 1 second, and the second
    // routine finds 0.
    pendingCoins += silver;
    StartRoutine(AddPendingCoinsLater(seconds));
}

Routine CUiHud::AddPendingCoinsLater(float seconds) {
    co_await Seconds(seconds);
    AddPendingCoins();
}

void CUiHud::AddPendingCoins() {
    // The sum is set to 0 before the run is told, so a call back into this class can't pay it
    // twice.
    if (int coins = std::exchange(pendingCoins, 0))
        Run().AddSoftCurrency(coins, true);
}

void CUiHud::CollectCoins() {
    roomCompletedGraphics->CollectAll();
    AddPendingCoins();
}

void CUiHud::HideCoinsHUD(EArenaEvent event) {
    if (event == EArenaEvent::Training)
        CExtension::SetEnableCanvas(*coinsCanvas, false);
}

void CUiHud::RefreshRoomData() {
    CLevelController& level = Level();
    if (level.ArenaEvent() == EArenaEvent::Training) { // rooms aren't counted here: hide the background, too
        currentRoundText->SetText("");
        return currentRoundText->GetTransform().Parent()->GetObject().SetActive(false);
    }
    // Rounds count from 0, so round 0 of 50 is shown as room 1 of 50.
    currentRoundText->SetText(ToLocalUpper(CTranslation::Instance()->GetText(
        "Ingame.HUD.TopPanel.Room", level.CurrentRound() + 1, level.GameMode().roomsCount)));
}

void CUiHud::OnRoomChanged(CRoomControllerBase*) { RefreshRoomData(); }

void CUiHud::OnRoomCompleted(CRoomControllerBase* room, bool wasInitiallyCompleted) {
    // The start room, and a room reported as completed from the beginning, get no panel.
    if (wasInitiallyCompleted || room->RoomType() == ERoomType::Start)
        return;
    if (room->RoomType() == ERoomType::Extra)
        return roomCompletedGraphicsExtra->Set(Run().AbilityInExtraRoom());
    // The cast gives null for other rooms, which show the panel without delay. For a boss room,
    // the time it reports delays both the panel and the payment.
    auto* bossRoom = dynamic_cast<CRoomControllerBoss*>(room);
    roomCompletedGraphics->Set(Level().GetSoftCurrencyForCleanedRoom(), Level().GetXpForCleanedRoom(),
                               bossRoom ? bossRoom->BossFallTimeLeft() : 0);
}

void CUiHud::OnTimeLimitedRefresh(float seconds) { timeLimitedGraphics->RefreshTime(seconds); }
void CUiHud::OnTimeLimitedEnd() { timeLimitedGraphics->ShowEndGraphics(); }

void CUiHud::OnDamageChanged(int damage) {
    if (Level().ArenaEvent() == EArenaEvent::Training)
        trainingGraphics->UpdateAverageDamage(damage);
}

void CUiHud::button_OpenEscapeMenu() { Game().MenuManager()->OpenEscapeMenu(); }
