#include "account/CPendingUpgrades.h"
#include "account/CLocalUserInfo.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticPerks.h"
#include "data/CConfigStaticSkills.h"
#include "data/ids/EItemId.h"
#include "engine/CPlayerPrefsX.h"
#include "net/client/CServerHits.h"
#include "net/hits/CBuySkillsAndPerskRequest.h"
#include "net/hits/CUpgradeChampionRequest.h"
#include "net/hits/CUpgradeItemRequest.h"
#include "net/records/CTransportUserInfo.h"
#include "platform/core/Log.h"
#include "platform/storage/Json.h"
#include "services/CAnalytics.h"
#include <algorithm>
#include <utility>

DESCRIBE(SPendingUpgrade)
    FIELDS(thing, id, level)
END
DESCRIBE(CPendingUpgrades::SNote)
    FIELDS(account, orders)
END

static constexpr std::string_view key = "upgradeOrders";
static constexpr int maxLevel = 100; // no level is higher; a damaged file may contain anything

// --- Pending upgrades ------------------------------------------------------------------------------------------------

bool CPendingUpgrades::IsWaiting(EThing thing, int id) const {
    return std::ranges::any_of(note.orders, [&](const SUpgrade& order) { return order.IsFor({thing, id}); });
}

void CPendingUpgrades::Take(EThing thing, int id, int level) {
    const SUpgrade tap{thing, id, level};
    if (!unsent)
        unsent.emplace();
    const auto order = std::ranges::find_if(note.orders, [&](const SUpgrade& one) { return one.IsFor(tap); });
    // A record may have hidden the last upgrades, so that the player repeats them. They are already requested, or will
    // be after the next record, together with this one.
    if (order == note.orders.end() || (level > order->level && IsRequested(*order)))
        taps.push_back(tap);
    if (order == note.orders.end())
        note.orders.push_back(tap);
    else
        order->level = std::max(order->level, level);
    note.account = Account().identificationId;
    Store();
}

bool CPendingUpgrades::IsRequested(const SUpgrade& order) const {
    auto isIn = [&](const std::vector<SUpgrade>& some) {
        return std::ranges::any_of(some,
                                   [&](const SUpgrade& tap) { return tap.IsFor(order) && tap.level >= order.level; });
    };
    return isIn(taps) || std::ranges::any_of(pending, [&](const Request& request) { return isIn(request->taps); });
}

void CPendingUpgrades::Load() {
    note = Json::Read<SNote>(CPlayerPrefsX::GetString(key, "{}")).value_or(SNote());
    std::erase_if(note.orders, [](const SUpgrade& order) { return order.level < 0 || order.level > maxLevel; });
    mayArriveLate = true; // if the game was closed while it waited
}

void CPendingUpgrades::Store() const {
    if (note.orders.empty())
        CPlayerPrefsX::DeleteKey(key);
    else
        CPlayerPrefsX::SetString(key, Json::Write(note));
}

void CPendingUpgrades::AddWaitingPerks(CLocalInfoPerks& perks) const {
    for (const SUpgrade& order : note.orders)
        if (order.thing == EThing::Perk && note.account == Account().identificationId)
            perks.Add(static_cast<EPerkId>(order.id));
}

// --- Requests --------------------------------------------------------------------------------------------------------

void CPendingUpgrades::Send() {
    if (!unsent)
        return;
    std::vector<SUpgrade> open = std::exchange(taps, {});
    if (Hits().IsConnected()) // otherwise the upgrade is requested after the next record
        RequestUpgrades(std::move(open), false);
    CLocalUserInfo& account = Account();
    unsent.reset();
    account.GenerateInitialPlayerInfo();
    account.SetDirty();
    account.Cleanup(false, true);
}

// Skills and perks first, since some perks reduce item prices. Then one request per champion and item.
void CPendingUpgrades::RequestUpgrades(std::vector<SUpgrade> all, bool isRepeated) {
    auto isSkillOrPerk = [](const SUpgrade& tap) { return tap.thing == EThing::Skill || tap.thing == EThing::Perk; };
    auto rest = std::ranges::stable_partition(all, isSkillOrPerk).begin();
    if (rest != all.begin())
        SendRequest({{all.begin(), rest}, isRepeated});
    while (rest != all.end()) {
        auto next =
            std::stable_partition(rest, all.end(), [one = *rest](const SUpgrade& tap) { return tap.IsFor(one); });
        SendRequest({{rest, next}, isRepeated});
        rest = next;
    }
}

void CPendingUpgrades::SendRequest(SRequest content) {
    const Request request = pending.emplace_back(std::make_shared<SRequest>(std::move(content)));
    const auto ask = [request]<class R>(auto send, void (CPendingUpgrades::*answered)(const Request&, const R&)) {
        const CPendingRequest open;
        open.AskForAccount(
            send, [=](const R& response) { (Account().upgradeOrders.*answered)(request, response); },
            [=](EErrorState why) {
                if (!request->isRepeated)
                    open.ShowError(why);
                Account().upgradeOrders.OnFailed(request, why);
            });
    };
    const SUpgrade& first = request->taps.front();
    const int count = static_cast<int>(request->taps.size());
    if (first.thing == EThing::Item)
        return ask(
            [id = static_cast<EItemId>(first.id), count](auto... ends) { Hits().UpgradeItem(id, count, ends...); },
            &CPendingUpgrades::OnItemUpgraded);
    if (first.thing == EThing::Champion)
        return ask([id = static_cast<EChampionId>(first.id),
                    count](auto... ends) { Hits().UpgradeChampionRequest(id, count, ends...); },
                   &CPendingUpgrades::OnChampionUpgraded);
    std::vector<ESkillId> skills;
    std::vector<EPerkId> perks;
    for (const SUpgrade& tap : request->taps)
        if (tap.thing == EThing::Skill)
            skills.push_back(static_cast<ESkillId>(tap.id));
        else
            perks.push_back(static_cast<EPerkId>(tap.id));
    ask([skills, perks](auto... ends) { Hits().BuySkillsAndPerskHit(skills, perks, ends...); },
        &CPendingUpgrades::OnSkillsAndPerks);
}

// --- Responses -------------------------------------------------------------------------------------------------------

// Keeps those with a newer request or tap, whose response is still to come, and higher levels, which are requested
// after the next record.
void CPendingUpgrades::RemoveAnswered(const Request& request) {
    std::erase(pending, request);
    if (mayArriveLate) // without the levels of a lost request, the server has reached a lower one: see the next record
        return;
    auto isIn = [](const std::vector<SUpgrade>& taps, const SUpgrade& order, int level = 0) {
        return std::ranges::any_of(taps, [&](const SUpgrade& tap) { return tap.IsFor(order) && tap.level >= level; });
    };
    std::erase_if(note.orders, [&](const SUpgrade& order) {
        return isIn(request->taps, order, order.level) && !isIn(taps, order) &&
               std::ranges::none_of(pending, [&](const Request& later) { return isIn(later->taps, order); });
    });
    Store();
}

// The record that is shown doesn't contain the price of a repeated upgrade. Take it now, or it could be spent again.
static void TakePrice(int silver, std::optional<int> holyWater = {}) {
    CLocalUserInfo& account = Account();
    account.SetFinalSilver(silver);
    account.SetSilver(std::min(account.Silver(), silver));
    if (!holyWater)
        return;
    account.SetFinalHolyWater(*holyWater);
    account.SetHolyWater(std::min(account.HolyWater(), *holyWater));
}

// Unknown levels and perks may come from a damaged file.
static void ReturnPoints(const std::vector<SPendingUpgrade>& taps, int factor = 1) {
    const auto& levels = CConfigGameValues::skills().PricesByLevel;
    int skill = 0, perk = 0;
    for (const SPendingUpgrade& tap : taps)
        if (tap.thing == SPendingUpgrade::EThing::Skill && tap.level < std::ssize(levels))
            skill += levels[static_cast<size_t>(tap.level)].skillPointsCost;
        else if (tap.thing == SPendingUpgrade::EThing::Perk)
            if (const auto* data = CConfigGameValues::perks().allPerks.Find(static_cast<EPerkId>(tap.id)))
                perk += data->Price;
    CLocalUserInfo& account = Account();
    account.SetFreeSkillPoints(account.FreeSkillPoints() + skill * factor);
    account.SetFreePerkPoints(account.FreePerkPoints() + perk * factor);
}

void CPendingUpgrades::OnItemUpgraded(const Request& request, const CUpgradeItemResponse& response) {
    CLocalUserInfo& account = Account();
    CAnalytics::ServerCurrencyChanged(response.analyticsData);
    account.quests.Update(response.currentQuests);
    RemoveAnswered(request);
    account.items.TryUpdateItem(response.item.id, response.item.level, response.item.partsOnCurrentLevel);
    if (request->isRepeated) {
        TakePrice(response.actualSoftCurrency);
    } else {
        account.SetFinalSilver(response.actualSoftCurrency);
        account.SetFinalGold(response.actualHardCurrency);
    }
    NotifyAnswered();
}

void CPendingUpgrades::OnChampionUpgraded(const Request& request, const CUpgradeChampionResponse& response) {
    CLocalUserInfo& account = Account();
    CAnalytics::ServerCurrencyChanged(response.analyticsData);
    account.quests.Update(response.quests);
    RemoveAnswered(request);
    if (!IsWaiting(response.newData.id))
        account.champs.AddOrReplace(response.newData);
    if (request->isRepeated) {
        TakePrice(response.softCurrency, response.holyWater);
    } else {
        account.SetFinalSilver(response.softCurrency);
        account.SetFinalHolyWater(response.holyWater);
    }
    NotifyAnswered();
}

// The server grants only what is allowed and paid. Its response doesn't contain skill and perk points, so give back the
// points of refused upgrades.
void CPendingUpgrades::OnSkillsAndPerks(const Request& request, const CBuySkillsAndPerskResponse& response) {
    CLocalUserInfo& account = Account();
    CAnalytics::ServerCurrencyChanged(response.analyticsData);
    RemoveAnswered(request);
    account.skills = CLocalInfoSkills(response.skills);
    account.perks = {};
    for (const STransportPerk& perk : response.perks)
        account.perks.Add(perk.id);
    std::vector<SUpgrade> refused = request->taps;
    std::erase_if(refused, [&](const SUpgrade& tap) {
        return tap.thing == EThing::Skill ? account.GetSkill(static_cast<ESkillId>(tap.id)) >= tap.level
                                          : account.HasPerk(static_cast<EPerkId>(tap.id));
    });
    ReturnPoints(refused);
    if (request->isRepeated)
        TakePrice(response.actualSoftCrrency);
    else
        account.SetFinalSilver(response.actualSoftCrrency);
    AddWaitingPerks(account.perks);
    account.lastEnergyTick = response.lastEnergyTickTime;
    NotifyAnswered();
}

void CPendingUpgrades::NotifyAnswered() {
    CLocalUserInfo& account = Account();
    account.GenerateInitialPlayerInfo();
    account.SetDirty();
    account.Cleanup(true, false); // before the pages refresh
    OnAnswered.Invoke();
}

// Upgrades that wait for the record would stay hidden if it is lost, so request it once more.
static void RequestRecord(int attempts = 2) {
    Hits().UserInfoHit(nullptr, [attempts](EErrorState error) {
        Log::Warning("The account could not be requested: " + EnumName(error));
        CLocalUserInfo& account = Account();
        account.OnMissingRecord();
        if (attempts > 1 && account.upgradeOrders.AreWaiting())
            RequestRecord(attempts - 1);
    });
}

// After a refusal the upgrade is dropped, and the next record gives the price back. After any other error the server
// may have executed it or not; the next record tells.
void CPendingUpgrades::OnFailed(const Request& request, EErrorState error) {
    const bool isRefused = error == EErrorState::InternalServerError;
    if (const EThing thing = request->taps.front().thing; thing == EThing::Skill || thing == EThing::Perk)
        Log::Info("Buying skills/perks failed with code " + EnumName(error));
    if (isRefused)
        RemoveAnswered(request);
    else
        std::erase(pending, request);
    mayArriveLate |= !isRefused;
    if (isRefused && request->isRepeated)
        RequestRecord();
    OnAnswered.Invoke();
}

// --- Records from the server -----------------------------------------------------------------------------------------

void CPendingUpgrades::OnRecord(const CTransportUserInfo& record) {
    const bool mayFollow = mayArriveLate;          // the server may still execute an earlier request
    mayArriveLate = mayFollow && !pending.empty(); // the newer ones are still incomplete without it
    if (note.orders.empty())
        return;
    const bool isSameAccount = note.account == record.identificationId;
    if (!isSameAccount)
        note.orders.clear();

    auto levelOf = [](const auto& own, auto id) {
        auto* one = FindIn(own, id, [](const auto& entry) { return entry.id; });
        return one ? one->level : -1;
    };
    std::vector<SUpgrade> missing;
    std::erase_if(note.orders, [&](const SUpgrade& order) {
        const int level =
            order.thing == EThing::Item       ? levelOf(record.items, static_cast<EItemId>(order.id))
            : order.thing == EThing::Champion ? levelOf(record.champions, static_cast<EChampionId>(order.id))
            : order.thing == EThing::Skill
                ? levelOf(record.skills, static_cast<ESkillId>(order.id))
                : std::ranges::count(record.perks, static_cast<EPerkId>(order.id), &STransportPerk::id) - 1;
        for (int next = level + 1; next <= order.level; next++)
            missing.push_back({order.thing, order.id, next});
        return level >= order.level;
    });
    ReturnPoints(missing, -1); // the record still contains them
    taps.clear();
    unsent.reset();
    Store();
    if (missing.empty())
        return;
    // Repeating them would upgrade and charge twice while they are in the queue or still on their way.
    if (pending.empty() && !mayFollow)
        RequestUpgrades(std::move(missing), true);
    RequestRecord();
}
