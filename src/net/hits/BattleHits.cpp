#include "net/hits/CEndBattleRequest.h"
#include "net/hits/CNewChapterSeenRequest.h"
#include "net/hits/CProcessIngamePurchasesRequest.h"
#include "net/hits/CStartBattleRequest.h"
#include "net/hits/CUpdateInventorySlotsRequest.h"
#include "platform/text/Format.h"

DESCRIBE(CStartBattleRequest, CHitRequestTokenBased)
    FIELDS(debugMode, isHero, chapter, usedItems, arenaEvent)
END
DESCRIBE(CStartBattleResponse, CHitResponseBase)
    FIELDS(battleId, battleSeed, churnPredictionState)
END

DESCRIBE(CEndBattleRequest, CHitRequestTokenBased)
    FIELDS(battleId, completedRooms, scrap, softCurrency, hardCurrency, killedEnemies, killedBosses, superItemUsesCount,
           executedShoots, rewardedVideosSeen, chapter, doubleCoinsReward, doubleScrapReward, doubleXpReward,
           didTakeDamge, source, installerName, averageDamage, healthHealed, ingamePurchases)
END
DESCRIBE(CEndBattleResponse, CHitResponseBase)
    FIELDS(analyticsData)
END

DESCRIBE(CProcessIngamePurchasesRequest, CHitRequestTokenBased)
    FIELDS(ingamePurchases)
END
DESCRIBE(CProcessIngamePurchasesResponse, CHitResponseBase)
    FIELDS(hardCurrency, analyticsData)
END

DESCRIBE(CUpdateInventorySlotsRequest, CHitRequestTokenBased)
    FIELDS(slots, selectedChampion, tutorialState)
END
DESCRIBE(CUpdateInventorySlotsResponse, CHitResponseBase)
    FIELDS(slots, selectedChampion)
END

DESCRIBE(CNewChapterSeenRequest, CHitRequestTokenBased)
END
DESCRIBE(CNewChapterSeenResponse, CHitResponseBase)
END

std::string CEndBattleRequest::ToText() const {
    return Format("battleId: {0}, completedRooms: {1}, scrap: {2}, softCurrency: {3}, hardCurrency: {4}, "
                  "killedEnemies: {5}, killedBosses: {6}, superItemUsesCount: {7}, executedShoots: {8}, "
                  "rewardedVideosSeen: {9}, chapter: {10}, doubleCoinsReward: {11}, didTakeDamge: {12}, source: {13}, "
                  "installerName: {14}, averageDamage: {15}, healthHealed: {16}, ingamePurchases: {17}",
                  battleId, completedRooms, scrap, softCurrency, hardCurrency, killedEnemies, killedBosses,
                  superItemUsesCount, executedShoots, rewardedVideosSeen, chapter, doubleCoinsReward, didTakeDamge,
                  source, installerName.value_or(""), averageDamage, healthHealed, ingamePurchases);
}
