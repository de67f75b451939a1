/*
 * Defines the message pair that ends a battle. The request has no constructor with arguments, so
 * the sender fills its members one by one, and whatever it skips keeps the default. The response
 * returns only optional analytics data.
 */
#pragma once
#include "net/records/CTransportAnalyticsData.h"
#include "net/records/CTransportIngamePurchases.h"
#include "net/wire/CHitBase.h"

// Declared with its underlying type, the enum is complete enough to be a member without its
// header. Its enumerators stay unknown here, which is why the default below is {}, the value 0.
enum class EChapterId : int32_t;

// Ends a battle and reports its results.
class CEndBattleRequest final : public CHitRequestTokenBased {
    DESCRIBED(CEndBattleRequest)

public:
    CEndBattleRequest() : CHitRequestTokenBased(EHit::EndBattleRequest) {}
    std::string ToText() const; // for logs

    int battleId = 0;
    int completedRooms = 0;
    int scrap = 0;
    int softCurrency = 0;
    int hardCurrency = 0;
    int killedEnemies = 0;
    int killedBosses = 0;
    int superItemUsesCount = 0;
    int executedShoots = 0;
    int rewardedVideosSeen = 0;
    EChapterId chapter = {};
    bool doubleCoinsReward = false;
    bool doubleScrapReward = false;
    bool doubleXpReward = false;
    bool didTakeDamge = false;
    std::string source; // "end screen" or "escape menu"
    std::optional<std::string> installerName;
    float averageDamage = 0; // per hit
    float healthHealed = 0;
    CTransportIngamePurchases ingamePurchases;
};

class CEndBattleResponse final : public CHitResponseBase {
    DESCRIBED(CEndBattleResponse)

public:
    CEndBattleResponse() : CHitResponseBase(EHit::EndBattleResponse) {}

    std::optional<CTransportAnalyticsData> analyticsData;
};
