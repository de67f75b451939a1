// Upgrades of items and champions.
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChampion.h"
#include "data/CConfigStaticItem.h"
#include "data/ids/ECurrencyType.h"
#include "net/hits/CHitUseItemUpgradeAdRequest.h"
#include "net/hits/CUpgradeChampionRequest.h"
#include "net/hits/CUpgradeItemRequest.h"
#include "server/Quests.h"
#include <algorithm>

using namespace Server;
using Source = EServerCurrencyModificationSource;

static Response UpgradeItem(CAccount& account, const CUpgradeItemRequest& request, SHitContext&) {
    const auto& items = CConfigGameValues::items();
    STransportItem* own = account.FindItem(request.itemId);
    if (!own || request.upgradesCount < 1 || request.upgradesCount > items.GetMaxLevelItem(own->id) - own->level)
        return Refuse();
    auto response = std::make_unique<CUpgradeItemResponse>();
    CTransportAnalyticsData& changes = response->analyticsData.emplace();
    const int perks =
        (account.HasPerk(EPerkId::Businessman) ? 1 : 0) + (account.HasPerk(EPerkId::Businessman2) ? 1 : 0);
    for (int i = 0; i < request.upgradesCount; i++) {
        const auto& step = items.GetLevelUpThreshold(own->level);
        if (own->partsOnCurrentLevel < step.amount ||
            !account.Pay(ECurrencyType::Silver, CAccountRules::GetUpgradePrice(step, perks), Source::ItemUpgrade,
                         changes))
            return Refuse();
        own->partsOnCurrentLevel -= step.amount;
        own->level++;
        account.Change(ECurrencyType::Gold, step.goldBonus, Source::ItemUpgrade, changes);
    }
    Count(account, EQuestId::UpgradeItems, request.upgradesCount);
    response->item = *own;
    response->actualSoftCurrency = account.info.actualSoftCurrency;
    response->actualHardCurrency = account.info.actualHardCurrency;
    response->currentQuests = ChangedQuests(account);
    return response;
}

static Response UpgradeItemForAd(CAccount& account, const CHitUseItemUpgradeAdRequest& request, SHitContext& context) {
    STransportItem* own = account.FindItem(request.itemId);
    if (!own || own->level >= CConfigGameValues::items().GetMaxLevelItem(own->id) ||
        !account.UseAd(EAdType::ItemUpgrade, context.now))
        return Refuse();
    auto response = std::make_unique<CHitUseItemUpgradeAdResponse>();
    CTransportAnalyticsData& changes = response->analyticsData.emplace();
    if (request.isCurrencyRequest)
        account.Change(ECurrencyType::Silver,
                       CAccountRules::GetSilverForUpgradeAd(account.info.playerProgress.maxSeenChapter),
                       Source::ItemUpgradeAd, changes);
    else
        CAccount::Add(own->partsOnCurrentLevel, 1);
    Count(account, EQuestId::RewardedVideosSeen);
    response->item = *own;
    response->actualSoftCurrency = account.info.actualSoftCurrency;
    response->currentQuests = ChangedQuests(account);
    return response;
}

static Response UpgradeChampion(CAccount& account, const CUpgradeChampionRequest& request, SHitContext&) {
    const int cap = std::min(CAccountRules::highestChampionLevel, account.info.level); // counted from 1
    STransportChampion* own = account.FindChampion(request.id);
    if (!own || request.levelsCount < 1 || request.levelsCount > cap - (own->level + 1))
        return Refuse();
    auto response = std::make_unique<CUpgradeChampionResponse>();
    CTransportAnalyticsData& changes = response->analyticsData.emplace();
    for (int i = 0; i < request.levelsCount; i++) {
        const auto& price = CConfigGameValues::champions().GetUpgradeConst(own->id, own->level + 1);
        if (!account.Pay(ECurrencyType::HolyWater, price.holyWaterPrice, Source::UpgradeChampions, changes) ||
            !account.Pay(ECurrencyType::Silver, price.softCurrencyPrice, Source::UpgradeChampions, changes))
            return Refuse();
        own->level++;
    }
    Count(account, EQuestId::UpgradeHeroes, request.levelsCount);
    response->newData = *own;
    response->quests = ChangedQuests(account);
    response->softCurrency = account.info.actualSoftCurrency;
    response->holyWater = account.info.holyWater;
    return response;
}

SERVES(UpgradeItem, UpgradeItemForAd, UpgradeChampion)
