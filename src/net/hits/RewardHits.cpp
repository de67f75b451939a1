/*
 * Describes the fields of the requests and replies that deal with rewards, quests, the lucky
 * wheel, the battle pass, the leaderboards and the arena. Each DESCRIBE block names a type and its
 * base class, then lists members in FIELDS; here the requests build on CHitRequestTokenBased and
 * the replies on CHitResponseBase. The types stand in pairs, the request directly before its
 * reply. A new pair needs two blocks to go with the DESCRIBED lines in its classes, and a new
 * member is not part of the description until its name is in the list.
 */
#include "net/hits/CArenaRewardClaimRequest.h"
#include "net/hits/CBatlePassUnlockTierRequest.h"
#include "net/hits/CClaimBattlePassRewardRequest.h"
#include "net/hits/CClaimDailyRewardRequest.h"
#include "net/hits/CClaimQuestRequest.h"
#include "net/hits/CClaimQueuedRewardRequest.h"
#include "net/hits/CClaimRewardForChapterRequest.h"
#include "net/hits/CClaimRewardForLevelRequest.h"
#include "net/hits/CClaimRewardForLuckyWheelEventRequest.h"
#include "net/hits/CClaimTreasureJourneyRequest.h"
#include "net/hits/CGetArenaDataRequest.h"
#include "net/hits/CGetBatlePassDataRequest.h"
#include "net/hits/CGetLeaderboardsDataRequest.h"
#include "net/hits/CGetLuckywheelDataRequest.h"
#include "net/hits/CLevelSeenRequest.h"
#include "net/hits/CLuckyWheelSpinRequest.h"
#include "net/hits/CRewardSeenRequest.h"

// A type with no fields to list still has a block, without a FIELDS line, as CLevelSeenRequest and
// CGetArenaDataRequest show. What is claimed is named in different ways: by guid for quests and
// queued rewards, by id for levels and chapters, by index for the battle pass and the treasure
// journey. The lists use the members' exact spelling, so names such as nexSoftCurrency,
// avalibleSpecialOffers or the capitalised NewData must be changed together with the member. For a
// wheel spin, the request lists just the bet, and the result comes back as finalRewardIndex.
DESCRIBE(CRewardSeenRequest, CHitRequestTokenBased)
    FIELDS(rewardGuid, bonusItemClaimed)
END
DESCRIBE(CRewardSeenResponse, CHitResponseBase)
    FIELDS(newData, analyticsData, avalibleSpecialOffers, currentQuests)
END

DESCRIBE(CClaimQueuedRewardRequest, CHitRequestTokenBased)
    FIELDS(guid)
END
DESCRIBE(CClaimQueuedRewardResponse, CHitResponseBase)
    FIELDS(reward)
END

DESCRIBE(CLevelSeenRequest, CHitRequestTokenBased)
END
DESCRIBE(CLevelSeenResponse, CHitResponseBase)
    FIELDS(newData, analyticsData)
END

DESCRIBE(CClaimRewardForLevelRequest, CHitRequestTokenBased)
    FIELDS(id)
END
DESCRIBE(CClaimRewardForLevelResponse, CHitResponseBase)
    FIELDS(newData, analyticsData, chestData, progress, currentQuests)
END

DESCRIBE(CClaimRewardForChapterRequest, CHitRequestTokenBased)
    FIELDS(id)
END
DESCRIBE(CClaimRewardForChapterResponse, CHitResponseBase)
    FIELDS(chestData, analyticsData, newData, progress, currentQuests)
END

DESCRIBE(CClaimQuestRequest, CHitRequestTokenBased)
    FIELDS(guid, doubleReward)
END
DESCRIBE(CClaimQuestResponse, CHitResponseBase)
    FIELDS(newData, currentQuests)
END

DESCRIBE(CClaimDailyRewardRequest, CHitRequestTokenBased)
    FIELDS(claimDailyReward)
END
DESCRIBE(CClaimDailyRewardResponse, CHitResponseBase)
    FIELDS(newData, rewards)
END

DESCRIBE(CGetLuckywheelDataRequest, CHitRequestTokenBased)
END
DESCRIBE(CGetLuckywheelDataResponse, CHitResponseBase)
    FIELDS(data)
END

DESCRIBE(CLuckyWheelSpinRequest, CHitRequestTokenBased)
    FIELDS(bet)
END
DESCRIBE(CLuckyWheelSpinResponse, CHitResponseBase)
    FIELDS(data, analyticsData, finalRewardIndex, nexSoftCurrency, nexHolyWater, nexLuckywheelStars, nexLuckyWheelSpins)
END

DESCRIBE(CClaimRewardForLuckyWheelEventRequest, CHitRequestTokenBased)
    FIELDS(eventIndex)
END
DESCRIBE(CClaimRewardForLuckyWheelEventResponse, CHitResponseBase)
    FIELDS(reward)
END

DESCRIBE(CGetBatlePassDataRequest, CHitRequestTokenBased)
END
DESCRIBE(CGetBatlePassDataResponse, CHitResponseBase)
    FIELDS(data, goldenSafeValue)
END

DESCRIBE(CClaimBattlePassRewardRequest, CHitRequestTokenBased)
    FIELDS(index, isFree, isDouble)
END
DESCRIBE(CClaimBattlePassRewardResponse, CHitResponseBase)
    FIELDS(claimedFreeIndexes, claimedPremiumIndexes, modificatedQuests, reward)
END

DESCRIBE(CBatlePassUnlockTierRequest, CHitRequestTokenBased)
END
DESCRIBE(CBatlePassUnlockTierResponse, CHitResponseBase)
    FIELDS(analyticsData)
END

DESCRIBE(CGetLeaderboardsDataRequest, CHitRequestTokenBased)
END
DESCRIBE(CGetLeaderboardsDataResponse, CHitResponseBase)
    FIELDS(players, playerPosition)
END

DESCRIBE(CGetArenaDataRequest, CHitRequestTokenBased)
END
DESCRIBE(CGetArenaDataResponse, CHitResponseBase)
    FIELDS(playerPosition, playerPositionLastSeason, lastSeasonReward, league, actualEvents, seasonExpirationTime,
           trophies, dailyEventsRefreshDate, arenaDisabled)
END

DESCRIBE(CArenaRewardClaimRequest, CHitRequestTokenBased)
END
DESCRIBE(CArenaRewardClaimResponse, CHitResponseBase)
    FIELDS(reward)
END

DESCRIBE(CClaimTreasureJourneyRequest, CHitRequestTokenBased)
    FIELDS(index, claimFinalReward, isFreeReward)
END
DESCRIBE(CClaimTreasureJourneyResponse, CHitResponseBase)
    FIELDS(NewData, Quests, Reward)
END
