// The saved run, and what the next start of the game does with it:
//
//     running ---- the hero dies, wins or leaves ---> ended ---- response of the server ---> deleted
//        ^                                             | ^ |
//        +------------- the hero is revived -----------+ +-+ an ad increases the reward
//
// The player is asked whether to resume a running run. The end of an ended one is sent without asking: that includes a
// run that was waiting for the player's decision on a revival. Everything is in one file, so it is always consistent.
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "app/IBattleHost.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "data/CConfigStaticChapterBase.h"
#include "hud/CUiHud.h"
#include "hud/menus/CMenuManagerIngame.h"
#include "hud/menus/CUiMenuLuckyWheel.h"
#include "platform/device/Device.h"
#include "platform/storage/Preferences.h"
#include "run/CPersistentIngamePurchases.h"
#include "run/CPlayerInfo.h"
#include "run/CSaveGameHandler.h"
#include "services/CAnalytics.h"

// --- Saves ---------------------------------------------------------------------------------------------------------

// Rewards of a completed room fly to the hero for two seconds. The room pays only once, so they must be credited before
// a save.
void CGameController::CollectPendingRewards() {
    if (auto* wheel = menuManager ? menuManager->InChildren<CUiMenuLuckyWheel>() : nullptr)
        wheel->CollectReward();
    if (hud)
        hud->CollectCoins();
    if (LevelController && LevelController->CurrentRoom)
        LevelController->CurrentRoom->CollectDrops();
    if (CPlayer* hero = playerReference->Player.Get())
        hero->CollectXp();
}

void CGameController::Save() {
    if (hasEnded || !PlayerInfo || PlayerInfo->ArenaEvent() == EArenaEvent::Training)
        return;
    CollectPendingRewards();
    CPlayerInfo& run = *PlayerInfo;
    run.OnBeforeSave();
    if (run.End())
        run.SetEnd(WithTotals(*run.End()));
    CPlayerInfo kept = run;
    const CRoomControllerBase* room = LevelController->CurrentRoom.Get();
    // An ad may still run before the next room: a run interrupted there continues in the next room.
    if (room && run.HasRoomAhead(room->Index()))
        kept.SetCurrentRound(run.CurrentRound() + 1);
    CSaveGameHandler::Save(kept, CSaveGameHandler::runName);
    BattleHost().OnRunSaved();
}

void CGameController::ClearSave() { CSaveGameHandler::DeleteSave(CSaveGameHandler::runName); }
void CGameController::Load() { CSaveGameHandler::Load<CPlayerInfo>(CSaveGameHandler::runName); }

void CGameController::SaveWithPurchases() {
    if (!PlayerInfo || hasEnded)
        return;
    Save();
    CPersistentIngamePurchases::SavePersistentData(GetIngamePurchases());
}

void CGameController::OnPause(bool paused) {
    if (!paused)
        return;
    SaveWithPurchases();
    Preferences::Flush(); // the save contains purchases, and the system may end the game now
}

// When the player logs out of the desktop, the game may end without another event.
void CGameController::OnFocus(bool focused) { OnPause(!focused); }

CTransportIngamePurchases CGameController::GetIngamePurchases() const {
    return {PlayerInfo->CoachAbilitiesBoughtCount(), PlayerInfo->BoughtReshuffles(), PlayerInfo->RevivedForCurrency(),
            PlayerInfo->BattleId()};
}

// --- End of the run --------------------------------------------------------------------------------------------------

int CGameController::GetCompletedRoomsCount() const {
    return PlayerInfo->CurrentRound() + (PlayerInfo->CurrentRoundCompleted() ? 1 : 0);
}

CEndBattleRequest CGameController::WithTotals(CEndBattleRequest end) const {
    const CPlayerInfo& run = *PlayerInfo;
    end.battleId = run.BattleId();
    end.scrap = run.Scrap();
    end.completedRooms = GetCompletedRoomsCount();
    end.chapter = LevelController->ChapterId();
    end.averageDamage = run.TotalEnemyHits() > 0 ? run.DamageDone() / static_cast<float>(run.TotalEnemyHits()) : 0;
    end.healthHealed = run.HealthHealed();
    end.softCurrency = run.SoftCurrencySyncable();
    end.hardCurrency = run.HardCurrency();
    end.killedEnemies = run.Kills();
    end.executedShoots = run.TotalEnemyHits();
    end.killedBosses = run.BossKills();
    end.superItemUsesCount = run.SuperItemUsesCount();
    end.didTakeDamge = run.DidTakeDamage();
    end.installerName = Device::Installer();
    end.ingamePurchases = GetIngamePurchases();
    end.rewardedVideosSeen = run.RewardedsSeen();
    return end;
}

void CGameController::EndRun(std::string source, bool doubleCoins, bool doubleScrap, bool doubleXp) {
    CEndBattleRequest end;
    end.source = std::move(source);
    end.doubleCoinsReward = doubleCoins;
    end.doubleScrapReward = doubleScrap;
    end.doubleXpReward = doubleXp;
    PlayerInfo->SetEnd(std::move(end));
    Save();
}

void CGameController::CancelEnd() {
    if (!PlayerInfo->End())
        return;
    PlayerInfo->SetEnd({});
    SaveWithPurchases();
}

void CGameController::UpdateFirstRunOfPlayerAnalytics() {
    int games = PlayerInfo->TotalGamesPlayed();
    if (games > 9 || PlayerInfo->HeroModeLevel() != 0)
        return;
    auto* standard = LevelController->ChaptersCfg()[EArenaEvent::Standard];
    CAnalytics::FirstRunOfPlayer(games + 1, LevelController->ChapterId(),
                                 standard && GetCompletedRoomsCount() >= standard->roomsCount);
}

void CGameController::DoEndBattle(std::string source, bool doubleCoinsRewardSeen, bool doubleScrapRewardSeen,
                                  bool doubleXpRewardSeen, std::function<void()> onComplete) {
    EndRun(source, doubleCoinsRewardSeen, doubleScrapRewardSeen, doubleXpRewardSeen);
    UpdateFirstRunOfPlayerAnalytics();
    if (PlayerInfo->ArenaEvent() == EArenaEvent::Training)
        return GoToMenu(std::move(onComplete));

    Ref<CGameController> self = this;
    auto retry = [=](const std::string& why) {
        if (self)
            self->DoEndBattle(source + "_retry because " + why, doubleCoinsRewardSeen, doubleScrapRewardSeen,
                              doubleXpRewardSeen, onComplete);
    };
    BattleHost().EndBattle(
        *PlayerInfo->End(),
        [=](const CEndBattleResponse& response) {
            CAnalytics::ServerCurrencyChanged(response.analyticsData);
            if (self)
                self->GoToMenu(onComplete);
        },
        [=](EErrorState error) {
            if (!self)
                return;
            if (error == EErrorState::BattleNotFound) // a response was lost: the server has already credited the run
                return self->GoToMenu(onComplete);
            BattleHost().ShowRetryError(error, [=] { retry(EnumName(error)); });
        });
}

void CGameController::GoToMenu(std::function<void()> onComplete) {
    hasEnded = true; // a pause before the menu opens must not save the run again
    LevelController->SendGameEndAnalytics();
    CPersistentIngamePurchases::SavePersistentData({});
    ClearSave();
    Ref<CMenuManagerIngame> menus = menuManager;
    auto leave = [menus, onComplete = std::move(onComplete)] {
        if (onComplete)
            onComplete();
        BattleHost().LoadMainMenu([menus] {
            if (menus)
                menus->ResetMenuEndTransition();
        });
    };
    if (menus)
        menus->PlayMenuEndTransition(leave, PlayerInfo->IsHeroMode());
    else
        leave();
}
