/*
 * Lists the fields of the battle end messages for the DESCRIBE macros. A member added to either
 * class in the header needs an entry here too.
 */
#include "net/hits/CEndBattleRequest.h"

DESCRIBE(CEndBattleRequest, CHitRequestTokenBased)
    FIELDS(battleId, completedRooms, scrap, softCurrency, hardCurrency, killedEnemies, killedBosses, superItemUsesCount,
           executedShoots, rewardedVideosSeen, chapter, doubleCoinsReward, doubleScrapReward, doubleXpReward,
           didTakeDamge, source, installerName, averageDamage, healthHealed, ingamePurchases)
END
DESCRIBE(CEndBattleResponse, CHitResponseBase)
    FIELDS(analyticsData)
END
