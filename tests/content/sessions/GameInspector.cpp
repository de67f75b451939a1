#include "tests/content/sessions/GameInspector.h"
#include "account/CLocalUserInfo.h"
#include "agents/CAgent.h"
#include "app/CBaseGame.h"
#include "app/IMainMenu.h"
#include "app/config/CConfigServer.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "data/ids/EArenaEvent.h"
#include "data/ids/EItemId.h"
#include "data/ids/EQuestId.h"
#include "hud/menus/CMenuManagerIngame.h"
#include "hud/menus/EMenuIngame.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "net/client/CDeviceId.h"
#include "net/client/CServerHits.h"
#include "platform/core/Log.h"
#include "platform/scene/Time.h"
#include "platform/services/ServicePanel.h"
#include "platform/text/Format.h"
#include "platform/text/Text.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Text.h"
#include "run/CPlayerInfo.h"
#include "server/CGameServer.h"
#include "server/CLocalServer.h"
#include "tests/content/account/CDemoAccount.h"
#include <fstream>
#include <malloc.h>
#include <unistd.h>

DESCRIBE(SShown)
    FIELDS(runs, gold, silver, scrap, rooms)
END

static bool IsInAPage() { return !CMainMenu::IsNull() && !CMainMenu::Instance()->MainMenuManager()->IsActive(); }

static bool LiesSomethingOver() {
    return CBaseGame::Instance()->PersistentMenuManager().IsActive() || ServicePanel::IsOpen();
}

bool GameInspector::IsTraining() { return Level().ArenaEvent() == EArenaEvent::Training; }

// A training never ends by itself: leave it after a while.
static bool HasTrainedEnough() {
    constexpr float enough = 60;
    return GameInspector::IsTraining() && Time::SinceLevelLoad() > enough;
}

bool GameInspector::IsFighting() {
    return !CurrentBattle::IsOver() && Game().LevelController && Level().CurrentRoom && CurrentBattle::Hero() &&
           !Game().MenuManager()->IsActive() && !LiesSomethingOver() && Time::Scale() > 0 && !HasTrainedEnough();
}

bool GameInspector::IsAtRest() {
    return !CBaseGame::IsNull() && IMainMenu::Current() && !LiesSomethingOver() && IsInAPage() &&
           !Account().IsResolving() && IMainMenu::Current()->AnimationsLeft() == 0 &&
           CBaseGame::Instance()->ServerHits().HitsInQueue() == 0 &&
           !CBaseGame::Instance()->ServerHits().IsAnyHitProcessing() && !Account().upgradeOrders.AreWaiting();
}

static bool IsAnyPending(std::initializer_list<EMenuIngame> menus) {
    return std::ranges::any_of(menus, [](EMenuIngame menu) { return Game().MenuManager()->IsMenuActive(menu); });
}

GameInspector::EMoment GameInspector::Moment() {
    if (CurrentBattle::IsOver() || !CurrentBattle::Hero() || !Game().MenuManager() || IsTraining())
        return EMoment::None;
    if (IsAnyPending({EMenuIngame::EndingScreen, EMenuIngame::ArenaEndingScreen}))
        return EMoment::Ending;
    if (IsAnyPending({EMenuIngame::Revive}) && Run().RevivesCount() > 0) // otherwise the menu closes after the answer
        return EMoment::Asked;
    return CurrentBattle::Hero()->IsDead() ? EMoment::None
           : Run().RevivesCount() > 0      ? EMoment::Fighting
                                           : EMoment::Risen;
}

std::string GameInspector::Place() { return Format("{0} room {1}", Level().ChapterId(), Level().CurrentRound() + 1); }

namespace {
struct SDifferences {
    void Compare(std::string_view what, int64_t here, int64_t there) {
        if (here != there)
            found.push_back(Format("{0} is {1} here and {2} there", what, here, there));
    }
    std::vector<std::string> found;
};
} // namespace

// --- Between two sessions --------------------------------------------------------------------------------------------

int GameInspector::Promised(const CMenuBase& ending, std::string_view card) {
    const Transform& haul = *ending.GetTransform().Find("SafeArea/Sheet/Content/Haul/" + std::string(card));
    const auto number = [&](const char* label) {
        std::string digits = haul.Find(label)->GetObject().Get<Text>()->GetText();
        std::erase_if(digits, [](char letter) { return letter < '0' || letter > '9'; });
        return ParseInt(digits).value_or(0);
    };
    const bool isBoosted = haul.Find("Gain")->GetObject().Get<CanvasGroup>()->Alpha() > 0;
    return number("Amount") + (isBoosted ? number("Gain/Label") : 0);
}

SShown GameInspector::Shown() {
    const CLocalUserInfo& phone = Account();
    SShown shown{phone.totalGamesPlayed, phone.Gold(), phone.Silver(), phone.scrap, -1};
    if (CurrentBattle::IsOver() || IsTraining() || Level().ChapterId() == EChapterId::Tutorial)
        return shown;
    const EMoment moment = Moment();
    if (moment == EMoment::Fighting || moment == EMoment::Risen) {
        shown.gold = -1; // gold won or spent in the run is lost if the player gives it up
        shown.rooms = Game().GetCompletedRoomsCount();
        return shown;
    }
    shown.runs++;
    if (moment != EMoment::Ending) {
        shown.silver = shown.scrap = -1;
        return shown;
    }
    const EMenuIngame ending =
        Level().ArenaEvent() == EArenaEvent::Standard ? EMenuIngame::EndingScreen : EMenuIngame::ArenaEndingScreen;
    shown.silver += Promised(*Game().MenuManager()->GetMenu(ending), "Silver");
    shown.scrap += Promised(*Game().MenuManager()->GetMenu(ending), "Scrap");
    return shown;
}

// The account as the server sent it last: the menu claims daily rewards immediately.
static std::optional<CTransportUserInfo> lastRecord;

bool GameInspector::HasBegun() {
    static bool isListening = false;
    if (!isListening && !CBaseGame::IsNull()) {
        isListening = true;
        CBaseGame::Instance()->ServerHits().OnUserInfoRecieved.Add(
            Bind(CBaseGame::Instance(), [](const CTransportUserInfo& record) { lastRecord = record; }));
    }
    return (IMainMenu::Current() && lastRecord) ||
           (!CurrentBattle::IsOver() && CurrentBattle::Hero() && Run().IsLoadedFromSave());
}

std::vector<std::string> GameInspector::Differences(const SShown& before) {
    SDifferences all;
    if (!CurrentBattle::IsOver()) {
        all.Compare("count of rooms", Game().GetCompletedRoomsCount(), before.rooms);
        return all.found;
    }
    const auto compare = [&](std::string_view what, int here, int there) {
        if (there >= 0)
            all.Compare(what, here, there);
    };
    compare("count of runs", lastRecord->playedGamesCount, before.runs);
    compare("gold", lastRecord->actualHardCurrency, before.gold);
    compare("silver", lastRecord->actualSoftCurrency, before.silver);
    compare("scrap", lastRecord->scrap, before.scrap);
    return all.found;
}

// --- Client and server -----------------------------------------------------------------------------------------------

static int64_t Now() { return std::chrono::floor<std::chrono::seconds>(Time::UtcNow()).time_since_epoch().count(); }

void GameInspector::OpenServer(int seed) {
    const CConfigServer& config = *CConfigServer::Instance();
    CLocalServer::Start(config.serverType, config.doCrypt);
    CLocalServer::Running()->Dispatcher().Seed(seed);
}

void GameInspector::Invite(const CDemoAccount& guest) {
    CLocalServer::Running()->Dispatcher().Change(ELoginService::DeviceId, CDeviceId().UserId(), [&](CAccount& own) {
        own = CAccount::New("", Now());
        guest.Fill(own);
    });
}

static void JudgeItems(SDifferences& all, const CLocalInfoItems& here, const std::vector<STransportItem>& there) {
    all.Compare("count of items", static_cast<int64_t>(here.items.Size()), static_cast<int64_t>(there.size()));
    for (const STransportItem& item : there)
        if (const auto* own = here[item.id]; !own || own->Level != item.level || own->Parts != item.partsOnCurrentLevel)
            all.found.push_back(Format("{0} is {1}+{2} here and {3}+{4} there", EnumName(item.id),
                                       own ? own->Level : -1, own ? own->Parts : 0, item.level,
                                       item.partsOnCurrentLevel));
}

static void JudgeTraining(SDifferences& all, const CLocalUserInfo& phone, const CTransportUserInfo& server) {
    all.Compare("count of hunters", static_cast<int64_t>(phone.champs.champs.Size()),
                static_cast<int64_t>(server.champions.size()));
    for (const STransportChampion& one : server.champions)
        all.Compare(EnumName(one.id), phone.champs[one.id], one.level);
    for (const auto& [skill, level] : phone.skills.skills) {
        auto own = std::ranges::find(server.skills, skill, &STransportSkill::id);
        all.Compare(EnumName(skill), level, own == server.skills.end() ? -1 : own->level);
    }
    all.Compare("count of perks", static_cast<int64_t>(phone.perks.perks.size()),
                static_cast<int64_t>(server.perks.size()));
    for (const STransportPerk& one : server.perks)
        all.Compare(EnumName(one.id), phone.HasPerk(one.id), true);
}

static void JudgeClaims(SDifferences& all, const CLocalUserInfo& phone, const CTransportUserInfo& server) {
    all.Compare("rewards for levels", static_cast<int64_t>(phone.claimedLevelRewards.size()),
                static_cast<int64_t>(server.progressRewards.rewardsForLevel.size()));
    all.Compare("rewards for rooms", static_cast<int64_t>(phone.claimedChapterRewards.size()),
                static_cast<int64_t>(server.progressRewards.rewardsForChapters.size()));
    all.Compare("day of the daily reward", phone.dailyRewards.currentlyClaimedDayReward,
                server.dailyRewards->actualClaimedDay);
    all.Compare("welcome", phone.dailyRewards.currentlyClaimedEntryReward, server.dailyRewards->entryRewardClamedId);
    all.Compare("treasure", phone.treasureJourney.CurrentIndex, server.treasureJourney.CurrentIndex);
    all.Compare("rewards of the season", phone.battlePass.RewardsToClaim, server.battlePass->unclaimedRewardsCount);
    all.Compare("free booster", phone.boosters.FreeClaimed, server.boosters->freeBooster->isClaimed);
    for (const CTransportQuest& quest : server.quests->activeQuests)
        if (const auto* own = phone.quests.quests.Find(quest.guid))
            all.Compare("claim of " + EnumName(quest.id), own->Claimed, quest.isClaimed);
        else
            all.found.push_back("only the server knows the quest " + EnumName(quest.id));
}

std::vector<std::string> GameInspector::Differences() {
    CAccount own;
    if (!CLocalServer::Running() ||
        !CLocalServer::Running()->Dispatcher().Change(ELoginService::DeviceId, CDeviceId().UserId(),
                                                      [&](CAccount& kept) { own = kept; }))
        return {"the server doesn't know this player"};
    own.BringUpToDate(Now());
    const CTransportUserInfo server = own.Record(Now());
    const CLocalUserInfo& phone = Account();
    SDifferences all;
    all.Compare("gold", phone.Gold(), server.actualHardCurrency);
    all.Compare("silver", phone.Silver(), server.actualSoftCurrency);
    all.Compare("holy water", phone.HolyWater(), server.holyWater);
    all.Compare("spins", phone.LuckyWheelRemainingSpins(), server.remainingLuckyWheelSpins);
    all.Compare("scrap", phone.scrap, server.scrap);
    all.Compare("level", phone.playerLevel, server.level);
    all.Compare("experience", phone.exp, server.xpOnCurrentLevel);
    all.Compare("skill points", phone.FreeSkillPoints(), server.freeSkillPoints);
    all.Compare("perk points", phone.FreePerkPoints(), server.freePerkPoints);
    if (std::abs(phone.Energy() - server.energy) > 1) // one more may be added at this moment
        all.Compare("energy", phone.Energy(), server.energy);
    JudgeItems(all, phone.items, server.items);
    JudgeTraining(all, phone, server);
    JudgeClaims(all, phone, server);
    return all.found;
}

// --- Summary ---------------------------------------------------------------------------------------------------------

std::string GameInspector::Story() {
    CLocalUserInfo& phone = Account();
    int parts = 0, levels = 0, ready = 0;
    for (const CLocalInfoItems::CLocalInfoItem* item : phone.items.GetAllItems()) {
        parts += item->Parts;
        levels += item->Level + 1;
        ready += item->ReadyToUpgrade();
    }
    std::string worn;
    for (EEquipmentSlotId slot : EnumValues<EEquipmentSlotId>())
        if (const auto* item = slot == EEquipmentSlotId::None ? nullptr : phone.items[phone.loadout[slot]])
            worn += Format("{0}{1} {2}", worn.empty() ? "" : ", ", EnumName(item->Id), item->Level + 1);
    return Format(
        "{0} room {1}, player level {2}; {3} silver, {4} gold, {5} holy water, {6} parts, {7} energy; wears {8} "
        "(power {9}); {10} items with {11} levels, {12} could be forged; {13} hunters; {14} runs",
        phone.MaxReachedChapter(), phone.playerProgress.LevelsInChapter, phone.playerLevel, phone.Silver(),
        phone.Gold(), phone.HolyWater(), parts, phone.Energy(), worn, phone.loadout.GetTotalPower(),
        static_cast<int>(phone.items.items.Size()), levels, ready, static_cast<int>(phone.champs.champs.Size()),
        phone.totalGamesPlayed);
}

int GameInspector::Megabytes() {
    malloc_trim(0);
    int64_t whole = 0, resident = 0, fromFiles = 0;
    std::ifstream("/proc/self/statm") >> whole >> resident >> fromFiles;
    return static_cast<int>((resident - fromFiles) * sysconf(_SC_PAGESIZE) / (1 << 20));
}
