/*
 * Turns what happens in the game into named events with parameters and hands them to the analytics
 * service. Events pass through SendData, which filters by installer and picks the sinks, while
 * user properties skip that filter and go through SetProperty. Conversions and finished rewarded
 * videos also go to CAttribution. The functions for first steps keep their progress in
 * CPlayerPrefsX, so that a step isn't repeated after a restart. FirstStart has to run before
 * FirstStartTechnicalFlow, because it sets IsAppFirstRun, which that function tests.
 */
#include "services/CAnalytics.h"
#include "account/CLocalUserInfo.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EChapterId.h"
#include "data/ids/ECurrencyType.h"
#include "data/ids/EItemId.h"
#include "engine/CPlayerPrefsX.h"
#include "net/records/CTransportAnalyticsData.h"
#include "platform/core/Log.h"
#include "platform/device/Device.h"
#include "platform/scene/Time.h"
#include "platform/text/Format.h"
#include "platform/text/Text.h"
#include "services/CAttribution.h"
#include "services/TryCallService.h"

// Booleans go out as these words, so a changed spelling would reach the services as a new value.
static std::string Flag(bool value) { return value ? "True" : "False"; }

// Doesn't ask IsValid, so properties are set whatever the installer is, unlike events sent with
// the default testValidation.
static void SetProperty(std::string_view name, std::string_view value) {
    TryCallService<Analytics>([&](Analytics& service) { service.SetProperty(name, value); });
}

void CAnalytics::Init() { SetProperty("system_memory_size", ToText(Device::MemoryMb())); }
// Compares with the package name of the Play Store. An app installed by hand or from another store
// reports something else, and its events are dropped by SendData unless the caller turns the test
// off.
bool CAnalytics::IsValid() { return Device::Installer() == "com.android.vending"; }

void CAnalytics::SendData(std::string_view eventName, const Values& eventData, bool mirrorToEngine,
                          bool testValidation) {
    // An event dropped because of the installer leaves no trace, while an empty name is logged as
    // an error. What passes both checks goes to the cloud sink, and mirrorToEngine adds the engine
    // sink before it.
    if (testValidation && !IsValid())
        return;
    if (eventName.empty())
        return Log::Error("Analytics - Invalid event name");
    TryCallService<Analytics>([&](Analytics& service) {
        if (mirrorToEngine)
            service.Event(AnalyticsSink::Engine, eventName, eventData);
        service.Event(AnalyticsSink::Cloud, eventName, eventData);
    });
}

// --- User -----------------------------------------------------------------------------------------------------------

void CAnalytics::SetUserId(std::string_view id) {
    TryCallService<Analytics>([&](Analytics& service) { service.SetUser(id); });
    // The same id goes to both services, so both know the user by one id.
    CAttribution::SetCustomUserId(id);
}
void CAnalytics::SetUserPropertyLevel(int level) { SetProperty("profile_level", ToText(level)); }
void CAnalytics::SetUserPropertyHardCurrency(int amount) { SetProperty("owned_hard_currency", ToText(amount)); }
void CAnalytics::SetUserPropertySoftCurrency(int amount) { SetProperty("owned_soft_currency", ToText(amount)); }
void CAnalytics::SetUserPropertyMaxChapter(EChapterId chapter) { SetProperty("max_chapter", EnumName(chapter)); }
void CAnalytics::SetUserPropertyCompletedRoomsInChapter(int rooms) {
    SetProperty("max_room_in_chapter", ToText(rooms));
}

// --- Once per installation -----------------------------------------------------------------------------------------

void CAnalytics::FirstStart() {
    // The mark makes this run once per installation. Later starts return here, so IsAppFirstRun
    // keeps its initial false.
    if (CPlayerPrefsX::GetBool("fs"))
        return;
    IsAppFirstRun = true;
    SendData("FirstStart", {});
    CPlayerPrefsX::SetBool("fs", true);
    // The last argument turns off the installer test. The event reports the installer, and with
    // the test on only one value of it could ever arrive.
    SendData("NewInstallation", {{"installerName", Device::Installer()}}, true, false);
}

void CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress step) {
    // The highest step reached is stored, and lower or equal ones are ignored. If 4 is stored,
    // steps 3 and 4 send nothing and 5 does. A step that was jumped over is not sent later.
    if (CPlayerPrefsX::GetInt("ftgp") >= static_cast<int>(step))
        return;
    SendData("FirstTimeGameProgress", {{"Step", EnumName(step)}});
    CPlayerPrefsX::SetInt("ftgp", static_cast<int>(step));
    if (step == EFirstTimeGameProgress::TutorialGameFinish)
        ConversionTracker(EConversionTracker::TutorialGameFinish);
}

void CAnalytics::FirstStartTechnicalFlow(EFirstStartTechnicalFlow step) {
    int number = static_cast<int>(step);
    // Needs the run in which FirstStart set the flag, so steps first reached after a restart
    // aren't sent. The stored number lets steps only rise: after 5, step 4 is ignored.
    if (!IsAppFirstRun || CPlayerPrefsX::GetInt("fstfc") >= number)
        return;
    // The number is appended to the name, so a step named A with value 3 goes out as A3. The
    // second event carries the same step split into number, number as text and name.
    SendData("FirstStartTechnicalFlow", {{"Step", EnumName(step) + ToText(number)}});
    SendData("FirstStartTechnicalFlowBigQuery",
             {{"bq_StepId", number}, {"bq_StepIdString", ToText(number)}, {"bq_StepName", EnumName(step)}});
    CPlayerPrefsX::SetInt("fstfc", number);
}

void CAnalytics::InGameTutorialStart() {
    if (CPlayerPrefsX::GetBool("igts"))
        return;
    SendData("InGameTutorial", {{"Step", std::string("TutorialStart")}});
    CPlayerPrefsX::SetBool("igts", true);
    // Measured at the first tutorial start only, because the mark above ends repeated calls.
    SendData("TimeSinceTutorialLoaded", {{"Time", ToText(static_cast<float>(Time::ForegroundSinceStart()))}});
}

void CAnalytics::InGameTutorialRoomComplete(int room) {
    // The fallback -1 stands for no room yet, so room 0 counts as new on a fresh installation.
    // With 2 stored, rooms 0 to 2 return here and room 3 is sent.
    if (CPlayerPrefsX::GetInt("intrc", -1) >= room)
        return;
    SendData("InGameTutorial", {{"Step", "RoomComplete" + ToText(room)}});
    CPlayerPrefsX::SetInt("intrc", room);
    // Called for each newly completed room, but the number stored there lets FirstRoomCompleted
    // through at most once.
    FirstStartTechnicalFlow(EFirstStartTechnicalFlow::FirstRoomCompleted);
}

void CAnalytics::InGameTutorialFinish() {
    if (CPlayerPrefsX::GetBool("igtf"))
        return;
    SendData("InGameTutorial", {{"Step", std::string("TutorialFinish")}});
    CPlayerPrefsX::SetBool("igtf", true);
}

void CAnalytics::ConversionTracker(EConversionTracker tracker) {
    // A value without a name can't form an event name, so it is logged and nothing is sent. None
    // is an enumerator itself and is therefore excluded on its own.
    if (tracker == EConversionTracker::None || !EnumOf<EConversionTracker>().HasName(static_cast<int>(tracker)))
        return Log::Error(Format("Neznamy parametr: {0}", tracker));
    std::string name = "F_" + EnumName(tracker);
    SendData(name, {});
    // The installer test in SendData doesn't cover this call, so attribution is handed the
    // conversion even when the analytics event was dropped.
    CAttribution::SendEvent(name);
}

void CAnalytics::PlayerLevelUp(int level) {
    SendData("LevelUp", {{"Level", ToText(level)}});
    constexpr std::pair<int, EConversionTracker> conversions[] = {{2, EConversionTracker::PlayerLevel2},
                                                                  {4, EConversionTracker::PlayerLevel4},
                                                                  {10, EConversionTracker::PlayerLevel10},
                                                                  {20, EConversionTracker::PlayerLevel20}};
    // Levels must match exactly: level 4 sends LevelUp and the PlayerLevel4 conversion, level 5
    // just LevelUp. If a player gains several levels and only the last is passed in, a listed
    // level in between sends no conversion.
    for (auto [reached, tracker] : conversions)
        if (reached == level)
            ConversionTracker(tracker);
}

// --- App ------------------------------------------------------------------------------------------------------------

void CAnalytics::StartLogin(ELoginService service) { SendData("StartLogin", {{"Type", EnumName(service)}}); }
void CAnalytics::StartupOfflineStatus(bool isOnline) {
    SendData("StartupOfflineStatus", {{"IsOnline", Flag(isOnline)}});
}
// The false keeps this event off the engine sink; the cloud sink still gets it.
void CAnalytics::ShowServerWaitingScreen() { SendData("ShowServerWaitingScreen", {}, false); }
void CAnalytics::LogLowMemory() { SendData("LogLowMemory", {}); }
void CAnalytics::RateUsSuccess(ERateUsSuccessSource source) {
    SendData("RateUsSuccess", {{"Source", EnumName(source)}});
}
void CAnalytics::ChurnActivate(int playerLevel) { SendData("ChurnActivate", {{"PlayerLevel", playerLevel}}); }
void CAnalytics::TutorialChapterMove(ETutorialChapterStep step) {
    SendData("TutorialChapterMove", {{"Step", EnumName(step)}}, false);
}

// --- Ads ------------------------------------------------------------------------------------------------------------

void CAnalytics::SendAdReady(int elapsedSeconds) { SendData("AdReady", {{"ElapsedSeconds", elapsedSeconds}}); }
void CAnalytics::SetActiveAdProcessing(bool state) { SendData("SetActiveAdProcessing", {{"State", Flag(state)}}); }
void CAnalytics::FinishRewardedVideo(EAdSources placement) {
    SendData("FinishRewardedVideo", {{"Placement", EnumName(placement)}});
    CAttribution::SendEvent("FinishRewardedVideo", {{"Placement", EnumName(placement)}});
}
void CAnalytics::FinishRewardedVideoTreasureJourney(int reward) {
    SendData("FinishRewardedVideoTreasureJourney", {{"InfoValue", reward}});
}
void CAnalytics::AdClicked(EAdSources placement, double revenue) {
    SendData("AdClicked", {{"AdSource", EnumName(placement)}, {"Revenue", ToText(revenue)}});
}
void CAnalytics::AdsFailInfo(std::string_view failInfo, EAdSources placement, std::string_view error) {
    SendData(
        "ErrorData",
        {{"FailInfo", std::string(failInfo)}, {"VideoSource", EnumName(placement)}, {"Error", std::string(error)}});
}
// A missing revenue goes out as an empty text, which keeps it apart from a reported revenue of 0.
void CAnalytics::RewardedAdRevenuePaid(std::string_view unit, std::string_view network, std::optional<double> revenue,
                                       std::string_view precision) {
    SendData("AdRevenuePaid",
             {{"AdUnitIdentifier", std::string(unit)},
              {"NetworkName", std::string(network)},
              {"Revenue", revenue ? ToText(*revenue) : std::string()},
              {"RevenuePrecision", std::string(precision)}},
             false);
}

// --- Runs ----------------------------------------------------------------------------------------------------------

void CAnalytics::GameStart(EChapterId chapter, EArenaEvent event, bool isHero, EItemId weapon) {
    SendData("GameStart", {{"Chapter", EnumName(chapter)},
                           {"ArenaEvent", EnumName(event)},
                           {"IsHero", Flag(isHero)},
                           {"Weapon", EnumName(weapon)}});
}
void CAnalytics::MissionStart(EChapterId chapter) { SendData("MissionStart", {{"Chapter", EnumName(chapter)}}); }
void CAnalytics::MissionHeroStart(EChapterId chapter, int level) {
    SendData("MissionHeroStart", {{"Chapter", EnumName(chapter)}, {"Level", ToText(level)}});
}
// round is sent as CompletedRooms. It and the spawn stay numbers here, while MissionFail sends its
// spawn as text.
void CAnalytics::GameEnd(EChapterId chapter, EArenaEvent event, bool isHero, int round, std::string_view room,
                         int spawn) {
    SendData("GameEnd", {{"Chapter", EnumName(chapter)},
                         {"CompletedRooms", round},
                         {"LastRoomName", std::string(room)},
                         {"LastSpawn", spawn},
                         {"ArenaEvent", EnumName(event)},
                         {"IsHero", Flag(isHero)}});
}
void CAnalytics::MissionFail(EChapterId chapter, std::string_view room, int spawn) {
    SendData("MissionFail", {{"Chapter", EnumName(chapter)}, {"Room", std::string(room)}, {"Spawn", ToText(spawn)}});
    // Chapter, room and spawn are joined into one value, so failures at one exact spot can be
    // counted by a single parameter.
    SendData("MissionFailDetail", {{"Fail", Format("{0}-{1}-{2}", chapter, room, spawn)}});
}
// The spawn is only in the combined value of the second event, not in the first.
void CAnalytics::MissionQuit(EChapterId chapter, std::string_view room, int spawn) {
    SendData("MissionQuit", {{"Chapter", EnumName(chapter)}, {"Room", std::string(room)}});
    SendData("MissionQuitDetail", {{"Quit", Format("{0}-{1}-{2}", chapter, room, spawn)}});
}
void CAnalytics::ChapterComplete(EChapterId chapter, int playerLevel) {
    SendData("ChapterComplete", {{"Chapter", EnumName(chapter)}, {"PlayerLevel", ToText(playerLevel)}});
}
void CAnalytics::ArenaEventStart(EArenaEvent event) { SendData("ArenaEventStart", {{"Event", EnumName(event)}}); }
void CAnalytics::ArenaEventFail(EArenaEvent event, EChapterId chapter, std::string_view room, int spawn) {
    // Two keys of different depth: the first groups failures by event and chapter, the second goes
    // down to the room and spawn.
    SendData("ArenaEventFail", {{"EventChapter", Format("{0}_{1}", event, chapter)},
                                {"EventChapterRoomSpawn", Format("{0}_{1}_{2}_{3}", event, chapter, room, spawn)}});
}
void CAnalytics::FirstRunOfPlayer(int game, EChapterId chapter, bool won) {
    SendData("FirstRunOfPlayer", {{"FirstRun", Format("Game_{0}_{1}_{2}", game, chapter, won)}});
}
void CAnalytics::AddAbilityInGame(EAbilityId ability) {
    SendData("AddAbilityInGame", {{"Ability", EnumName(ability)}});
}
void CAnalytics::CoachBonusBought(ECoachRewardType reward, ECoachSource source, EChapterId chapter, EArenaEvent event,
                                  bool isHero) {
    SendData("CoachBonusBought", {{"RewardType", EnumName(reward)},
                                  {"CurrencySource", EnumName(source)},
                                  {"ChapterId", EnumName(chapter)},
                                  {"ArenaEvent", EnumName(event)},
                                  {"IsHero", Flag(isHero)}});
}
void CAnalytics::PlayerTutorialDead(std::string_view room, int spawn) {
    SendData("PlayerTutorialDead", {{"Fail", Format("{0}-{1}", room, spawn)}});
}
void CAnalytics::FirstLoadingTime(int seconds) { SendData("FirstLoadingTime", {{"Time", seconds}}, false); }
void CAnalytics::TutorialAverageFps(int fps) { SendData("TutorialAverageFps", {{"Fps", fps}}); }
void CAnalytics::TutorialServiceLogin(bool isNew) { SendData("TutorialServiceLogin", {{"IsNew", Flag(isNew)}}, false); }

void CAnalytics::OpenChest(ECrateType crate, std::string_view placement) {
    SendData("OpenChest", {{"Placement", std::string(placement)}, {"Chest", EnumName(crate)}});
}

// --- Currencies ----------------------------------------------------------------------------------------------------

void CAnalytics::CurrencyChange(ECurrencyModificationSource source, ECurrencyType currency, int value) {
    SendData("CurrencyChanged", {{"Source", EnumName(source)}, {"Currency", EnumName(currency)}, {"Value", value}});
}
void CAnalytics::ServerCurrencyChanged(const std::optional<CTransportAnalyticsData>& data) {
    // No data means no events. Otherwise each record gives its own event, so a silver payment and
    // a gold bonus in one list send two.
    if (data)
        for (const SModifiedCurrency& change : data->records)
            SendData("ServerCurrencyChanged", {{"Source", EnumName(change.ModificationSource)},
                                               {"Currency", EnumName(change.Currency)},
                                               {"Value", change.CurrencyDiff}});
}

ESpendGoldCoinsSource CAnalytics::ShopProductToSpendSource(EProductId product) {
    using enum EProductId;
    using Source = ESpendGoldCoinsSource;
    // A product that isn't in this table falls through to None. A new product sold for gold needs
    // a row here, or its spending carries no source.
    constexpr std::pair<EProductId, Source> sources[] = {{SmallSilverPack, Source::MenuShopBuySilverCoins_small},
                                                         {NormalSilverPack, Source::MenuShopBuySilverCoins_normal},
                                                         {BigSilverPack, Source::MenuShopBuySilverCoins_big},
                                                         {MenuChurchSupportCrate, Source::MenuShopBuyCrate_small},
                                                         {MenuVaticanSupportCrate, Source::MenuShopBuyCrate_normal},
                                                         {MenuAngelSupportCrate, Source::MenuShopBuyCrate_big},
                                                         {Energy5, Source::MenuShopBuyEnergy_small},
                                                         {Energy25, Source::MenuShopBuyEnergy_normal}};
    for (auto [sold, source] : sources)
        if (sold == product)
            return source;
    return Source::None;
}
// Each champion that costs gold has its own source.
ESpendGoldCoinsSource CAnalytics::ChampToSpendSource(EChampionId champion) {
    // The source is found by name: for a champion X it looks for MenuBuyChampion_X. Renaming
    // either enumerator breaks the match without a compile error, and the result becomes None.
    return EnumFrom<ESpendGoldCoinsSource>("MenuBuyChampion_" + EnumName(champion))
        .value_or(ESpendGoldCoinsSource::None);
}

void CAnalytics::HeroUpgrade(EChampionId champion) { SendData("HeroUpgrade", {{"HeroesId", EnumName(champion)}}); }
void CAnalytics::BuyBattlePass(int count) {
    SendData("BattlePassPurchasesCount", {{"Count", count}});
    SendData("BuyBattlePass", {});
}
void CAnalytics::LuckyWheelSpin(int bet) { SendData("LuckyWheelSpin", {{"Bet", ToText(bet)}}, false); }
void CAnalytics::ShowPopupOffer(std::string_view offer) {
    SendData("ShowPopupOffer", {{"Offer", std::string(offer)}}, false);
}
void CAnalytics::OpenOfferwall(EOfferwallSource source) { SendData("OpenOfferwall", {{"Source", EnumName(source)}}); }
void CAnalytics::ShowOfferwallPopup() { SendData("ShowOfferwallPopup", {}); }

void CAnalytics::SpendHolyWater(int count) { SendData("SpendHolyWater", {{"Count", count}}); }
// Level and chapter are read from the account at the moment of the call, so calling this before or
// after a level-up decides which level is reported.
void CAnalytics::SpendRealMoney(std::string_view storeId, ESpendMoneySource source) {
    SendData("SpendRealMoney", {{"StoreId", std::string(storeId)},
                                {"PlayerLevel", ToText(Account().playerLevel)},
                                {"PlayerChapter", EnumName(Account().playerProgress.MaxChapter)},
                                {"Source", EnumName(source)},
                                {"SourceStoreId", Format("{0}_{1}", source, storeId)}});
}
void CAnalytics::SpendGoldCoins(int amount, ESpendGoldCoinsSource source) {
    // A free purchase or a negative amount isn't spending and sends nothing.
    if (amount > 0)
        SendData("SpendGoldCoins",
                 {{"Amount", amount},
                  {"PlayerLevel", ToText(Account().playerLevel)},
                  {"PlayerChapter", EnumName(Account().playerProgress.MaxChapter)},
                  {"Source", EnumName(source)}},
                 false);
}

// --- Connection to the game server ----------------------------------------------------------------------------------

static void SendError(std::string_view event, std::string_view error) {
    // An empty text means that there was no error, so callers can pass their result on without
    // checking it.
    if (!error.empty())
        CAnalytics::SendData(event, {{"Error", std::string(error)}});
}
void CAnalytics::LogIpFetchError(std::string_view error) { SendError("IpFetchError", error); }
void CAnalytics::LogServerError(std::string_view error) { SendError("ServerError", error); }
void CAnalytics::ServerHitLatency(int milliseconds) {
    // Caps the value, so that one stalled hit can't distort an average: 350 stays 350, 45000
    // becomes 20000.
    SendData("ServerHitLatency", {{"Latency", std::min(milliseconds, 20000)}}, false);
}
