#pragma once
#include "data/CConfigStaticItemBase.h"
#include "data/SMinMax.h"
#include "data/ids/ERewardId.h"
#include "server/Handlers.h"

enum class EItemId : int32_t;

// The server's rewards. Each waits in the account until the player has seen it.
namespace Server {
// Builds a reward. All fixed contents are merged into one pack; each crate is rolled and stays separate.
class CRewardBuilder {
public:
    CRewardBuilder(CAccount& account, EServerCurrencyModificationSource source, SHitContext& context)
        : account(account), source(source), context(context) {}

    // `times` multiplies currencies. `safeGold` is added to the golden safe with each crate.
    void Add(ERewardId id, int times = 1, int safeGold = 0);
    void Add(const std::vector<ERewardId>& ids, int times = 1, int safeGold = 0);
    void AddParts(EItemId item, int count);
    CTransportRewardData& Pack() { return pack; }
    const std::string& PackId() const { return packId; }
    void OpenSafe(); // moves the safe's gold of these and all unseen rewards to their normal gold

    CTransportReward Give(); // returns the first reward and queues the others
    void Queue();            // queues all rewards, if any, for the next full record

private:
    std::vector<const CTransportRewardData*> Pending() const; // contents so far

    CAccount& account;
    const EServerCurrencyModificationSource source;
    SHitContext& context;
    CTransportRewardData pack;
    const std::string packId = CAccount::NewId();
    ERewardVisualId visual = ERewardVisualId::None; // of the pack; None: the pack is empty
    std::vector<CTransportReward> crates;
};

CTransportReward Give(CAccount& account, const std::vector<ERewardId>& ids, EServerCurrencyModificationSource source,
                      SHitContext& context, int times = 1);

// Parts of an item. Those that the item can no longer use are replaced by silver.
STransportItemReward PartsOf(const CAccount& account, EItemId item, int count,
                             const std::vector<const CTransportRewardData*>& pending = {});
void CreditParts(CAccount& account, EItemId item, const STransportItemReward& parts, CTransportAnalyticsData& changes);
void CreditReward(CAccount& account, const CTransportRewardData& data, EServerCurrencyModificationSource source,
                  bool hasBonus, CTransportAnalyticsData& changes);

// The number of parts that the item can still use after all unseen rewards are credited.
int PartsLeft(const CAccount& account, const CConfigStaticItemBase::CItemData& item,
              const std::vector<const CTransportRewardData*>& pending = {});
// An item of this rarity with parts left to collect, otherwise one of the nearest rarity.
const CConfigStaticItemBase::CItemData* FindUsefulItem(const CAccount& account, ERarity rarity, EItemType kinds,
                                                       const std::vector<EItemId>& without, SHitContext& context);
int Roll(SMinMax range, CSubtractiveRandom& random);
} // namespace Server
