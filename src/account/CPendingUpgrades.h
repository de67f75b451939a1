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

// One thing that shall grow, and how far.
struct SPendingUpgrade {
    DESCRIBED(SPendingUpgrade)
    INNER_ENUM(EThing, int32_t, Item, Champion, Skill, Perk)
    bool IsFor(const SPendingUpgrade& other) const { return thing == other.thing && id == other.id; }

    EThing thing = EThing::Item;
    int id = 0;
    int level = 0; // that it shall have
};

// What the player has taken and paid, and the server hasn't confirmed. Each tap counts at once, one request carries
// many, and nothing is lost when the line breaks or the game ends: the next record of the server is held against it.
//
//     account.upgradeOrders.Take(item, level + 1); // first: no older total may undo the payment
//     account.items.UpdateItem(item, level + 1, parts - step.amount);
//     account.SetSilver(account.Silver() - price);
//     account.upgradeOrders.Send(); // when the page closes
//
// Hunters and perks are written to the account in the same way. Of skills it keeps the server's levels, and their page
// shows its own taps on top.
class CPendingUpgrades {
    using SUpgrade = SPendingUpgrade;
    using EThing = SUpgrade::EThing;

public:
    // At a tap, with the level that the thing gets.
    void Take(EItemId item, int level) { Take(EThing::Item, static_cast<int>(item), level); }
    void Take(EChampionId champion, int level) { Take(EThing::Champion, static_cast<int>(champion), level); }
    void Take(ESkillId skill, int level) { Take(EThing::Skill, static_cast<int>(skill), level); }
    void Take(EPerkId perk) { Take(EThing::Perk, static_cast<int>(perk), 0); }
    void Send(); // all that is open

    // Taken, and not yet answered
    bool AreWaiting() const { return !note.orders.empty(); }
    bool IsWaiting(EItemId item) const { return IsWaiting(EThing::Item, static_cast<int>(item)); }
    bool IsWaiting(EChampionId champion) const { return IsWaiting(EThing::Champion, static_cast<int>(champion)); }
    bool IsWaiting(ESkillId skill) const { return IsWaiting(EThing::Skill, static_cast<int>(skill)); }
    bool IsWaiting(EPerkId perk) const { return IsWaiting(EThing::Perk, static_cast<int>(perk)); }
    CEvent<> OnAnswered; // the account is up to date: pages and purse may redraw

    // Called by the account
    void Load();                                        // what an earlier start has left behind
    void OnRecord(const CTransportUserInfo& record);    // asks again for what it lacks
    void AddWaitingPerks(CLocalInfoPerks& perks) const; // they count as owned from the tap on

    struct SNote { // in the preferences
        DESCRIBED(SNote)
        std::string account;
        std::vector<SPendingUpgrade> orders;
    };

private:
    struct SRequest {
        std::vector<SUpgrade> taps; // each with the level that it was to bring
        bool isRepeated;            // after a record. Another record follows
    };
    using Request = std::shared_ptr<const SRequest>;

    void Take(EThing thing, int id, int level);
    bool IsWaiting(EThing thing, int id) const;
    void Store() const;
    void Ask(std::vector<SUpgrade> taps, bool isRepeated);
    void AskOnce(SRequest request);
    void OnItem(const Request& request, const CUpgradeItemResponse& answer);
    void OnChampion(const Request& request, const CUpgradeChampionResponse& answer);
    void OnLearnt(const Request& request, const CBuySkillsAndPerskResponse& answer);
    void OnFailed(const Request& request, EErrorState error);
    void RemoveAnswered(const Request& request);
    void TellAnswered();

    SNote note;
    std::vector<SUpgrade> taps;            // not yet sent
    std::optional<CPendingRequest> unsent; // stands for them all
    std::vector<Request> underWay;         // the oldest first
};
