/*
 * Gives game code one object through which to talk to the server, along with the clock and the
 * events that the answers feed. Callers pass plain data and two callbacks to a request method, and
 * the private AddHitBase and Send turn them into a queued request. The object also owns the
 * sign-in provider and the client with the queue, and both can be replaced while it lives. Code
 * that keeps the provider's pointer or counts on queued requests must allow for that.
 */
#pragma once
#include "data/ids/EErrorState.h"
#include "engine/CExtendedBehaviourBase.h"
#include "platform/scene/Routine.h"
#include "platform/scene/Time.h"
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

// Callbacks take responses by reference, so declaring the classes is enough here. A .cpp file that
// reads a response has to include that response's header, and in return a change to one request
// doesn't rebuild all users of this header.
class CAcceptPrivacyPolicyResponse;
class CActivateBoosterResponse;
class CArenaRewardClaimResponse;
class CBatlePassUnlockTierResponse;
class CBuyChampionResponse;
class CBuyDailyDealResponse;
class CBuySkillsAndPerskResponse;
class CChangeNameResponse;
class CChurnPredictResponse;
class CClaimAdRewardChestResponse;
class CClaimBattlePassRewardResponse;
class CClaimDailyRewardResponse;
class CClaimFreeChestResponse;
class CClaimQuestResponse;
class CClaimQueuedRewardResponse;
class CClaimRewardForChapterResponse;
class CClaimRewardForLevelResponse;
class CClaimRewardForLuckyWheelEventResponse;
class CClaimTreasureJourneyResponse;
class CEndBattleRequest;
class CEndBattleResponse;
struct CGameCenterAuth;
class CGetArenaDataResponse;
class CGetBatlePassDataResponse;
class CGetCrateForScrapResponse;
class CGetLeaderboardsDataResponse;
class CGetLuckywheelDataResponse;
class CHitConnectResponse;
class CHitRequestBase;
class CHitResponseBase;
class CHitUseItemUpgradeAdResponse;
class CLevelSeenResponse;
class CLuckyWheelSpinResponse;
class CNewChapterSeenResponse;
class COfferwallClaimResponse;
class CProcessIngamePurchasesResponse;
class CRewardSeenResponse;
class CServerClient;
class CServiceLoginInfoResponse;
class CServiceLoginMigrationResponse;
class CSetCustomPlayerDataResponse;
class CSetTutorialStateResponse;
class CStartBattleResponse;
class CUpdateInventorySlotsResponse;
class CUpgradeChampionResponse;
class CUpgradeItemResponse;
class CUserInfoResponse;
class CValidatePurchaseEnergyForAdResponse;
class CValidatePurchaseResponse;
class IAuthorizationService;
struct CServerConfig;
struct CTransportIngamePurchases;
struct CTransportUsedEquipment;
struct CTransportUserInfo;
struct STransportSlotInfo;
// The fixed underlying types let these enums be passed by value without their definitions. They
// must match the types given there, or files that see both won't compile.
enum class EArenaEvent : int32_t;
enum class EBanType : uint8_t;
enum class EBoosterClaimType : int32_t;
enum class EBoosterId : int32_t;
enum class EChampionId : uint8_t;
enum class EChapterId : int32_t;
enum class ECustomPlayerData : int32_t;
enum class EItemId : int32_t;
enum class ELoginService : int32_t;
enum class EPerkId : int32_t;
enum class EProductId : int32_t;
enum class ERewardForLevel : int32_t;
enum class ERewardForRoom : int32_t;
enum class ESkillId : int32_t;
enum class ETutorialState : int32_t;
enum class EServerType : uint8_t;

// The game's interface to its server: a method for each request. Either `answered` is called with a response in a later
// frame, or `failed` with an error.
//
//     hits.UpgradeItem(item, 3, [this](const CUpgradeItemResponse& response) { Confirm(response); },
//                      &CServerHits::ShowError);
//
// The response is valid only during the callback. Requests waiting behind a refused one are dropped without any
// callback: use a CPendingRequest if that matters.
class CServerHits final : public CExtendedBehaviourBase {
    DESCRIBED(CServerHits)

public:
    // Either kind of callback can be empty. ConnectHit and UserInfoHit test answered before they
    // call it.
    template <class R> using On = std::function<void(const R&)>;
    using OnError = std::function<void(EErrorState)>;

    // The server's clock. All countdowns use it.
    class CServerTime {
    public:
        // Restarts the clock from Unix seconds, allowing for the time the phone has slept since
        // the response came.
        void OnTimestampRecieved(int64_t timestamp);
        int64_t EpochTime() const; // Unix seconds
        TimePoint UtcTime() const;
        // While this is false, EpochTime counts up from 0 at the start of the app and is no use as
        // a date.
        bool Received = false; // since the app was started

    private:
        int64_t lastServerTimestamp = 0;
        // In seconds, on the scale of Time::WallSinceStart. EpochTime adds what has passed since
        // then to the timestamp.
        double timestampRecieveLocalTime = 0;
    };

    CServerHits();
    ~CServerHits() override;

    // To sign in, call in this order: Init, InitServerIp (ServerAddress.cpp), ConnectHit.
    bool Init(bool forceServiceAuth); // drops all waiting requests
    void DropWaiting();               // all requests that haven't been sent
    Routine InitServerIp(OnError onComplete);
    void StoreAddress(const CServerConfig& address); // replaces the server's address
    // The session token and the user info are stored before answered runs, so it can send further
    // requests.
    void ConnectHit(On<CHitConnectResponse> answered, OnError failed, bool restoreAccount = false);
    void UserInfoHit(On<CUserInfoResponse> answered, OnError failed, bool cancelAccountDeletion = false);

    // Replaces the provider only if its type has to change. Init calls it too.
    void InitAuthService(bool forceServiceAuth);
    // Takes ownership and destroys the last provider, so pointers obtained from AuthService()
    // before are no longer valid.
    void SetAuthServiceRaw(std::unique_ptr<IAuthorizationService> service);
    // Null until a provider has been set.
    IAuthorizationService* AuthService() const { return authService.get(); }
    // Doesn't tell whether the server still accepts the token: it may have gone stale, which Send
    // handles.
    bool IsConnected() const; // there is a session token
    // True after an error that only a restart can solve. Its dialog is open, and the request's callbacks weren't
    // called. Don't repeat requests until then: the server may have handled them.
    bool MustRestart() const { return mustRestart; }
    bool IsAnyHitProcessing() const { return ProcessingHits() > 0; }
    // Includes requests that are just ending: 2 in the client's queue and 1 ending give 3. It is 0
    // when there is no client.
    int HitsInQueue() const;
    int ProcessingHits() const;
    void Finish(); // call when the game ends; waits up to a second for requests to be sent and answered
    // Leaves the queue as it is; IsConnected is false until a new token is stored.
    void DeleteCommToken();
    void CallOnCommunicationError(EErrorState state) { OnCommunicationError(state); }

    // Downloads whether the server is meant to be up. onFail(false): no connection; onFail(true): no valid status file.
    void GetServerStatus(std::function<void(bool isUp)> onComplete, std::function<void(bool)> onFail);
    static int GetDefaultServerPort(EServerType serverType);

    CServerTime ServerTime;
    // Runs after ServerTime and the local account have been updated, for connect and user info
    // responses alike.
    Listeners<const CTransportUserInfo&> OnUserInfoRecieved;
    Listeners<EErrorState> OnCommunicationError;

    // Dialogs about the whole game (ServerDialogs.cpp). They are shown one after the other.
    static void ShowError(EErrorState state);
    static void ShowRetryError(std::function<void()> onRetry, EErrorState state);
    static void ShowSessionExpired();
    static void ShowBadVersion();
    static void ShowPlayerBan(EBanType type, int64_t endTime);
    static void ShowAccountDeletionDialog(std::function<void()> onRestore, std::function<void()> onCancel,
                                          int64_t secondsLeftToDeletion);

    // One method for each request (HitMethods.cpp).
    void BuySkillsAndPerskHit(std::vector<ESkillId> skills, std::vector<EPerkId> perks,
                              On<CBuySkillsAndPerskResponse> answered, OnError failed);
    // An empty payload is sent as no payload.
    void BuyChampionHit(EChampionId id, std::string payload, On<CBuyChampionResponse> answered, OnError failed);
    void SetCustomPlayerDataRequest(ECustomPlayerData key, bool value, On<CSetCustomPlayerDataResponse> answered,
                                    OnError failed);
    void ChangeNameRequest(std::string name, On<CChangeNameResponse> answered, OnError failed);
    void SetTutorialState(ETutorialState state, On<CSetTutorialStateResponse> answered, OnError failed);
    void ValidateShopPurchaseHit(EProductId product, std::string token, On<CValidatePurchaseResponse> answered,
                                 OnError failed, bool lockScreen);
    void UpgradeItem(EItemId item, int upgradesCount, On<CUpgradeItemResponse> answered, OnError failed);
    void UseItemUpgradeAd(EItemId item, bool isCurrency, On<CHitUseItemUpgradeAdResponse> answered, OnError failed);
    void RewardSeenHit(std::string guid, bool bonusClaimed, On<CRewardSeenResponse> answered, OnError failed,
                       bool lockScreen);
    void ClaimQueuedRewardHit(std::string guid, On<CClaimQueuedRewardResponse> answered, OnError failed,
                              bool lockScreen);
    void ClaimQuest(std::string guid, bool isDouble, On<CClaimQuestResponse> answered, OnError failed, bool lockScreen);
    void GetCrateForScrapHit(On<CGetCrateForScrapResponse> answered, OnError failed);
    void ClaimDailyRewardRequest(bool isDaily, bool lockScreen, On<CClaimDailyRewardResponse> answered, OnError failed);
    void BuyDailyDeal(std::string guid, On<CBuyDailyDealResponse> answered, OnError failed);
    void StartBattleRequestHit(EChapterId chapter, bool debugMode, std::vector<CTransportUsedEquipment> equipment,
                               bool isHero, EArenaEvent event, On<CStartBattleResponse> answered, OnError failed);
    void IngamePurchasestHit(CTransportIngamePurchases purchases, On<CProcessIngamePurchasesResponse> answered,
                             OnError failed);
    void EndBattleRequestHit(const CEndBattleRequest& totals, On<CEndBattleResponse> answered, OnError failed);
    void LevelSeenRequestHit(On<CLevelSeenResponse> answered, OnError failed);
    void NewChapterSeenRequestHit(On<CNewChapterSeenResponse> answered, OnError failed);
    void UpdateInventorySlotsRequest(std::vector<STransportSlotInfo> slots, EChampionId champion,
                                     ETutorialState tutorialState, On<CUpdateInventorySlotsResponse> answered,
                                     OnError failed);
    void ClaimRewardForLevelRequest(ERewardForLevel id, bool lockScreen, On<CClaimRewardForLevelResponse> answered,
                                    OnError failed);
    void ClaimRewardForChapterRequest(ERewardForRoom id, bool lockScreen, On<CClaimRewardForChapterResponse> answered,
                                      OnError failed);
    void UpgradeChampionRequest(EChampionId id, int upgradesCount, On<CUpgradeChampionResponse> answered,
                                OnError failed);
    void ValidatePurchaseEnergyForAdRequest(On<CValidatePurchaseEnergyForAdResponse> answered, OnError failed);
    void ClaimFreeChest(On<CClaimFreeChestResponse> answered, OnError failed);
    void ClaimCrateForAd(On<CClaimAdRewardChestResponse> answered, OnError failed);
    void ServiceLoginInfoRequest(std::string token, std::optional<CGameCenterAuth> auth, std::string uid,
                                 ELoginService service, On<CServiceLoginInfoResponse> answered, OnError failed);
    void ServiceLoginMigrationRequest(std::string token, std::optional<CGameCenterAuth> auth, std::string uid,
                                      ELoginService service, On<CServiceLoginMigrationResponse> answered,
                                      OnError failed);
    void ActivateBoosterRequest(EBoosterId booster, EBoosterClaimType claim, On<CActivateBoosterResponse> answered,
                                OnError failed);
    void GetLuckyWheelDataRequest(On<CGetLuckywheelDataResponse> answered, OnError failed, bool lockScreen);
    void LuckyWheelSpinRequest(int bet, On<CLuckyWheelSpinResponse> answered, OnError failed);
    void ClaimLuckyWheelEvent(int index, On<CClaimRewardForLuckyWheelEventResponse> answered, OnError failed);
    void GetBattlePassDataRequest(On<CGetBatlePassDataResponse> answered, OnError failed);
    void ClaimBattlePassReward(int index, bool isFree, bool isDouble, bool lockScreen,
                               On<CClaimBattlePassRewardResponse> answered, OnError failed);
    void GetLeaderboardsData(On<CGetLeaderboardsDataResponse> answered, OnError failed);
    void ChurnPredict(On<CChurnPredictResponse> answered, OnError failed);
    void GetArenaData(On<CGetArenaDataResponse> answered, OnError failed);
    void ArenaRewardClaim(On<CArenaRewardClaimResponse> answered, OnError failed);
    void BattlePassUnlockTier(On<CBatlePassUnlockTierResponse> answered, OnError failed);
    void ClaimOfferwallReward(std::string eventId, float multiplier, On<COfferwallClaimResponse> answered,
                              OnError failed);
    // With isLast set, index is ignored.
    void ClaimTreasureJourney(int index, bool isLast, bool isFree, On<CClaimTreasureJourneyResponse> answered,
                              OnError failed, bool lockScreen);
    // Takes no failed, so the caller isn't told of an error.
    void AcceptPrivacyPolicy(On<CAcceptPrivacyPolicyResponse> answered);

    // Has to run every frame: it drives the client, resumes a stuck queue and keeps track of
    // background time.
    void OnUpdate() override;

protected:
    // Destroys the client. A request made after this meets the Require at the top of Send.
    void OnQuit() override;
    void OnDestroy() override;

private:
    // Nested, so it may set mustRestart. Its definition stays in the .cpp file, which keeps the
    // client's interface out of this header.
    class CHost;
    using OnResponse = std::function<void(CHitResponseBase&)>;

    // Defined in AddHitBase.h, which a .cpp file must include to send requests. Response is
    // deduced from answered, so pass an On object and not a bare lambda.
    template <class Response, class Request>
    void AddHitBase(Request data, On<Response> answered, OnError failed, bool lockScreen);
    // The step behind AddHitBase that no longer knows the types: it owns the request and may put a
    // token refresh before it.
    void Send(std::unique_ptr<CHitRequestBase> data, OnResponse answered, OnError failed, bool lockScreen);
    // renewed runs once the new token is stored; otherwise failed gets the error.
    void RefreshTokenHit(std::function<void()> renewed, OnError failed);
    void SendQueued();
    void DeletePlayerForTest();
    void TakeUserInfo(CTransportUserInfo record);
    Routine DoGetServerStatus(std::function<void(bool)> onComplete, std::function<void(bool)> onFail);

    // Stands before serverClient and is therefore destroyed after it, which matters because the
    // client is built with *host. It stays in place when Init replaces the client.
    std::unique_ptr<CHost> host;
    // Null before Init and after OnQuit, so check it before use, as OnUpdate and the counting
    // methods do.
    std::unique_ptr<CServerClient> serverClient;
    std::unique_ptr<IAuthorizationService> authService;
    // Set as soon as DeletePlayerForTest has queued a deletion, without waiting for the answer.
    bool playerDeleted = false;
    // Set by the host before it opens a dialog that ends the session, and cleared by Init.
    bool mustRestart = false;
    double stuckSince = 0; // foreground time; see SendQueued
    // Empty until the first response. Taken from Time::UtcNow and not from ServerTime, so compare
    // it only with the former.
    std::optional<TimePoint> lastComunicationTime;
};

// Goes through CBaseGame::Instance(), so the game object must exist.
CServerHits& Hits(); // of the running game
