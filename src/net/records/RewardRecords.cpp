/*
 * Lists the described fields of the records for rewards, balance totals, the battle pass, the
 * leaderboard, the lucky wheel and arena events in one place. A new member of such a record must
 * be added to its FIELDS list here to become part of the description. The names repeat the
 * spelling of the members exactly, so renaming a member means changing both places. EChapterId and
 * EItemId are included in full, as record headers such as CTransportRewardData.h only declare
 * them.
 */
#include "data/ids/EChapterId.h"
#include "data/ids/ECurrencyType.h"
#include "data/ids/EItemId.h"
#include "net/records/CTransportActiveQuestsComplement.h"
#include "net/records/CTransportActualDynamicData.h"
#include "net/records/CTransportAnalyticsData.h"
#include "net/records/CTransportArenaEvent.h"
#include "net/records/CTransportBattlePass.h"
#include "net/records/CTransportLeaderboardPlayer.h"
#include "net/records/CTransportLuckyWheelData.h"
#include "net/records/CTransportReward.h"
#include "net/records/CTransportRewardData.h"
#include "net/records/STransportItemReward.h"

// The nested CTransportRewardData has its own block below, as do the CTransportRewardItem and
// STransportItemReward inside it.
DESCRIBE(CTransportReward)
    FIELDS(reward, rewardVisualVisual, guid, nextQueuedRewards)
END
DESCRIBE(CTransportRewardData)
    FIELDS(softCurrency, hardCurrency, goldenSafeCurrency, energy, holyWater, luckyWheelSpins, champions, boosters,
           rewards, bonusItem, avalibleSpecialOffers)
END
DESCRIBE(CTransportRewardItem)
    FIELDS(itemId, transportItemReward)
END
DESCRIBE(STransportItemReward)
    FIELDS(softCurrency, addedParts, compensatedParts)
END
DESCRIBE(CTransportActualDynamicData)
    FIELDS(softCurrency, hardCurrency, freePerkPoints, freeSkillPoints, energy, holyWater, lastSeenLevel,
           luckyWheelSpins)
END
DESCRIBE(CTransportAnalyticsData)
    FIELDS(records)
END
DESCRIBE(SModifiedCurrency)
    FIELDS(Currency, CurrencyDiff, ModificationSource)
END
DESCRIBE(CTransportActiveQuestsComplement)
    FIELDS(activeQuests)
END
DESCRIBE(CTransportLuckyWheelData)
    FIELDS(eventExpirationTime, eventDataIndex, eventCurrentLuckyWheelStarsCount, remainingSpins)
END
DESCRIBE(CTransportBattlePass)
    FIELDS(passId, seadonId, premiumEnabled, seadonEndTime, freeRewards, premiumRewards, claimedFreeRewards,
           claimedPremiumRewards)
END
DESCRIBE(STransportBattlePassReward)
    FIELDS(index, item, count)
END
DESCRIBE(CTransportLeaderboardPlayer)
    FIELDS(name, trophies, level, avatarId, avatarFrame, chapter, isOnline)
END
DESCRIBE(CTransportArenaEvent)
    FIELDS(arenaEvent, attempts)
END
