// Checks the data that each request method sends, and that it accepts its response.
#include "app/CBaseGame.h"
#include "app/config/CConfigServer.h"
#include "data/ids/EArenaEvent.h"
#include "data/ids/EBoosterClaimType.h"
#include "data/ids/EBoosterId.h"
#include "data/ids/EChapterId.h"
#include "data/ids/ECustomPlayerData.h"
#include "data/ids/EItemId.h"
#include "data/ids/EProductId.h"
#include "data/ids/ERewardForLevel.h"
#include "data/ids/ERewardForRoom.h"
#include "data/ids/ESkillId.h"
#include "data/ids/ETutorialState.h"
#include "net/client/CServerHits.h"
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
#include "net/hits/CEndBattleRequest.h"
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
#include "net/hits/CProcessIngamePurchasesRequest.h"
#include "net/hits/CRewardSeenRequest.h"
#include "net/hits/CServiceLoginInfoRequest.h"
#include "net/hits/CServiceLoginMigrationRequest.h"
#include "net/hits/CSetCustomPlayerDataRequest.h"
#include "net/hits/CSetTutorialStateRequest.h"
#include "net/hits/CStartBattleRequest.h"
#include "net/hits/CUpdateInventorySlotsRequest.h"
#include "net/hits/CUpgradeChampionRequest.h"
#include "net/hits/CUpgradeItemRequest.h"
#include "net/hits/CValidatePurchaseEnergyForAdRequest.h"
#include "net/hits/CValidatePurchaseRequest.h"
#include "tests/TestWorld.h"
#include "tests/net/client/ScriptedPeer.h"

namespace {
// Serves as the success callback of every request method in the table, because its template
// accepts whatever type of response a method passes. It counts through a pointer, so copies of it
// made on the way all raise the same counter in the test. That counter has to outlive the request.
struct SCount {
    int* responses;
    template <class R> void operator()(const R&) const { ++*responses; }
};
using OnError = CServerHits::OnError;
struct SRow {
    const char* name;
    // This is a plain function pointer, so the lambda behind it can't capture anything. The hits
    // and both callbacks therefore come in as parameters.
    void (*send)(CServerHits& hits, SCount answered, const OnError& failed);
    // The text is written without quotation marks, in the order in which the request sends its
    // fields. It is empty if a request has none of its own.
    const char* fields; // without the fields that all requests have
};
// Makes a row from the name of a method, which becomes both the label and the call. The arguments
// are variadic because the preprocessor splits a list such as {1, 2, true, 3} at its commas, and
// __VA_ARGS__ puts it together again. For the same reason FIELDS has to come first. In the rows,
// answered and failed are the parameters of this lambda, so they mean nothing outside the macro.
// One method takes no error callback, hence the maybe_unused.
#define HIT(FIELDS, NAME, ...)                                                                                         \
    {                                                                                                                  \
#NAME, [](CServerHits & hits, SCount answered,                                                                 \
                  [[maybe_unused]] const OnError& failed) { hits.NAME(__VA_ARGS__); }, FIELDS                          \
    }

// Enumerators are sent as numbers, so Champ2Artemis appears as 2. The order of the fields is that
// of the request and can differ from the order of the arguments, as with UseItemUpgradeAd. Some
// methods have a second row for a value that is sent differently: an empty receipt becomes null,
// and ClaimTreasureJourney sends index 0 instead of the given 5 when the final reward is claimed.
// Changing a field's name, place or type of value in a request means changing its row here.
const SRow rows[] = {
    HIT("skills:[6],perks:[19]", BuySkillsAndPerskHit, {ESkillId::Dodge}, {EPerkId::GoodShape}, answered, failed),
    HIT("id:2,storeId:1,purchasePayload:receipt", BuyChampionHit, EChampionId::Champ2Artemis, "receipt", answered,
        failed),
    HIT("id:2,storeId:1,purchasePayload:null", BuyChampionHit, EChampionId::Champ2Artemis, "", answered, failed),
    HIT("id:4,value:true", SetCustomPlayerDataRequest, ECustomPlayerData::StarterPackSeen, true, answered, failed),
    HIT("newName:Vale", ChangeNameRequest, "Vale", answered, failed),
    HIT("state:4", SetTutorialState, ETutorialState::MenuSkillPhaseCompleted, answered, failed),
    HIT("productId:16,storeId:1,token:receipt,allowFirstPurchaseModificator:true", ValidateShopPurchaseHit,
        EProductId::LocationPack2, "receipt", answered, failed, true),
    HIT("itemId:1,upgradesCount:7", UpgradeItem, EItemId::Weapon_Mp5, 7, answered, failed),
    HIT("isCurrencyRequest:true,itemId:1", UseItemUpgradeAd, EItemId::Weapon_Mp5, true, answered, failed),
    HIT("rewardGuid:guid,bonusItemClaimed:true", RewardSeenHit, "guid", true, answered, failed, false),
    HIT("guid:guid", ClaimQueuedRewardHit, "guid", answered, failed, false),
    HIT("guid:guid,doubleReward:true", ClaimQuest, "guid", true, answered, failed, false),
    HIT("", GetCrateForScrapHit, answered, failed),
    HIT("claimDailyReward:true", ClaimDailyRewardRequest, true, false, answered, failed),
    HIT("guid:guid", BuyDailyDeal, "guid", answered, failed),
    HIT("debugMode:false,isHero:true,chapter:4,usedItems:[{slot:1,item:1}],arenaEvent:2", StartBattleRequestHit,
        EChapterId::Chapter4, false, {{EEquipmentSlotId::Gun, EItemId::Weapon_Mp5}}, true, EArenaEvent::ShortJourney,
        answered, failed),
    HIT("ingamePurchases:{boughtAbilitesFromCoach:1,boughtReshuffles:2,revivedForCurrency:true,battleId:3}",
        IngamePurchasestHit, {1, 2, true, 3}, answered, failed),
    HIT("", LevelSeenRequestHit, answered, failed),
    HIT("", NewChapterSeenRequestHit, answered, failed),
    HIT("slots:[{id:1,itemId:1}],selectedChampion:2,tutorialState:4", UpdateInventorySlotsRequest,
        {{EEquipmentSlotId::Gun, EItemId::Weapon_Mp5}}, EChampionId::Champ2Artemis,
        ETutorialState::MenuSkillPhaseCompleted, answered, failed),
    HIT("id:3", ClaimRewardForLevelRequest, ERewardForLevel::Reward3, false, answered, failed),
    HIT("id:104", ClaimRewardForChapterRequest, ERewardForRoom::Chapter2Reward4, false, answered, failed),
    HIT("id:2,levelsCount:7", UpgradeChampionRequest, EChampionId::Champ2Artemis, 7, answered, failed),
    HIT("", ValidatePurchaseEnergyForAdRequest, answered, failed),
    HIT("", ClaimFreeChest, answered, failed),
    HIT("", ClaimCrateForAd, answered, failed),
    HIT("token:token,uid:uid,service:1,gameCentarAuth:null,identificationId:", ServiceLoginInfoRequest, "token", {},
        "uid", ELoginService::GooglePlay, answered, failed),
    HIT("token:token,uid:uid,service:1,gameCentarAuth:null", ServiceLoginMigrationRequest, "token", {}, "uid",
        ELoginService::GooglePlay, answered, failed),
    HIT("boostId:4,claimType:2", ActivateBoosterRequest, static_cast<EBoosterId>(4), EBoosterClaimType::Free, answered,
        failed),
    HIT("", GetLuckyWheelDataRequest, answered, failed, false),
    HIT("bet:20", LuckyWheelSpinRequest, 20, answered, failed),
    HIT("eventIndex:3", ClaimLuckyWheelEvent, 3, answered, failed),
    HIT("", GetBattlePassDataRequest, answered, failed),
    HIT("index:5,isFree:true,isDouble:false", ClaimBattlePassReward, 5, true, false, false, answered, failed),
    HIT("", GetLeaderboardsData, answered, failed),
    HIT("churnPredictionState:2", ChurnPredict, answered, failed),
    HIT("", GetArenaData, answered, failed),
    HIT("", ArenaRewardClaim, answered, failed),
    HIT("", BattlePassUnlockTier, answered, failed),
    HIT("eventId:event,rewardMultiplicator:2", ClaimOfferwallReward, "event", 2, answered, failed),
    HIT("index:5,claimFinalReward:false,isFreeReward:true", ClaimTreasureJourney, 5, false, true, answered, failed,
        false),
    HIT("index:0,claimFinalReward:true,isFreeReward:false", ClaimTreasureJourney, 5, true, false, answered, failed,
        false),
    HIT("", AcceptPrivacyPolicy, answered),
};
} // namespace

// Sends the rows one after the other through the real queue of hits to a scripted peer, which
// records each request and answers it. A row passes if exactly one response arrives, no error is
// reported and the recorded text ends with the expected fields.
TEST(HitMethods, EachSendsItsFieldsAndGetsItsResponse) {
    TestWorld world;
    ScriptedPeer peer;
    // The recorded requests are compared as text, which only works without encryption.
    CConfigServer::Instance()->doCrypt = false;
    CServerHits& hits = CBaseGame::Instance()->ServerHits();
    hits.Init(false);
    hits.StoreAddress(peer.Address());
    // The peer keeps the requests of all rows, so their number has to grow by exactly one per row.
    // A request that is sent twice or not at all stops the test, because the last entry would then
    // no longer belong to the row.
    size_t sent = 0;
    for (const SRow& row : rows) {
        SCOPED_TRACE(row.name);
        int responses = 0;
        // The counter is local to this round of the loop, and the callback holds its address. The
        // wait below must therefore finish before the next row begins.
        row.send(hits, {&responses}, [](EErrorState error) { ADD_FAILURE() << EnumName(error); });
        // A request leaves the queue when it starts to be processed. Only the sum of both numbers
        // shows that nothing is pending; an empty queue alone could end the wait before the
        // response.
        world.WaitFor([&] { return hits.HitsInQueue() + hits.ProcessingHits() == 0; });
        EXPECT_EQ(responses, 1);
        const auto requests = peer.Requests();
        ASSERT_EQ(requests.size(), ++sent);
        std::string text = requests.back();
        // Without quotation marks, the table needs no escapes: "newName":"Vale" is compared as
        // newName:Vale.
        std::erase(text, '"');
        // The token is the last of the fields that all requests share. If the text ends right
        // after it, the request has added nothing of its own.
        const std::string own = *row.fields ? row.fields : "communicationToken:null";
        // The comma in front makes sure that the first name is compared as a whole. Without it, an
        // expected id:3 would also match a text that ends with guid:3. The brace at the end rules
        // out further fields behind the expected ones.
        EXPECT_TRUE(text.ends_with("," + own + "}")) << text;
    }
    // The configuration is a shared instance, so encryption is switched on again for whatever runs
    // next.
    CConfigServer::Instance()->doCrypt = true;
}
