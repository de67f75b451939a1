#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticBoosters.h"
#include "data/CConfigStaticChampion.h"
#include "data/CConfigStaticItem.h"
#include "data/CConfigStaticRewards.h"
#include "data/CConfigStaticStoreSortiment.h"
#include "data/CConfigStaticTreasureJourney.h"
#include "data/RewardVisuals.h"
#include "data/ids/EQuestId.h"
#include "net/hits/CAcceptPrivacyPolicyRequest.h"
#include "net/hits/CActivateBoosterRequest.h"
#include "net/hits/CArenaRewardClaimRequest.h"
#include "net/hits/CBatlePassUnlockTierRequest.h"
#include "net/hits/CBuyChampionRequest.h"
#include "net/hits/CBuyDailyDealRequest.h"
#include "net/hits/CBuySkillsAndPerskRequest.h"
#include "net/hits/CChangeNameRequest.h"
#include "net/hits/CChurnPredictRequest.h"
#include "net/hits/CClaimAdRewardChestRequest.h"
#include "net/hits/CClaimBattlePassRewardRequest.h"
#include "net/hits/CClaimDailyRewardRequest.h"
#include "net/hits/CClaimFreeChestRequest.h"
#include "net/hits/CClaimQuestRequest.h"
#include "net/hits/CClaimQueuedRewardRequest.h"
#include "net/hits/CClaimRewardForChapterRequest.h"
#include "net/hits/CClaimRewardForLevelRequest.h"
#include "net/hits/CClaimRewardForLuckyWheelEventRequest.h"
#include "net/hits/CClaimTreasureJourneyRequest.h"
#include "net/hits/CGetArenaDataRequest.h"
#include "net/hits/CGetBatlePassDataRequest.h"
#include "net/hits/CGetCrateForScrapRequest.h"
#include "net/hits/CGetLeaderboardsDataRequest.h"
#include "net/hits/CGetLuckywheelDataRequest.h"
#include "net/hits/CHitUseItemUpgradeAdRequest.h"
#include "net/hits/CLevelSeenRequest.h"
#include "net/hits/CLuckyWheelSpinRequest.h"
#include "net/hits/CNewChapterSeenRequest.h"
#include "net/hits/COfferwallClaimRequest.h"
#include "net/hits/CPlayerDeleteRequest.h"
#include "net/hits/CProcessIngamePurchasesRequest.h"
#include "net/hits/CRefreshTokenRequest.h"
#include "net/hits/CRewardSeenRequest.h"
#include "net/hits/CServiceLoginInfoRequest.h"
#include "net/hits/CServiceLoginMigrationRequest.h"
#include "net/hits/CSetCustomPlayerDataRequest.h"
#include "net/hits/CSetTutorialStateRequest.h"
#include "net/hits/CUpdateInventorySlotsRequest.h"
#include "net/hits/CUpgradeChampionRequest.h"
#include "net/hits/CUpgradeItemRequest.h"
#include "net/hits/CValidateDbRequest.h"
#include "net/hits/CValidatePurchaseEnergyForAdRequest.h"
#include "net/hits/CValidatePurchaseRequest.h"
#include "platform/services/PlayerToken.h"
#include "platform/services/StoreToken.h"
#include "platform/text/Text.h"
#include "server/CAccount.h"
#include "tests/server/ServerRig.h"
#include "tests/server/accounts/Fighter.h"

namespace {
constexpr int64_t day = 86400;
constexpr EErrorState refused = EErrorState::InternalServerError;

// A player in the fifth chapter. `own` is his account as of the last sign-in.
class AllRequests : public testing::Test {
protected:
    void SetUp() override {
        CHitConnectRequest request;
        request.deviceId = "device";
        request.nickName = "Hunter";
        rig.Ask<CHitConnectResponse>(request);
        rig.server.Dispatcher().Change(ELoginService::DeviceId, request.deviceId,
                                       [](CAccount& account) { account.MakeAdvanced(EChapterId::Chapter5); });
        Return(0);
    }
    void Return(int64_t after) {
        rig.now += after;
        own = rig.SignIn();
    }
    // Opens this reward and all queued ones.
    void See(CTransportReward reward) {
        while (true) {
            rig.Ask<CRewardSeenResponse>(CRewardSeenRequest(reward.guid, true));
            if (reward.nextQueuedRewards.empty())
                return;
            reward = rig.Ask<CClaimQueuedRewardResponse>(CClaimQueuedRewardRequest()).reward;
        }
    }
    CEndBattleRequest Fight(EChapterId chapter, EArenaEvent event, int rooms) {
        auto battle = rig.Ask<CStartBattleResponse>(CStartBattleRequest(false, chapter, {}, false, event));
        CEndBattleRequest end = EndOf(battle, rooms);
        end.chapter = chapter;
        return end;
    }
    static std::string Receipt(const std::string& product, const std::string& transaction) {
        return StoreToken{product, transaction}.Sign();
    }
    CValidatePurchaseRequest Buy(EProductId id, const std::string& transaction = "") const {
        auto* sold = dynamic_cast<const CProductStore*>(CConfigGameValues::store().GetProduct(id));
        return {id, sold ? Receipt(sold->productId, transaction) : "", EStoreId::GooglePlayStore, true};
    }

    ServerRig rig;
    CTransportUserInfo own;
};
} // namespace

TEST_F(AllRequests, AreAnswered) {
    // The first session: settings, items and champions.
    rig.Ask<CAcceptPrivacyPolicyResponse>(CAcceptPrivacyPolicyRequest());
    rig.Ask<CSetTutorialStateResponse>(CSetTutorialStateRequest(ETutorialState::MenuPerkPhaseCompleted));
    rig.Ask<CSetCustomPlayerDataResponse>(CSetCustomPlayerDataRequest(ECustomPlayerData::StarterPackSeen, true));
    rig.Ask<CNewChapterSeenResponse>(CNewChapterSeenRequest());
    rig.Ask<CValidateDbResponse>(CValidateDbRequest());
    rig.Ask<CUpdateInventorySlotsResponse>(CUpdateInventorySlotsRequest({}, EChampionId::Champ2Artemis, {}));
    rig.Ask<CBuySkillsAndPerskResponse>(CBuySkillsAndPerskRequest({ESkillId::Damage}, {}));
    for (int change : {0, 1, 2, 2}) { // the last request is repeated, as after a lost response
        auto name = rig.Ask<CChangeNameResponse>(CChangeNameRequest("Name " + ToText(change)));
        EXPECT_EQ(name.newHardCurrency, own.actualHardCurrency - (change == 2 ? 50 : 0));
        EXPECT_EQ(name.usedNameChanges, change + 1);
    }

    own = rig.Account();
    auto deal = own.dailyDeals.deals.at(1);
    auto bought = rig.Ask<CBuyDailyDealResponse>(CBuyDailyDealRequest(deal.guid));
    EXPECT_EQ(bought.newData.softCurrency, own.actualSoftCurrency - deal.softCurrencyPrice);
    EXPECT_EQ(rig.StateOf(CBuyDailyDealRequest(deal.guid)), refused) << "once";
    for (int times = 0; times < 3; times++)
        rig.Ask<CBuyDailyDealResponse>(CBuyDailyDealRequest(own.dailyDeals.deals[0].guid));
    EXPECT_EQ(rig.StateOf(CBuyDailyDealRequest(own.dailyDeals.deals[0].guid)), refused);

    const STransportItem item = bought.newItemsData.at(0);
    own = rig.Account();
    const auto& step = CConfigGameValues::items().GetLevelUpThreshold(item.level);
    auto forged = rig.Ask<CUpgradeItemResponse>(CUpgradeItemRequest(item.id, 1));
    EXPECT_EQ(forged.item.partsOnCurrentLevel, item.partsOnCurrentLevel - step.amount);
    EXPECT_EQ(forged.actualSoftCurrency, own.actualSoftCurrency - step.silverPrice);
    EXPECT_EQ(forged.actualHardCurrency, own.actualHardCurrency + step.goldBonus);
    EXPECT_EQ(rig.StateOf(CUpgradeItemRequest(item.id, 60)), refused) << "all levels or none";
    auto part = rig.Ask<CHitUseItemUpgradeAdResponse>(CHitUseItemUpgradeAdRequest(false, item.id));
    EXPECT_EQ(part.item.partsOnCurrentLevel, forged.item.partsOnCurrentLevel + 1);
    EXPECT_EQ(rig.StateOf(CHitUseItemUpgradeAdRequest(true, item.id)), refused) << "30 seconds between two ads";

    auto trained = rig.Ask<CUpgradeChampionResponse>(CUpgradeChampionRequest(EChampionId::Champ1YoungPriest, 3));
    EXPECT_EQ(trained.newData.level, 3);
    EXPECT_EQ(trained.holyWater, own.holyWater - 1 - 2 - 3);
    EXPECT_EQ(rig.StateOf(CBuyChampionRequest(EChampionId::Champ1YoungPriest, {}, {})), refused) << "already owned";

    // Rewards for ads and waiting.
    EXPECT_EQ(rig.Ask<CValidatePurchaseEnergyForAdResponse>(CValidatePurchaseEnergyForAdRequest()).newEnergy,
              own.energy + 5);
    See(rig.Ask<CClaimAdRewardChestResponse>(CClaimAdRewardChestRequest()).reward);
    See(rig.Ask<CClaimFreeChestResponse>(CClaimFreeChestRequest()).reward);
    EXPECT_EQ(rig.StateOf(CClaimFreeChestRequest()), refused) << "four hours";
    EXPECT_EQ(rig.StateOf(COfferwallClaimRequest("event", 1)), refused);
    const EBoosterId freeBooster = own.boosters->freeBooster->boosterId;
    auto booster = rig.Ask<CActivateBoosterResponse>(CActivateBoosterRequest(freeBooster, EBoosterClaimType::Free));
    EXPECT_EQ(booster.modificatedBooster.expirationTime, rig.now + 1800);
    EXPECT_EQ(rig.StateOf(CActivateBoosterRequest(freeBooster, EBoosterClaimType::ForHardCurrency)), refused)
        << "already active";
    const EBoosterId other = freeBooster == EBoosterId::ScrapBig ? EBoosterId::XpBig : EBoosterId::ScrapBig;
    EXPECT_EQ(rig.StateOf(CActivateBoosterRequest(other, EBoosterClaimType::Standard)), refused) << "none owned";
    EXPECT_EQ(rig.StateOf(CActivateBoosterRequest(other, EBoosterClaimType::ForAd)), refused) << "costs gold";

    // Daily rewards, milestones and the treasure journey.
    See(rig.Ask<CClaimDailyRewardResponse>(CClaimDailyRewardRequest(true)).rewards);
    EXPECT_EQ(rig.StateOf(CClaimDailyRewardRequest(true)), refused) << "one a day";
    EXPECT_EQ(rig.StateOf(CClaimDailyRewardRequest(false)), refused) << "five minutes";
    rig.now += 300;
    See(rig.Ask<CClaimDailyRewardResponse>(CClaimDailyRewardRequest(false)).rewards);
    own = rig.Account();
    auto level = rig.Ask<CClaimRewardForLevelResponse>(CClaimRewardForLevelRequest(ERewardForLevel::Reward3));
    EXPECT_EQ(level.newData.hardCurrency, own.actualHardCurrency + 40) << "the new total";
    EXPECT_EQ(rig.StateOf(CClaimRewardForLevelRequest(ERewardForLevel::Reward3)), refused);
    EXPECT_EQ(rig.StateOf(CClaimRewardForLevelRequest(ERewardForLevel::Reward40)), refused);
    auto room = rig.Ask<CClaimRewardForChapterResponse>(CClaimRewardForChapterRequest(ERewardForRoom::Chapter2Reward4));
    ASSERT_TRUE(room.chestData);
    See(*room.chestData);
    for (int index = 1; index <= 12; index++)
        See(rig.Ask<CClaimTreasureJourneyResponse>(CClaimTreasureJourneyRequest(index, index == 1)).Reward);
    EXPECT_EQ(rig.StateOf(CClaimTreasureJourneyRequest(13, false)), refused);
    See(rig.Ask<CClaimTreasureJourneyResponse>(CClaimTreasureJourneyRequest(true, false)).Reward);

    // The shop.
    own = rig.Account();
    auto silver = rig.Ask<CValidatePurchaseResponse>(Buy(EProductId::SmallSilverPack));
    EXPECT_EQ(silver.analyticsData->records.at(0).CurrencyDiff, -50);
    See(silver.rewards.value());
    See(rig.Ask<CValidatePurchaseResponse>(Buy(EProductId::LuckyWhhelForRealMoney2, "wheel")).rewards.value());
    auto gold = rig.Ask<CValidatePurchaseResponse>(Buy(EProductId::MicroGoldPack, "first"));
    auto more = rig.Ask<CValidatePurchaseResponse>(Buy(EProductId::MicroGoldPack, "second"));
    EXPECT_EQ(gold.rewards->reward.hardCurrency, 2 * more.rewards->reward.hardCurrency) << "the first one is doubled";
    EXPECT_EQ(rig.Ask<CValidatePurchaseResponse>(Buy(EProductId::MicroGoldPack, "first")).rewards->guid,
              gold.rewards->guid)
        << "sent again";
    See(*gold.rewards);
    EXPECT_FALSE(rig.Ask<CValidatePurchaseResponse>(Buy(EProductId::MicroGoldPack, "first")).rewards) << "seen";
    CValidatePurchaseRequest forgery = Buy(EProductId::MonsterGoldPack, "third");
    forgery.token = Receipt("vandrel.micro_gold_pack", "third");
    EXPECT_EQ(rig.StateOf(forgery), EErrorState::InvalidPurchaseValidation);
    auto points = rig.Account();
    EXPECT_FALSE(rig.Ask<CValidatePurchaseResponse>(Buy(EProductId::SkillsPerksSpecialPack1, "points")).rewards);
    EXPECT_EQ(rig.Account().freeSkillPoints, points.freeSkillPoints + 20);
    const auto offers = rig.Account().avalibleSpecialOffers;
    auto isOffered = [&](EProductId id) { return Contains(offers, id, &CTransportSpecialOffer::productId); };
    EXPECT_FALSE(isOffered(EProductId::SkillsPerksSpecialPack1)) << "once";
    EXPECT_TRUE(isOffered(EProductId::SkillsPerksSpecialPack2)) << "follows the first pack";
    EXPECT_EQ(rig.StateOf(Buy(EProductId::BestFreePackEver)), refused);
    rig.Ask<CChurnPredictResponse>(CChurnPredictRequest(EChurnPredictionState::Active));
    auto free = rig.Ask<CValidatePurchaseResponse>(Buy(EProductId::BestFreePackEver));
    EXPECT_EQ(free.rewards->nextQueuedRewards.size(), 1) << "only its crate is queued";
    See(*free.rewards);

    // The lucky wheel.
    auto wheel = rig.Ask<CGetLuckywheelDataResponse>(CGetLuckywheelDataRequest()).data;
    EXPECT_EQ(rig.StateOf(CLuckyWheelSpinRequest(4)), refused) << "no such bet";
    while (wheel.eventCurrentLuckyWheelStarsCount < 100 && wheel.remainingSpins > 0) // none after a failed request
        wheel = rig.Ask<CLuckyWheelSpinResponse>(CLuckyWheelSpinRequest(20)).data;
    const int event = static_cast<int>(wheel.eventDataIndex);
    EXPECT_EQ(rig.StateOf(CClaimRewardForLuckyWheelEventRequest(event + 1)), refused);
    See(rig.Ask<CClaimRewardForLuckyWheelEventResponse>(CClaimRewardForLuckyWheelEventRequest(event)).reward);

    // Battles, and the progress that they make.
    CEndBattleRequest end = Fight(EChapterId::Chapter5, EArenaEvent::Standard, 3);
    end.killedEnemies = 600;
    end.killedBosses = 200;
    rig.Ask<CEndBattleResponse>(end);
    Return(0);
    const auto quests = own.quests->activeQuests; // a copy, since each claim changes the account
    for (const CTransportQuest& quest : quests)
        if (quest.id == EQuestId::KillBosses)
            See(rig.Ask<CClaimQuestResponse>(CClaimQuestRequest(quest.guid, false)).newData);
    auto pass = rig.Ask<CGetBatlePassDataResponse>(CGetBatlePassDataRequest()).data;
    EXPECT_EQ(pass.premiumRewards.size(), 3);
    EXPECT_EQ(rig.StateOf(CClaimBattlePassRewardRequest(3, true, false)), refused) << "600 kills are three tiers";
    rig.Ask<CBatlePassUnlockTierResponse>(CBatlePassUnlockTierRequest());
    See(rig.Ask<CClaimBattlePassRewardResponse>(CClaimBattlePassRewardRequest(3, true, false)).reward);
    EXPECT_EQ(rig.StateOf(CClaimBattlePassRewardRequest(0, false, false)), refused) << "only with the premium pass";
    EXPECT_FALSE(rig.Ask<CValidatePurchaseResponse>(Buy(EProductId::BattlePassPremium, "pass")).rewards);
    See(rig.Ask<CClaimBattlePassRewardResponse>(CClaimBattlePassRewardRequest(0, false, false)).reward);

    auto arena = rig.Ask<CGetArenaDataResponse>(CGetArenaDataRequest());
    EXPECT_EQ(arena.league, EArenaLeague::League2);
    EXPECT_EQ(arena.actualEvents.size(), 2);
    rig.Ask<CEndBattleResponse>(Fight(EChapterId::Chapter5, EArenaEvent::ShortJourney, 1000));
    auto board = rig.Ask<CGetLeaderboardsDataResponse>(CGetLeaderboardsDataRequest());
    EXPECT_EQ(board.players.size(), 100);
    EXPECT_GT(board.playerPosition, 0);
    EXPECT_LT(rig.Account().arenaInfo.changePosition, 0);
    EXPECT_EQ(rig.Account().arenaInfo.changePosition, 0) << "reported once";
    rig.Ask<CProcessIngamePurchasesResponse>(
        CProcessIngamePurchasesRequest({1, 0, false, Fight(EChapterId::Chapter1, EArenaEvent::Standard, 0).battleId}));
    EXPECT_EQ(rig.StateOf(CGetCrateForScrapRequest()), refused);
    rig.Ask<CLevelSeenResponse>(CLevelSeenRequest());

    // After a week, and until the end of the month.
    Return(7 * day);
    See(rig.Ask<CArenaRewardClaimResponse>(CArenaRewardClaimRequest()).reward);
    EXPECT_EQ(rig.StateOf(CArenaRewardClaimRequest()), refused);
    EXPECT_EQ(own.scrapBoost, 2) << "after a day without battles";
    for (int visit = 0; visit < 8; visit++) {
        Return(2 * day);
        EXPECT_LE(own.dailyRewards->nextClaimTime, rig.now) << "missing a day costs nothing";
        See(rig.Ask<CClaimDailyRewardResponse>(CClaimDailyRewardRequest(true)).rewards);
    }
    EXPECT_EQ(rig.Account().dailyRewards->actualClaimedDay, 1) << "the series starts again after the seventh";
    EXPECT_EQ(rig.Ask<CGetBatlePassDataResponse>(CGetBatlePassDataRequest()).data.seadonId, 1);

    // A login from another phone.
    const PlayerToken player{"player", "Player"};
    auto asked = CServiceLoginInfoRequest(player.Sign(), "player", {}, ELoginService::GooglePlay);
    EXPECT_EQ(rig.Ask<CServiceLoginInfoResponse>(asked).existingPlayerLevel, 0);
    EXPECT_EQ(rig.StateOf(CServiceLoginInfoRequest("forged", "player", {}, ELoginService::GooglePlay)), refused);
    rig.Ask<CServiceLoginMigrationResponse>(
        CServiceLoginMigrationRequest(player.Sign(), "player", {}, ELoginService::GooglePlay));
    EXPECT_EQ(rig.Ask<CServiceLoginInfoResponse>(asked).existingPlayerName, "Name 2");
    EXPECT_EQ(rig.StateOf(CServiceLoginMigrationRequest({}, "other phone", {}, ELoginService::DeviceId)), refused);
    rig.Ask<CRefreshTokenResponse>(CRefreshTokenRequest("player", ELoginService::GooglePlay, player.Sign(), {}));
    EXPECT_EQ(rig.StateOf(CRefreshTokenRequest("player", ELoginService::GooglePlay, "forged", {})),
              EErrorState::InvalidServiceValidation);
#ifdef VANDREL_DEVELOPMENT
    rig.Ask<CPlayerDeleteResponse>(CPlayerDeleteRequest("device"));
    EXPECT_EQ(rig.StateOf(CUserInfoRequest()), EErrorState::InvalidCommunicationToken);
#else
    EXPECT_EQ(rig.StateOf(CPlayerDeleteRequest("device")), refused) << "anyone could delete this account";
    rig.Account();
#endif

    for (EHit hit : EnumValues<EHit>()) {
        if (hit == EHit::None)
            continue;
        const auto message = CIncomingDataPreparer::GetIncomingEmptyHit(hit);
        const bool isGameRequest =
            dynamic_cast<CHitRequestBase*>(message.get()) && !dynamic_cast<CAdminBasedHit*>(message.get());
        if (rig.asked.contains(hit) != isGameRequest)
            ADD_FAILURE() << EnumName(hit)
                          << (isGameRequest ? " isn't sent in this test" : " isn't a request of the game");
    }
}
