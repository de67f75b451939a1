// CServerHits: the methods that send requests.
#include "account/CLocalUserInfo.h"
#include "data/ids/EItemId.h"
#include "engine/CPlatform.h"
#include "net/client/AddHitBase.h"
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
#include "services/CCloudServices.h"
#include "services/CRemoteConfigValue.h"
#include "services/ERemoteConfigKeys.h"

// Goes by the platform alone: Android gives GooglePlayStore, everything else iTunes.
static EStoreId Store() { return CPlatform::IsAndroidPlatform ? EStoreId::GooglePlayStore : EStoreId::iTunes; }
// Read anew for each purchase, so a remote config value that changes during the session counts
// from the next request on.
static bool MayDoubleFirstPurchase() {
    return CCloudServices::Value(ERemoteConfigKeys::AbtestHardCurrencyBonus).BoolValue;
}

// The data is moved into a request object that owns it, so the caller's variables may go away
// after the call; the methods below work the same way. The response class named in answered tells
// AddHitBase what to expect back. The last argument is lockScreen, either fixed, as here, or left
// to the caller.
void CServerHits::BuySkillsAndPerskHit(std::vector<ESkillId> skills, std::vector<EPerkId> perks,
                                       On<CBuySkillsAndPerskResponse> answered, OnError failed) {
    AddHitBase(CBuySkillsAndPerskRequest(std::move(skills), std::move(perks)), std::move(answered), std::move(failed),
               false);
}
// Callers without a payload pass an empty string, which becomes nullopt, so the request can tell
// absent from present: "" gives nullopt and "abc" an optional with that text. The condition is
// evaluated before the move, so it sees the original string.
void CServerHits::BuyChampionHit(EChampionId id, std::string payload, On<CBuyChampionResponse> answered,
                                 OnError failed) {
    AddHitBase(CBuyChampionRequest(id, payload.empty() ? std::nullopt : std::optional(std::move(payload)), Store()),
               std::move(answered), std::move(failed), true);
}
// Carries one flag per request, so changing two keys takes two calls, each with its own answer or
// error.
void CServerHits::SetCustomPlayerDataRequest(ECustomPlayerData key, bool value,
                                             On<CSetCustomPlayerDataResponse> answered, OnError failed) {
    AddHitBase(CSetCustomPlayerDataRequest(key, value), std::move(answered), std::move(failed), false);
}
// The name is passed on as given, without trimming or a length check at this point.
void CServerHits::ChangeNameRequest(std::string name, On<CChangeNameResponse> answered, OnError failed) {
    AddHitBase(CChangeNameRequest(std::move(name)), std::move(answered), std::move(failed), false);
}
// Changes nothing locally; the caller has to act on the response.
void CServerHits::SetTutorialState(ETutorialState state, On<CSetTutorialStateResponse> answered, OnError failed) {
    AddHitBase(CSetTutorialStateRequest(state), std::move(answered), std::move(failed), false);
}
// Fills in the store and the bonus setting itself, so callers can't pair a token with the wrong
// store. They do choose lockScreen, which BuyChampionHit fixes at true.
void CServerHits::ValidateShopPurchaseHit(EProductId product, std::string token, On<CValidatePurchaseResponse> answered,
                                          OnError failed, bool lockScreen) {
    AddHitBase(CValidatePurchaseRequest(product, std::move(token), Store(), MayDoubleFirstPurchase()),
               std::move(answered), std::move(failed), lockScreen);
}
// Several upgrades go as one request: for 3 of them, pass 3 once, and there is a single answer to
// handle.
void CServerHits::UpgradeItem(EItemId item, int upgradesCount, On<CUpgradeItemResponse> answered, OnError failed) {
    AddHitBase(CUpgradeItemRequest(item, upgradesCount), std::move(answered), std::move(failed), false);
}
// The request takes the flag before the item, the reverse of this method. A bool and an enum class
// don't convert into each other, so a mix-up won't compile.
void CServerHits::UseItemUpgradeAd(EItemId item, bool isCurrency, On<CHitUseItemUpgradeAdResponse> answered,
                                   OnError failed) {
    AddHitBase(CHitUseItemUpgradeAdRequest(isCurrency, item), std::move(answered), std::move(failed), false);
}
// bonusClaimed travels in the same request as the guid, so it must be settled before the call.
void CServerHits::RewardSeenHit(std::string guid, bool bonusClaimed, On<CRewardSeenResponse> answered, OnError failed,
                                bool lockScreen) {
    AddHitBase(CRewardSeenRequest(std::move(guid), bonusClaimed), std::move(answered), std::move(failed), lockScreen);
}
// Names the reward by guid, like RewardSeenHit, but has no bonus flag.
void CServerHits::ClaimQueuedRewardHit(std::string guid, On<CClaimQueuedRewardResponse> answered, OnError failed,
                                       bool lockScreen) {
    AddHitBase(CClaimQueuedRewardRequest(std::move(guid)), std::move(answered), std::move(failed), lockScreen);
}
// The claim and its doubling are one request, so isDouble must be known when claiming.
void CServerHits::ClaimQuest(std::string guid, bool isDouble, On<CClaimQuestResponse> answered, OnError failed,
                             bool lockScreen) {
    AddHitBase(CClaimQuestRequest(std::move(guid), isDouble), std::move(answered), std::move(failed), lockScreen);
}
// The request is built without a price or an amount; what came of it is in the response.
void CServerHits::GetCrateForScrapHit(On<CGetCrateForScrapResponse> answered, OnError failed) {
    AddHitBase(CGetCrateForScrapRequest(), std::move(answered), std::move(failed), true);
}
// Only isDaily reaches the request. lockScreen stands next to it and is a bool too, so swapping
// them compiles; check the order at each call.
void CServerHits::ClaimDailyRewardRequest(bool isDaily, bool lockScreen, On<CClaimDailyRewardResponse> answered,
                                          OnError failed) {
    AddHitBase(CClaimDailyRewardRequest(isDaily), std::move(answered), std::move(failed), lockScreen);
}
// Just the guid is handed over, with neither price nor content.
void CServerHits::BuyDailyDeal(std::string guid, On<CBuyDailyDealResponse> answered, OnError failed) {
    AddHitBase(CBuyDailyDealRequest(std::move(guid)), std::move(answered), std::move(failed), false);
}
// The equipment moves into the request, so what the player changes later doesn't affect this
// battle's request.
void CServerHits::StartBattleRequestHit(EChapterId chapter, bool debugMode,
                                        std::vector<CTransportUsedEquipment> equipment, bool isHero, EArenaEvent event,
                                        On<CStartBattleResponse> answered, OnError failed) {
    AddHitBase(CStartBattleRequest(debugMode, chapter, std::move(equipment), isHero, event), std::move(answered),
               std::move(failed), true);
}
// All purchases in the record go out as one request with one answer, so they succeed or fail
// together as far as the callbacks can tell.
void CServerHits::IngamePurchasestHit(CTransportIngamePurchases purchases, On<CProcessIngamePurchasesResponse> answered,
                                      OnError failed) {
    AddHitBase(CProcessIngamePurchasesRequest(std::move(purchases)), std::move(answered), std::move(failed), false);
}
// totals is already a request, so none is built here. AddHitBase takes its request by value and
// copies it, and the caller's object stays usable.
void CServerHits::EndBattleRequestHit(const CEndBattleRequest& totals, On<CEndBattleResponse> answered,
                                      OnError failed) {
    AddHitBase(totals, std::move(answered), std::move(failed), true);
}
// Built without a level: the type of the request is the whole message.
void CServerHits::LevelSeenRequestHit(On<CLevelSeenResponse> answered, OnError failed) {
    AddHitBase(CLevelSeenRequest(), std::move(answered), std::move(failed), false);
}
void CServerHits::NewChapterSeenRequestHit(On<CNewChapterSeenResponse> answered, OnError failed) {
    AddHitBase(CNewChapterSeenRequest(), std::move(answered), std::move(failed), false);
}
// Slots, champion and tutorial state share one request, so there is no moment when just part of
// the change has been sent.
void CServerHits::UpdateInventorySlotsRequest(std::vector<STransportSlotInfo> slots, EChampionId champion,
                                              ETutorialState tutorialState, On<CUpdateInventorySlotsResponse> answered,
                                              OnError failed) {
    AddHitBase(CUpdateInventorySlotsRequest(std::move(slots), champion, tutorialState), std::move(answered),
               std::move(failed), false);
}
// lockScreen comes before the callbacks here, not after them as in ClaimQuest.
void CServerHits::ClaimRewardForLevelRequest(ERewardForLevel id, bool lockScreen,
                                             On<CClaimRewardForLevelResponse> answered, OnError failed) {
    AddHitBase(CClaimRewardForLevelRequest(id), std::move(answered), std::move(failed), lockScreen);
}
// The id is an ERewardForRoom and not an EChapterId; being enum classes, the two can't be mixed up
// unnoticed.
void CServerHits::ClaimRewardForChapterRequest(ERewardForRoom id, bool lockScreen,
                                               On<CClaimRewardForChapterResponse> answered, OnError failed) {
    AddHitBase(CClaimRewardForChapterRequest(id), std::move(answered), std::move(failed), lockScreen);
}
// Bundles upgrades as UpgradeItem does: one call for the whole count.
void CServerHits::UpgradeChampionRequest(EChampionId id, int upgradesCount, On<CUpgradeChampionResponse> answered,
                                         OnError failed) {
    AddHitBase(CUpgradeChampionRequest(id, upgradesCount), std::move(answered), std::move(failed), false);
}
// Has no product, token or store to hand over, unlike ValidateShopPurchaseHit.
void CServerHits::ValidatePurchaseEnergyForAdRequest(On<CValidatePurchaseEnergyForAdResponse> answered,
                                                     OnError failed) {
    AddHitBase(CValidatePurchaseEnergyForAdRequest(), std::move(answered), std::move(failed), false);
}
// Names no chest, and lockScreen is fixed at true.
void CServerHits::ClaimFreeChest(On<CClaimFreeChestResponse> answered, OnError failed) {
    AddHitBase(CClaimFreeChestRequest(), std::move(answered), std::move(failed), true);
}
// The request is built without anything about the ad.
void CServerHits::ClaimCrateForAd(On<CClaimAdRewardChestResponse> answered, OnError failed) {
    AddHitBase(CClaimAdRewardChestRequest(), std::move(answered), std::move(failed), true);
}
void CServerHits::ServiceLoginInfoRequest(std::string token, std::optional<CGameCenterAuth> auth, std::string uid,
                                          ELoginService service, On<CServiceLoginInfoResponse> answered,
                                          OnError failed) {
    // Mind the order: the request takes uid before auth, the method auth before uid. token and uid
    // are both strings, so swapping those two would compile. identificationId isn't a constructor
    // argument and must be set before the request is moved away.
    CServiceLoginInfoRequest request(std::move(token), std::move(uid), std::move(auth), service);
    request.identificationId = Account().identificationId;
    AddHitBase(std::move(request), std::move(answered), std::move(failed), true);
}
void CServerHits::ServiceLoginMigrationRequest(std::string token, std::optional<CGameCenterAuth> auth, std::string uid,
                                               ELoginService service, On<CServiceLoginMigrationResponse> answered,
                                               OnError failed) {
    // The same change of order as in ServiceLoginInfoRequest, but no identificationId is set.
    AddHitBase(CServiceLoginMigrationRequest(std::move(token), std::move(uid), std::move(auth), service),
               std::move(answered), std::move(failed), true);
}
// Starts nothing locally; the caller learns the outcome through answered.
void CServerHits::ActivateBoosterRequest(EBoosterId booster, EBoosterClaimType claim,
                                         On<CActivateBoosterResponse> answered, OnError failed) {
    AddHitBase(CActivateBoosterRequest(booster, claim), std::move(answered), std::move(failed), false);
}
// lockScreen is left to the caller, so the data can be fetched with or without it.
void CServerHits::GetLuckyWheelDataRequest(On<CGetLuckywheelDataResponse> answered, OnError failed, bool lockScreen) {
    AddHitBase(CGetLuckywheelDataRequest(), std::move(answered), std::move(failed), lockScreen);
}
// The bet goes out as given; no range is applied here.
void CServerHits::LuckyWheelSpinRequest(int bet, On<CLuckyWheelSpinResponse> answered, OnError failed) {
    AddHitBase(CLuckyWheelSpinRequest(bet), std::move(answered), std::move(failed), false);
}
void CServerHits::ClaimLuckyWheelEvent(int index, On<CClaimRewardForLuckyWheelEventResponse> answered, OnError failed) {
    AddHitBase(CClaimRewardForLuckyWheelEventRequest(index), std::move(answered), std::move(failed), false);
}
// Unlike GetLuckyWheelDataRequest it offers no lockScreen, which is fixed at false.
void CServerHits::GetBattlePassDataRequest(On<CGetBatlePassDataResponse> answered, OnError failed) {
    AddHitBase(CGetBatlePassDataRequest(), std::move(answered), std::move(failed), false);
}
// An int and three bools in a row: the compiler accepts them in any order, so check each call.
// lockScreen isn't part of the request.
void CServerHits::ClaimBattlePassReward(int index, bool isFree, bool isDouble, bool lockScreen,
                                        On<CClaimBattlePassRewardResponse> answered, OnError failed) {
    AddHitBase(CClaimBattlePassRewardRequest(index, isFree, isDouble), std::move(answered), std::move(failed),
               lockScreen);
}
void CServerHits::GetLeaderboardsData(On<CGetLeaderboardsDataResponse> answered, OnError failed) {
    AddHitBase(CGetLeaderboardsDataRequest(), std::move(answered), std::move(failed), false);
}
// Reports the state Active in every case; the caller can't choose another.
void CServerHits::ChurnPredict(On<CChurnPredictResponse> answered, OnError failed) {
    AddHitBase(CChurnPredictRequest(EChurnPredictionState::Active), std::move(answered), std::move(failed), false);
}
void CServerHits::GetArenaData(On<CGetArenaDataResponse> answered, OnError failed) {
    AddHitBase(CGetArenaDataRequest(), std::move(answered), std::move(failed), false);
}
// Built without an arena or a reward, so the caller can't pick one.
void CServerHits::ArenaRewardClaim(On<CArenaRewardClaimResponse> answered, OnError failed) {
    AddHitBase(CArenaRewardClaimRequest(), std::move(answered), std::move(failed), false);
}
// The tier isn't a parameter and the request doesn't name one.
void CServerHits::BattlePassUnlockTier(On<CBatlePassUnlockTierResponse> answered, OnError failed) {
    AddHitBase(CBatlePassUnlockTierRequest(), std::move(answered), std::move(failed), true);
}
// The multiplier goes along with the event's id, so it must be settled before the claim is sent.
void CServerHits::ClaimOfferwallReward(std::string eventId, float multiplier, On<COfferwallClaimResponse> answered,
                                       OnError failed) {
    AddHitBase(COfferwallClaimRequest(std::move(eventId), multiplier), std::move(answered), std::move(failed), true);
}
void CServerHits::ClaimTreasureJourney(int index, bool isLast, bool isFree, On<CClaimTreasureJourneyResponse> answered,
                                       OnError failed, bool lockScreen) {
    // For the last reward the bool true takes the place of the index. Index 4 with isLast false
    // gives (4, isFree); with isLast true it gives (true, isFree) and the 4 is dropped.
    AddHitBase(isLast ? CClaimTreasureJourneyRequest(true, isFree) : CClaimTreasureJourneyRequest(index, isFree),
               std::move(answered), std::move(failed), lockScreen);
}
// Passes an empty error callback on. If a token refresh has to come first and fails,
// RefreshTokenHit puts ShowError in its place, so the player may still see a dialog.
void CServerHits::AcceptPrivacyPolicy(On<CAcceptPrivacyPolicyResponse> answered) {
    AddHitBase(CAcceptPrivacyPolicyRequest(), std::move(answered), nullptr, false);
}
