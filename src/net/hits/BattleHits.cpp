/*
 * Lists the fields of the messages around a battle: starting and ending it, purchases made during
 * it, inventory slots and seen chapters. The response to the start brings a battleId, and the
 * request that ends a battle carries one too. CEndBattleRequest can also be turned into readable
 * text, from a list kept apart from its FIELDS.
 */
#include "data/ids/EChapterId.h"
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
    std::string all;
// Puts a separator before each entry, the first included; #F turns the member's name into its
// label.
#define ADD(F) all += ", " #F ": " + Format("{0}", F);
    // A field shows up in the text only if it is named here; adding it to FIELDS is not enough.
    EACH(ADD, battleId, completedRooms, scrap, softCurrency, hardCurrency, killedEnemies, killedBosses,
         superItemUsesCount, executedShoots, rewardedVideosSeen, chapter, doubleCoinsReward, didTakeDamge, source,
         installerName, averageDamage, healthHealed, ingamePurchases)
#undef ADD
    return all.substr(2);
}
