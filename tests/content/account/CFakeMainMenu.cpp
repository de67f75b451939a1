/*
 * Answers the calls of a main menu by changing the account, logging a line and, where a callback
 * is given, passing it on through Later. The account is the state that both the steps after a run
 * and the rewards work on; Credit is the shared path for currencies. A caller that waits for
 * `done` goes on one `pace` later, while calls without a callback have finished when they return.
 * OnStart enters the menu, and OnUnload or OnDestroy leaves it.
 */
#include "tests/content/account/CFakeMainMenu.h"
#include "app/CBaseGame.h"
#include "data/CConfigStaticBasicValues.h"
#include "data/ids/ECurrencyType.h"
#include "data/ids/EItemId.h"
#include "net/client/CServerHits.h"
#include "net/hits/CLevelSeenRequest.h"
#include "net/records/CTransportUserInfo.h"
#include "net/records/Currencies.h"
#include "platform/text/Format.h"

DESCRIBE(CFakeMainMenu, Component)
    FIELDS(pace)
END

void CFakeMainMenu::OnStart() {
    Enter();
    Account().OnMainMenuLoadEnd();
}

// Also covers a menu that is destroyed without an unload before. If it has been unloaded already,
// OnUnload returns at its check.
void CFakeMainMenu::OnDestroy() {
    OnUnload();
    Account().OnMainMenuDestroy();
}

void CFakeMainMenu::OnUnload() {
    // Another menu may have taken over by now. Without this check, the account would be told of an
    // unload that doesn't concern the current menu.
    if (Current() != this)
        return;
    Account().OnMainMenuUnload();
    Leave();
}

void CFakeMainMenu::Write(std::string line) {
    // The line is stored first, so that listeners of OnLine find it at the end of `lines`.
    lines.push_back(std::move(line));
    OnLine();
}

void CFakeMainMenu::Later(std::function<void()> call) {
    // The lambda captures nothing on purpose: captures would live in a temporary that is gone
    // before the wait ends, whereas parameters are kept in the coroutine's own frame.
    StartRoutine([](float pace, std::function<void()> call) -> Routine {
        co_await Seconds(pace);
        call();
    }(pace, std::move(call)));
}

// --- Steps after a run -----------------------------------------------------------------------------------------------

void CFakeMainMenu::OpenLastMenu() {
    Write("1 opens " + EnumName(Account().lastOpenMenu.LastMenu));
    Account().lastOpenMenu.Clear();
}

// Handles one level per call. With lastSeen 4 and level 6 it logs level 5, then passes 5, 6 and
// `done` to WasLeveledUp, which decides how to go on.
void CFakeMainMenu::ShowLevelUp(int lastSeen, int level, std::function<void()> done) {
    Write(Format("1 level {0}", lastSeen + 1));
    Later([=, this] {
        CLocalUserInfo& account = Account();
        constexpr auto rewards = CConfigStaticBasicValues::levelUpRewards;
        // Gold and energy are added below without waiting for the response. The response then sets
        // points and last seen level to the server's values instead of adding to them.
        CBaseGame::Instance()->ServerHits().LevelSeenRequestHit(
            [](const CLevelSeenResponse& response) {
                CLocalUserInfo& account = Account();
                account.SetFreePerkPoints(response.newData.freePerkPoints);
                account.SetFreeSkillPoints(response.newData.freeSkillPoints);
                account.SetLastSeenLevel(response.newData.lastSeenLevel);
                account.SetFinals(response.newData);
                account.Cleanup(true, false);
            },
            &CServerHits::ShowError);
        account.SetGold(account.Gold() + rewards.goldCoinsPerLevelUp);
        account.SetEnergy(account.Energy() + rewards.energyPerLevelUp);
        account.WasLeveledUp(lastSeen + 1, level, done);
    });
}

void CFakeMainMenu::ShowExp(int level, int from, int to) {
    Write(Format("2 level {0}, experience {1} to {2}", level, from, to));
}

void CFakeMainMenu::ShowCurrency(ECurrencyType type, int change, ECurrencyModificationSource,
                                 std::function<void()> done) {
    Write(Format("2 {0} {1}", type, change));
    // The amount counts at once; just the callback waits.
    Account().Add(type, change);
    Later(std::move(done));
}

void CFakeMainMenu::ShowProgress(std::shared_ptr<const CTransportUserInfo> record, std::function<void()> done) {
    CLocalUserInfo& account = Account();
    Write(Format("3 chapter {0}, room {1}, scrap {2}", static_cast<int>(record->playerProgress.maxUnlockedChapter),
                 record->playerProgress.completedRoomsInChapter, record->scrap));
    account.scrap = record->scrap;
    account.lootCrateIndex = record->lootCrateIndex;
    // SwipeSeen is taken from the account, not from the record, so this step keeps it.
    account.playerProgress.Replace(record->playerProgress, account.playerProgress.SwipeSeen);
    Later(std::move(done));
}

void CFakeMainMenu::BlockInput() {
    isInputFree = false;
    Write("6 input blocked");
}

void CFakeMainMenu::ClaimOfferwall(std::function<void()> done) {
    Write("6 free gold");
    Later(std::move(done));
}

// Ends the sequence by undoing BlockInput. The change of position is ignored.
void CFakeMainMenu::OnResolved(int newTrophies, int) {
    Write(Format("7 home, {0} trophies", newTrophies));
    ReleaseInput();
}

void CFakeMainMenu::ReleaseInput() { isInputFree = true; }

// --- Rewards ---------------------------------------------------------------------------------------------------------

void CFakeMainMenu::Credit(const CTransportRewardData& data) {
    CLocalUserInfo& account = Account();
    // Each entry pairs a currency with the member of the reward data that holds its amount, so a
    // new entry in the table is credited without a change here.
    for (const SCurrency& one : Currencies())
        account.Add(one.id, data.*one.reward);
    account.SetGold(account.Gold() + data.goldenSafeCurrency);
    // Silver inside items comes on top: two items with 50 and 70 add 120.
    for (const CTransportRewardItem& item : data.rewards)
        account.SetSilver(account.Silver() + item.transportItemReward.softCurrency);
}

void CFakeMainMenu::ShowCrate(const CTransportReward& reward, ECurrencyModificationSource,
                              std::function<void(bool)> done) {
    Write("4 opens " + EnumName(reward.rewardVisualVisual));
    // Stands before the first change to the account, so a rejected crate leaves a log line but
    // neither items nor currencies.
    Require(!rejectsRewards, "This menu rejects rewards");
    for (const CTransportRewardItem& item : reward.reward.rewards)
        Account().items.AddItem(item.itemId, item.transportItemReward.addedParts);
    Credit(reward.reward);
    Later([done = std::move(done)] { done(false); });
}

void CFakeMainMenu::ShowGains(const CTransportReward& reward, ECurrencyModificationSource, const SRewardStarts&) {
    Write("4 gains " + EnumName(reward.rewardVisualVisual));
    Credit(reward.reward);
}

void CFakeMainMenu::ShowBoosters(const std::vector<EBoosterId>& boosters, const SRewardStarts&) {
    for (EBoosterId booster : boosters)
        Account().boosters.AddBooster(booster, false);
}

void CFakeMainMenu::OnRewardConfirmed(const CRewardSeenResponse&) { Write("4 confirmed"); }

// The first slot that is open and empty, or else the first open one.
void CFakeMainMenu::ChooseSlot(std::span<const EEquipmentSlotId> slots, std::function<void(EEquipmentSlotId)> chosen) {
    for (EEquipmentSlotId slot : slots)
        if (Account().loadout.IsSlotAvailable(slot))
            return chosen(slot);
    // Reached when no slot is available. The first slot is then offered if it holds an item;
    // otherwise `chosen` isn't called. `slots` must not be empty.
    if (Account().loadout[slots.front()] != EItemId::None)
        chosen(slots.front());
}
