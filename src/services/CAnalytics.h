/*
 * Gives the game a static entry point for analytics, so callers need no object and no knowledge of
 * the sinks. The event functions are mostly thin wrappers that end in SendData, which callers can
 * also use directly. The state is small: IsAppFirstRun covers the current run, and the marks in
 * the preferences cover the time between runs. Two mapping functions send nothing and just choose
 * a source that fits SpendGoldCoins.
 */
#pragma once
#include "data/ids/EArenaEvent.h"
#include "data/ids/EChampionId.h"
#include "data/ids/ECrateType.h"
#include "data/ids/ELoginService.h"
#include "data/ids/EProductId.h"
#include "platform/services/Analytics.h"
#include "services/EAdSources.h"
#include "services/ECoachRewardType.h"
#include "services/ECoachSource.h"
#include "services/EConversionTracker.h"
#include "services/ECurrencyModificationSource.h"
#include "services/EFirstStartTechnicalFlow.h"
#include "services/EFirstTimeGameProgress.h"
#include "services/EOfferwallSource.h"
#include "services/ERateUsSuccessSource.h"
#include "services/ESpendGoldCoinsSource.h"
#include "services/ESpendMoneySource.h"
#include "services/ETutorialChapterStep.h"
#include <array>
#include <optional>

// Declared only, which is enough for a reference to an optional of it. Code that builds or reads
// the optional needs the full type.
struct CTransportAnalyticsData;
// The underlying type must be the same as in the definitions, or the compiler rejects the
// redeclaration. With it the enums can be passed by value without their headers.
enum class EAbilityId : int32_t;
enum class EChapterId : int32_t;
enum class ECurrencyType : int32_t;
enum class EItemId : int32_t;

// Sends analytics events, one function per event. The names of events and parameters must not change: the services
// expect them.
class CAnalytics {
public:
    using Values = Analytics::Values;

    static void Init();
    // With the defaults, an event goes to both sinks and only for store installs. Passing false
    // for mirrorToEngine leaves just the cloud sink, and false for testValidation sends from any
    // installation.
    static void SendData(std::string_view eventName, const Values& eventData, bool mirrorToEngine = true,
                         bool testValidation = true);
    static bool IsValid(); // true only for apps installed from the store

    // User
    static void SetUserId(std::string_view id);
    static void SetUserPropertyLevel(int level);
    static void SetUserPropertyHardCurrency(int amount);
    static void SetUserPropertySoftCurrency(int amount);
    static void SetUserPropertyMaxChapter(EChapterId chapter);
    static void SetUserPropertyCompletedRoomsInChapter(int rooms);

    // Connection to the game server. An empty error is not sent.
    static void LogIpFetchError(std::string_view error);
    static void LogServerError(std::string_view error);
    // Values above 20000 are sent as 20000.
    static void ServerHitLatency(int milliseconds);

    // Once per installation, remembered in these preferences
    static constexpr std::array<std::string_view, 6> marks{"fs", "igts", "intrc", "igtf", "ftgp", "fstfc"};
    // The keys above are written out again in the functions that use them, so a change to one has
    // to be made in both places.
    static void FirstStart();
    // Steps are compared as numbers here and in the technical flow, so the values of both enums
    // must rise in the order in which the player meets the steps.
    static void FirstTimeGameProgress(EFirstTimeGameProgress step);
    static void FirstStartTechnicalFlow(EFirstStartTechnicalFlow step);
    static void InGameTutorialStart();
    static void InGameTutorialRoomComplete(int room);
    static void InGameTutorialFinish();
    // Keeps no mark of its own: each call with a valid tracker sends again, so the caller has to
    // make sure it happens once.
    static void ConversionTracker(EConversionTracker tracker);
    static void PlayerLevelUp(int level);

    // App
    static void StartLogin(ELoginService service);
    static void StartupOfflineStatus(bool isOnline);
    static void ShowServerWaitingScreen();
    static void LogLowMemory();
    static void RateUsSuccess(ERateUsSuccessSource source);
    static void ChurnActivate(int playerLevel);
    static void TutorialChapterMove(ETutorialChapterStep step);

    // Ads
    static void SendAdReady(int elapsedSeconds);
    static void SetActiveAdProcessing(bool state);
    static void FinishRewardedVideo(EAdSources placement);
    static void FinishRewardedVideoTreasureJourney(int reward);
    static void AdClicked(EAdSources placement, double revenue);
    static void AdsFailInfo(std::string_view failInfo, EAdSources placement, std::string_view error);
    static void RewardedAdRevenuePaid(std::string_view unit, std::string_view network, std::optional<double> revenue,
                                      std::string_view precision);

    // Runs
    static void GameStart(EChapterId chapter, EArenaEvent event, bool isHero, EItemId weapon);
    static void MissionStart(EChapterId chapter);
    static void MissionHeroStart(EChapterId chapter, int level);
    static void GameEnd(EChapterId chapter, EArenaEvent event, bool isHero, int round, std::string_view room,
                        int spawn);
    static void MissionFail(EChapterId chapter, std::string_view room, int spawn);
    static void MissionQuit(EChapterId chapter, std::string_view room, int spawn);
    static void ChapterComplete(EChapterId chapter, int playerLevel);
    static void ArenaEventStart(EArenaEvent event);
    static void ArenaEventFail(EArenaEvent event, EChapterId chapter, std::string_view room, int spawn);
    static void FirstRunOfPlayer(int game, EChapterId chapter, bool won);
    static void AddAbilityInGame(EAbilityId ability);
    static void CoachBonusBought(ECoachRewardType reward, ECoachSource source, EChapterId chapter, EArenaEvent event,
                                 bool isHero);
    static void PlayerTutorialDead(std::string_view room, int spawn);
    static void FirstLoadingTime(int seconds);
    static void TutorialAverageFps(int fps);
    static void TutorialServiceLogin(bool isNew); // isNew: the login has no account yet

    static void OpenChest(ECrateType crate, std::string_view placement);

    // Currencies
    static void CurrencyChange(ECurrencyModificationSource source, ECurrencyType currency, int value);
    static void ServerCurrencyChanged(const std::optional<CTransportAnalyticsData>& data);
    // Takes the number of coins spent as a positive amount. Zero or less is ignored.
    static void SpendGoldCoins(int amount, ESpendGoldCoinsSource source);
    static void SpendRealMoney(std::string_view storeId, ESpendMoneySource source);
    static void SpendHolyWater(int count);
    static ESpendGoldCoinsSource ShopProductToSpendSource(EProductId product); // None: not sold for gold
    // None if no source is named after the champion.
    static ESpendGoldCoinsSource ChampToSpendSource(EChampionId champion);

    // Shop and champions
    static void HeroUpgrade(EChampionId champion);
    static void BuyBattlePass(int count); // number of battle passes bought so far
    static void LuckyWheelSpin(int bet);
    static void ShowPopupOffer(std::string_view offer);
    static void OpenOfferwall(EOfferwallSource source);
    static void ShowOfferwallPopup();

    // Set by FirstStart on the first run and true until the process ends. Unlike the marks it
    // isn't saved, so after a restart it is false even if the technical flow was left halfway.
    static inline bool IsAppFirstRun = false;
};
