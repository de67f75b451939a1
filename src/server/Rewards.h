#pragma once
#include "data/CConfigStaticItemBase.h"
#include "data/SMinMax.h"
#include "data/ids/ERewardId.h"
#include "server/Handlers.h"

enum class EItemId : int32_t;

// What the server gives away: it waits with the account until the player has seen it.
namespace Server {
// A reward in the making. Everything constant goes into one pack; each crate is rolled and stays by itself.
class CRewardBuilder {
public:
    CRewardBuilder(CAccount& account, EServerCurrencyModificationSource source, SHitContext& context)
        : account(account), source(source), context(context) {}

    // Currency may come several times; with a crate, gold for the safe.
    void Add(ERewardId id, int times = 1, int safeGold = 0);
    void Add(const std::vector<ERewardId>& ids, int times = 1, int safeGold = 0);
    void AddParts(EItemId item, int count);
    CTransportRewardData& Pack() { return pack; }
    const std::string& PackId() const { return packId; }
    void OpenSafe(); // gold that waits for the pass comes as gold, also with what nobody has seen yet

    CTransportReward Give(); // the first one; the others are queued behind it
    void Leave();            // they wait for the next whole record; none may be among them

private:
    std::vector<const CTransportRewardData*> Promised() const; // so far

    CAccount& account;
    const EServerCurrencyModificationSource source;
    SHitContext& context;
    CTransportRewardData pack;
    const std::string packId = CAccount::NewId();
    ERewardVisualId visual = ERewardVisualId::None; // of the pack; none: it is empty
    std::vector<CTransportReward> crates;
};

CTransportReward Give(CAccount& account, const std::vector<ERewardId>& ids, EServerCurrencyModificationSource source,
                      SHitContext& context, int times = 1, int safeGold = 0);

// Parts of an item. What is more than it can still use becomes silver.
STransportItemReward PartsOf(const CAccount& account, EItemId item, int count,
                             const std::vector<const CTransportRewardData*>& promised = {});
void CreditParts(CAccount& account, EItemId item, const STransportItemReward& parts, CTransportAnalyticsData& changes);
void CreditReward(CAccount& account, const CTransportRewardData& data, EServerCurrencyModificationSource source,
                  bool hasBonus, CTransportAnalyticsData& changes);

// Parts that an item can still use, when all that waits to be seen has reached it.
int PartsLeft(const CAccount& account, const CConfigStaticItemBase::CItemData& item,
              const std::vector<const CTransportRewardData*>& promised = {});
// An item of this rarity that the player can still use, or of the nearest one that has some.
const CConfigStaticItemBase::CItemData* FindUsefulItem(const CAccount& account, ERarity rarity, EItemType kinds,
                                                       const std::vector<EItemId>& without, SHitContext& context);
int Draw(SMinMax range, CSubtractiveRandom& random);
} // namespace Server
