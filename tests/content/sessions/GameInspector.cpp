/*
 * Reads the state of the running game for a bot that plays sessions: whether a fight goes on, how
 * far a run has come, what the player was shown, and where the records of client and server
 * differ. Moment() classifies the run, and Shown() uses it to decide which amounts the player can
 * know. In a later session, Differences(before) holds such a snapshot against the resumed run or
 * the server's record, so HasStarted() must have returned true first. Differences() without
 * arguments compares the client's account with the one in the local server, which OpenServer()
 * starts and CreateAccount() fills.
 */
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

// IsFighting() and IsIdle() both ask this, because their own menu managers know neither the
// persistent menus nor the service panel.
static bool IsCovered() { return CBaseGame::Instance()->PersistentMenuManager().IsActive() || ServicePanel::IsOpen(); }

// Reads the level, so the uses in this file first make sure that a battle is going on.
bool GameInspector::IsTraining() { return Level().ArenaEvent() == EArenaEvent::Training; }

// A training never ends by itself: leave it after a while.
static bool IsTrainingOver() {
    constexpr float enough = 60;
    // From then on IsFighting() is false, though the hero may still be able to move, so that a
    // caller sees the training as finished.
    return GameInspector::IsTraining() && Time::SinceLevelLoad() > enough;
}

// The order of the conditions matters: the battle and its level controller are checked before the
// room, the hero and the menu manager are used. A time scale of 0 is a paused game, in which
// nothing could move.
bool GameInspector::IsFighting() {
    return !CurrentBattle::IsOver() && Game().LevelController && Level().CurrentRoom && CurrentBattle::Hero() &&
           !Game().MenuManager()->IsActive() && !IsCovered() && Time::Scale() > 0 && !IsTrainingOver();
}

// Besides an uncovered page this demands that no animation runs, no server hit is queued or in
// progress and no upgrade order waits. A comparison of client and server at such a moment does not
// catch a request half done.
bool GameInspector::IsIdle() {
    return !CBaseGame::IsNull() && IMainMenu::Current() && !IsCovered() && IsInAPage() && !Account().IsResolving() &&
           IMainMenu::Current()->AnimationsLeft() == 0 && CBaseGame::Instance()->ServerHits().HitsInQueue() == 0 &&
           !CBaseGame::Instance()->ServerHits().IsAnyHitProcessing() && !Account().upgradeOrders.AreWaiting();
}

static bool IsAnyOpen(std::initializer_list<EMenuIngame> menus) {
    return std::ranges::any_of(menus, [](EMenuIngame menu) { return Game().MenuManager()->IsMenuActive(menu); });
}

// Goes from the outermost state inwards: no run, a result menu, the revive question, and only then
// the hero. Training counts as no run.
GameInspector::EMoment GameInspector::Moment() {
    if (CurrentBattle::IsOver() || !CurrentBattle::Hero() || !Game().MenuManager() || IsTraining())
        return EMoment::None;
    // Asked before the state of the hero, who may be alive or dead when a run ends.
    if (IsAnyOpen({EMenuIngame::EndingScreen, EMenuIngame::ArenaEndingScreen}))
        return EMoment::Result;
    if (IsAnyOpen({EMenuIngame::Revive}) && Run().RevivesCount() > 0) // otherwise the menu closes after the answer
        return EMoment::ReviveQuestion;
    // A dead hero without a question to answer is between two moments, for example while the
    // revive menu is still open but no revival is left. With a living hero, a count of 0 tells
    // that the revival has been used.
    return CurrentBattle::Hero()->IsDead() ? EMoment::None
           : Run().RevivesCount() > 0      ? EMoment::Fighting
                                           : EMoment::Revived;
}

// CurrentRound() counts from 0, so round 4 is named room 5.
std::string GameInspector::CurrentRoom() {
    return Format("{0} room {1}", Level().ChapterId(), Level().CurrentRound() + 1);
}

namespace {
// Collects one line of text for each mismatch; an empty list means that both sides agree. The
// second value is the expected one: Compare("gold", 120, 100) adds "gold: 120 instead of 100".
// Counts, levels and flags all pass through the same 64-bit parameters, flags as 0 and 1.
struct SDifferences {
    void Compare(std::string_view what, int64_t here, int64_t there) {
        if (here != there)
            found.push_back(Format("{0}: {1} instead of {2}", what, here, there));
    }
    std::vector<std::string> found;
};
} // namespace

// --- Between two sessions --------------------------------------------------------------------------------------------

int GameInspector::ResultAmount(const CMenuBase& ending, std::string_view card) {
    // The result menus must keep this path, with one node for each card. The amounts are taken
    // from the labels, because they are to be what the player has read.
    const Transform& rewards = *ending.GetTransform().Find("SafeArea/Sheet/Content/Haul/" + std::string(card));
    const auto number = [&](const char* label) {
        std::string digits = rewards.Find(label)->GetObject().Get<Text>()->GetText();
        // Drops signs, separators and letters before parsing: "+1,250" becomes 1250. A text that
        // gives no number counts as 0.
        std::erase_if(digits, [](char letter) { return letter < '0' || letter > '9'; });
        return ParseInt(digits).value_or(0);
    };
    // The gain is hidden by its alpha, so its label is only added while the group is visible: 100
    // with a visible gain of 50 gives 150, with a hidden one 100.
    const bool isBoosted = rewards.Find("Gain")->GetObject().Get<CanvasGroup>()->Alpha() > 0;
    return number("Amount") + (isBoosted ? number("Gain/Label") : 0);
}

// Starts with the amounts that the client holds and no open run, then adapts them to the moment.
// Outside a battle, in a training and in the tutorial they are returned as they are.
SShown GameInspector::Shown() {
    const CLocalUserInfo& client = Account();
    SShown shown{client.totalGamesPlayed, client.Gold(), client.Silver(), client.scrap, -1};
    if (CurrentBattle::IsOver() || IsTraining() || Level().ChapterId() == EChapterId::Tutorial)
        return shown;
    const EMoment moment = Moment();
    if (moment == EMoment::Fighting || moment == EMoment::Revived) {
        shown.gold = -1; // gold won or spent in the run is lost if the player gives it up
        // A value other than -1 marks a run that can be continued. After it is resumed,
        // Differences(before) compares this number alone.
        shown.rooms = Game().GetCompletedRoomsCount();
        return shown;
    }
    // From here on the run counts as completed, also when Moment() is None because the hero is
    // dead and no question is open. A client total of 7 is remembered as 8, which the server must
    // report at the next start.
    shown.runs++;
    if (moment != EMoment::Result) {
        // Before the result menu opens, the player cannot know what the run brings in silver and
        // scrap; gold stays as the client counts it.
        shown.silver = shown.scrap = -1;
        return shown;
    }
    // Only one of the two result menus belongs to the current kind of run, and the amounts must be
    // read from that one.
    const EMenuIngame ending =
        Level().ArenaEvent() == EArenaEvent::Standard ? EMenuIngame::EndingScreen : EMenuIngame::ArenaEndingScreen;
    // The card's amount comes on top of what the account held: 500 silver and a card of 120 are
    // remembered as 620.
    shown.silver += ResultAmount(*Game().MenuManager()->GetMenu(ending), "Silver");
    shown.scrap += ResultAmount(*Game().MenuManager()->GetMenu(ending), "Scrap");
    return shown;
}

// The account as the server sent it last: the menu claims daily rewards immediately.
static std::optional<CTransportUserInfo> lastRecord;

// Made to be polled. The first call that finds the game adds the listener, once per program, and
// each later record replaces lastRecord. Records sent before that call are missed, so polling has
// to begin early.
bool GameInspector::HasStarted() {
    static bool isListening = false;
    if (!isListening && !CBaseGame::IsNull()) {
        isListening = true;
        CBaseGame::Instance()->ServerHits().OnUserInfoRecieved.Add(
            Bind(CBaseGame::Instance(), [](const CTransportUserInfo& record) { lastRecord = record; }));
    }
    // A resumed run needs no record, since only its rooms are compared.
    return (IMainMenu::Current() && lastRecord) ||
           (!CurrentBattle::IsOver() && CurrentBattle::Hero() && Run().IsLoadedFromSave());
}

std::vector<std::string> GameInspector::Differences(const SShown& before) {
    SDifferences all;
    // Returns before lastRecord is used, which may still be empty in a resumed run. If no open run
    // was remembered, before.rooms is -1 and the resumed run is reported as a difference.
    if (!CurrentBattle::IsOver()) {
        all.Compare("number of rooms", Game().GetCompletedRoomsCount(), before.rooms);
        return all.found;
    }
    // An expected amount of -1 was unknown to the player and is skipped; the others must match
    // exactly.
    const auto compare = [&](std::string_view what, int here, int there) {
        if (there >= 0)
            all.Compare(what, here, there);
    };
    // Outside a battle HasStarted() is true only once a record has come, so lastRecord has a
    // value. Later records replace it, so this comparison belongs right after the start.
    compare("number of runs", lastRecord->playedGamesCount, before.runs);
    compare("gold", lastRecord->actualHardCurrency, before.gold);
    compare("silver", lastRecord->actualSoftCurrency, before.silver);
    compare("scrap", lastRecord->scrap, before.scrap);
    return all.found;
}

// --- Client and server -----------------------------------------------------------------------------------------------

static int64_t Now() { return std::chrono::floor<std::chrono::seconds>(Time::UtcNow()).time_since_epoch().count(); }

void GameInspector::OpenServer(int seed) {
    // Server type and encryption come from the configuration too, so that both ends of the
    // connection match.
    const CConfigServer& config = *CConfigServer::Instance();
    CLocalServer::Start(config.serverType, config.doCrypt);
    CLocalServer::Running()->Dispatcher().Seed(seed);
}

void GameInspector::CreateAccount(const CDemoAccount& account) {
    CLocalServer::Running()->Dispatcher().Change(ELoginService::DeviceId, CDeviceId().UserId(), [&](CAccount& own) {
        // Replaces the whole account before filling it, so that nothing of an earlier one for this
        // device remains below the demo values.
        own = CAccount::New("", Now());
        account.Fill(own);
    });
}

// Walks through the server's items; the comparison of the counts reveals items that only the
// client has. An item missing at the client is reported as level -1 with 0 parts, as in "-1+0
// instead of 2+5".
static void CompareItems(SDifferences& all, const CLocalInfoItems& here, const std::vector<STransportItem>& there) {
    all.Compare("number of items", static_cast<int64_t>(here.items.Size()), static_cast<int64_t>(there.size()));
    for (const STransportItem& item : there)
        if (const auto* own = here[item.id]; !own || own->Level != item.level || own->Parts != item.partsOnCurrentLevel)
            all.found.push_back(Format("{0}: {1}+{2} instead of {3}+{4}", EnumName(item.id), own ? own->Level : -1,
                                       own ? own->Parts : 0, item.level, item.partsOnCurrentLevel));
}

static void CompareTraining(SDifferences& all, const CLocalUserInfo& client, const CTransportUserInfo& server) {
    all.Compare("number of champions", static_cast<int64_t>(client.champs.champs.Size()),
                static_cast<int64_t>(server.champions.size()));
    for (const STransportChampion& one : server.champions)
        all.Compare(EnumName(one.id), client.champs[one.id], one.level);
    for (const auto& [skill, level] : client.skills.skills) {
        // A skill without an entry at the server is compared with -1, so it is reported even if
        // the client has it at level 0.
        auto* own = FindIn(server.skills, skill, &STransportSkill::id);
        all.Compare(EnumName(skill), level, own ? own->level : -1);
    }
    all.Compare("number of perks", static_cast<int64_t>(client.perks.perks.size()),
                static_cast<int64_t>(server.perks.size()));
    // Together with equal counts, finding each of the server's perks at the client shows that both
    // sets are the same. A missing perk reads "0 instead of 1".
    for (const STransportPerk& one : server.perks)
        all.Compare(EnumName(one.id), client.HasPerk(one.id), true);
}

static void CompareClaims(SDifferences& all, const CLocalUserInfo& client, const CTransportUserInfo& server) {
    // For levels and rooms the number of claimed rewards is compared, not which ones they are.
    all.Compare("rewards for levels", static_cast<int64_t>(client.claimedLevelRewards.size()),
                static_cast<int64_t>(server.progressRewards.rewardsForLevel.size()));
    all.Compare("rewards for rooms", static_cast<int64_t>(client.claimedChapterRewards.size()),
                static_cast<int64_t>(server.progressRewards.rewardsForChapters.size()));
    all.Compare("day of the daily reward", client.dailyRewards.currentlyClaimedDayReward,
                server.dailyRewards->actualClaimedDay);
    all.Compare("welcome", client.dailyRewards.currentlyClaimedEntryReward, server.dailyRewards->entryRewardClamedId);
    all.Compare("treasure", client.treasureJourney.CurrentIndex, server.treasureJourney.CurrentIndex);
    all.Compare("rewards of the season", client.battlePass.RewardsToClaim, server.battlePass->unclaimedRewardsCount);
    all.Compare("free booster", client.boosters.FreeClaimed, server.boosters->freeBooster->isClaimed);
    // Quests are matched by guid, while the id only gives a readable name. The walk follows the
    // server's active quests, so others that the client still holds are not compared.
    for (const CTransportQuest& quest : server.quests->activeQuests)
        if (const auto* own = client.quests.quests.Find(quest.guid))
            all.Compare("claim of " + EnumName(quest.id), own->Claimed, quest.isClaimed);
        else
            all.found.push_back("missing quest " + EnumName(quest.id));
}

std::vector<std::string> GameInspector::Differences() {
    CAccount own;
    if (!CLocalServer::Running() ||
        !CLocalServer::Running()->Dispatcher().Change(ELoginService::DeviceId, CDeviceId().UserId(),
                                                      [&](CAccount& kept) { own = kept; }))
        return {"the server has no account for this player"};
    // Changes only the copy, so that a comparison leaves the stored account as it was. The copy
    // must reach the present before it is recorded, because some values, such as energy, grow with
    // time.
    own.BringUpToDate(Now());
    const CTransportUserInfo server = own.Record(Now());
    const CLocalUserInfo& client = Account();
    SDifferences all;
    all.Compare("gold", client.Gold(), server.actualHardCurrency);
    all.Compare("silver", client.Silver(), server.actualSoftCurrency);
    all.Compare("holy water", client.HolyWater(), server.holyWater);
    all.Compare("spins", client.LuckyWheelRemainingSpins(), server.remainingLuckyWheelSpins);
    all.Compare("scrap", client.scrap, server.scrap);
    all.Compare("level", client.playerLevel, server.level);
    all.Compare("experience", client.exp, server.xpOnCurrentLevel);
    all.Compare("skill points", client.FreeSkillPoints(), server.freeSkillPoints);
    all.Compare("perk points", client.FreePerkPoints(), server.freePerkPoints);
    // A difference of one passes, so 19 against 20 is accepted and 18 against 20 is reported.
    if (std::abs(client.Energy() - server.energy) > 1) // one more may be added at this moment
        all.Compare("energy", client.Energy(), server.energy);
    CompareItems(all, client.items, server.items);
    CompareTraining(all, client, server);
    CompareClaims(all, client, server);
    return all.found;
}

// --- Summary ---------------------------------------------------------------------------------------------------------

std::string GameInspector::Summary() {
    CLocalUserInfo& client = Account();
    int parts = 0, levels = 0, ready = 0;
    for (const CLocalInfoItems::CLocalInfoItem* item : client.items.GetAllItems()) {
        parts += item->Parts;
        // Levels count from 0 in the data and from 1 in the summary, so two new items add 2
        // levels.
        levels += item->Level + 1;
        ready += item->ReadyToUpgrade();
    }
    std::string worn;
    for (EEquipmentSlotId slot : EnumValues<EEquipmentSlotId>())
        if (const auto* item = slot == EEquipmentSlotId::None ? nullptr : client.items[client.loadout[slot]])
            worn += Format("{0}{1} {2}", worn.empty() ? "" : ", ", EnumName(item->Id), item->Level + 1);
    return Format(
        "{0} room {1}, player level {2}; {3} silver, {4} gold, {5} holy water, {6} parts, {7} energy; wears {8} "
        "(power {9}); {10} items with {11} levels, {12} could be upgraded; {13} champions; {14} runs",
        client.MaxReachedChapter(), client.playerProgress.LevelsInChapter, client.playerLevel, client.Silver(),
        client.Gold(), client.HolyWater(), parts, client.Energy(), worn, client.loadout.GetTotalPower(),
        static_cast<int>(client.items.items.Size()), levels, ready, static_cast<int>(client.champs.champs.Size()),
        client.totalGamesPlayed);
}

int GameInspector::Megabytes() {
    // Gives free heap memory back to the system first; otherwise the allocator's reserve would
    // count as used.
    malloc_trim(0);
    int64_t whole = 0, resident = 0, fromFiles = 0;
    // The first three numbers of statm are counts of pages, not bytes. If the file cannot be read,
    // they stay 0 and so does the result.
    std::ifstream("/proc/self/statm") >> whole >> resident >> fromFiles;
    // Leaves out shared pages, such as those of mapped files. With pages of 4096 bytes, 51200
    // remaining pages are 200 megabytes.
    return static_cast<int>((resident - fromFiles) * sysconf(_SC_PAGESIZE) / (1 << 20));
}
