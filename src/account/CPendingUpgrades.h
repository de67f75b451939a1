#pragma once
#include "data/ids/EChampionId.h"
#include "data/ids/EPerkId.h"
#include "data/ids/ESkillId.h"
#include "engine/CEvent.h"
#include "net/client/CPendingRequest.h"
#include "platform/core/Describe.h"
#include <memory>
#include <optional>
#include <string>
#include <vector>

class CBuySkillsAndPerskResponse;
class CLocalInfoPerks;
class CUpgradeChampionResponse;
class CUpgradeItemResponse;
enum class EErrorState : uint8_t;
struct CTransportUserInfo;
enum class EItemId : int32_t;

// A skill, perk, item or champion, and the level that it should get.
struct SPendingUpgrade {
    DESCRIBED(SPendingUpgrade)
    INNER_ENUM(EThing, int32_t, Item, Champion, Skill, Perk)
    bool IsFor(const SPendingUpgrade& other) const { return thing == other.thing && id == other.id; }

    EThing thing = EThing::Item;
    int id = 0;
    int level = 0; // target level
};

// Upgrades that the player has made and the server hasn't confirmed. Each tap takes effect immediately, and one request
// contains many taps. They are stored, so that none is lost if the connection breaks or the game ends: they are
// compared with the next record and requested again if necessary.
//
//     account.upgradeOrders.Take(item, level + 1); // first, so that no older total undoes the payment
//     account.items.UpdateItem(item, level + 1, parts - step.amount);
//     account.SetSilver(account.Silver() - price);
//     account.upgradeOrders.Send(); // when the page closes
//
// Champions and perks work in the same way. Skills in the account keep the server's levels; their page adds the pending
// taps itself.
class CPendingUpgrades {
    using SUpgrade = SPendingUpgrade;
    using EThing = SUpgrade::EThing;

public:
    // Call at each tap, with the new level.
    void Take(EItemId item, int level) { Take(EThing::Item, static_cast<int>(item), level); }
    void Take(EChampionId champion, int level) { Take(EThing::Champion, static_cast<int>(champion), level); }
    void Take(ESkillId skill, int level) { Take(EThing::Skill, static_cast<int>(skill), level); }
    void Take(EPerkId perk) { Take(EThing::Perk, static_cast<int>(perk), 0); }
    void Send(); // sends all taps

    // Made by the player, but not confirmed
    bool AreWaiting() const { return !note.orders.empty(); }
    bool IsWaiting(EItemId item) const { return IsWaiting(EThing::Item, static_cast<int>(item)); }
    bool IsWaiting(EChampionId champion) const { return IsWaiting(EThing::Champion, static_cast<int>(champion)); }
    bool IsWaiting(ESkillId skill) const { return IsWaiting(EThing::Skill, static_cast<int>(skill)); }
    bool IsWaiting(EPerkId perk) const { return IsWaiting(EThing::Perk, static_cast<int>(perk)); }
    CEvent<> OnAnswered; // the account is updated: pages can refresh

    // Called by the account
    void Load();                                        // from the last session
    void OnRecord(const CTransportUserInfo& record);    // requests missing upgrades again
    void AddWaitingPerks(CLocalInfoPerks& perks) const; // perks count as owned from the tap on

    struct SNote { // stored in the preferences
        DESCRIBED(SNote)
        std::string account;
        std::vector<SPendingUpgrade> orders;
    };

private:
    struct SRequest {
        std::vector<SUpgrade> taps; // each with its target level
        bool isRepeated;            // sent after a record; followed by another record
    };
    using Request = std::shared_ptr<const SRequest>;

    void Take(EThing thing, int id, int level);
    bool IsWaiting(EThing thing, int id) const;
    bool IsRequested(const SUpgrade& order) const; // or will be with the next Send
    void Store() const;
    void RequestUpgrades(std::vector<SUpgrade> taps, bool isRepeated);
    void SendRequest(SRequest content);
    void OnItemUpgraded(const Request& request, const CUpgradeItemResponse& response);
    void OnChampionUpgraded(const Request& request, const CUpgradeChampionResponse& response);
    void OnSkillsAndPerks(const Request& request, const CBuySkillsAndPerskResponse& response);
    void OnFailed(const Request& request, EErrorState error);
    void RemoveAnswered(const Request& request);
    void NotifyAnswered();

    SNote note;
    std::vector<SUpgrade> taps;            // not sent yet
    std::optional<CPendingRequest> unsent; // marks them as pending
    std::vector<Request> pending;          // oldest first
    bool mayArriveLate = false;            // a request without a response; the server may still receive it
};
