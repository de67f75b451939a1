/*
 * Replaces the analytics service by a recorder that turns events into lines of text, then calls
 * the reporting functions of CAnalytics and compares the lines. The recorder writes into a list
 * owned by the fixture, and Taken empties that list, so a comparison covers just what was sent
 * since the previous one. The expected lines fix the event names, the order and type of the
 * values, and which events go to both services. Separate tests cover events that are sent once per
 * installation, level events that depend on the installer, and the mapping of products and
 * champions to spend sources.
 */
#include "account/CLocalUserInfo.h"
#include "data/ids/EChapterId.h"
#include "platform/device/Device.h"
#include "platform/services/Attribution.h"
#include "platform/text/Text.h"
#include "services/CAnalytics.h"
#include "tests/TestWorld.h"

namespace {
using Lines = std::vector<std::string>;

// Writes one line per event. Strings are quoted; + marks events that both services receive.
class RecordingAnalytics final : public Analytics {
public:
    explicit RecordingAnalytics(Lines& lines) : lines(lines) {}
    // Relies on the engine's copy of an event coming directly before the other one. The engine's
    // copy writes no line; it sets the flag that puts + before the next recorded name.
    void Event(AnalyticsSink sink, std::string_view name, const Values& values) override {
        if (sink == AnalyticsSink::Engine) {
            isMirrored = true;
            return;
        }
        // The exchange reads and clears the flag in one step, so a mark applies to one line and
        // doesn't leak into the next event.
        std::string line = (std::exchange(isMirrored, false) ? "+" : "") + std::string(name);
        // Index 0 of the variant is the int, written bare as in PlayerLevel=9. Text gets quotes,
        // as in PlayerLevel='7', so a value that changes its type fails the comparison even if it
        // looks the same to a reader.
        for (const auto& [key, value] : values)
            line += " " + key + "=" +
                    (value.index() == 0 ? ToText(std::get<int>(value)) : "'" + std::get<std::string>(value) + "'");
        lines.push_back(line);
    }
    // The colon tells properties apart from events, as in "profile_level: 5".
    void SetProperty(std::string_view name, std::string_view value) override {
        lines.push_back(std::string(name) + ": " + std::string(value));
    }
    void SetUser(std::string_view) override {}

private:
    // A reference, because the fixture must still read the lines after it has handed the recorder
    // over to the service registry.
    Lines& lines;
    bool isMirrored = false;
};

struct AnalyticsEvents : testing::Test {
    // Members are constructed before this body runs, so the world and the list both exist when the
    // recorder is installed.
    AnalyticsEvents() { Replace<Analytics>(std::make_unique<RecordingAnalytics>(lines)); }
    // The flag is static and outlives the fixture. Without the reset, FirstStart could influence
    // later tests in the same process.
    ~AnalyticsEvents() override { CAnalytics::IsAppFirstRun = false; }
    // Leaves an empty list behind, so callers needn't clear it between two comparisons.
    Lines Taken() { return std::exchange(lines, {}); }

    TestWorld world;
    Lines lines;
};
} // namespace

TEST_F(AnalyticsEvents, HaveTheRightNamesAndValues) {
    CLocalUserInfo account;
    // The spending events take the level and chapter from the account, not from their arguments.
    // These two values come back below as PlayerLevel='7' and PlayerChapter='Chapter3'.
    account.playerLevel = 7;
    account.playerProgress.MaxChapter = EChapterId::Chapter3;
    using A = CAnalytics;
    // Each entry pairs a call with all lines it may cause, in order. An empty list means that
    // nothing is sent, as for spending 0 gold coins, while MissionFail and BuyBattlePass send two
    // events each.
    const std::pair<std::function<void()>, Lines> cases[] = {
        {[] { A::StartLogin(ELoginService::GooglePlay); }, {"+StartLogin Type='GooglePlay'"}},
        {[] { A::StartupOfflineStatus(false); }, {"+StartupOfflineStatus IsOnline='False'"}},
        {[] { A::TutorialServiceLogin(true); }, {"TutorialServiceLogin IsNew='True'"}},
        {[] { A::ShowServerWaitingScreen(); }, {"ShowServerWaitingScreen"}},
        {[] { A::LogLowMemory(); }, {"+LogLowMemory"}},
        {[] { A::RateUsSuccess(ERateUsSuccessSource::TrayIconMainMenu); },
         {"+RateUsSuccess Source='TrayIconMainMenu'"}},
        {[] { A::ChurnActivate(9); }, {"+ChurnActivate PlayerLevel=9"}},
        {[] { A::TutorialChapterMove(ETutorialChapterStep::FingerDragSecond); },
         {"TutorialChapterMove Step='FingerDragSecond'"}},
        {[] { A::ArenaEventStart(EArenaEvent::SuddenDeath); }, {"+ArenaEventStart Event='SuddenDeath'"}},
        {[] { A::MissionFail(EChapterId::Chapter3, "R12", 4); },
         {"+MissionFail Chapter='Chapter3' Room='R12' Spawn='4'", "+MissionFailDetail Fail='Chapter3-R12-4'"}},
        {[] { A::FirstRunOfPlayer(3, EChapterId::Chapter1, false); },
         {"+FirstRunOfPlayer FirstRun='Game_3_Chapter1_False'"}},
        {[] {
             A::CoachBonusBought(ECoachRewardType::MaxHp, ECoachSource::Commercial, EChapterId::Chapter2,
                                 EArenaEvent::Standard, true);
         },
         {"+CoachBonusBought RewardType='MaxHp' CurrencySource='Commercial' ChapterId='Chapter2' ArenaEvent='Standard' "
          "IsHero='True'"}},
        {[] { A::SpendGoldCoins(0, ESpendGoldCoinsSource::InGameRevive); }, {}},
        {[] { A::SpendGoldCoins(30, ESpendGoldCoinsSource::InGameRevive); },
         {"SpendGoldCoins Amount=30 PlayerLevel='7' PlayerChapter='Chapter3' Source='InGameRevive'"}},
        {[] { A::SpendRealMoney("small_gold", ESpendMoneySource::Popup); },
         {"+SpendRealMoney StoreId='small_gold' PlayerLevel='7' PlayerChapter='Chapter3' Source='Popup' "
          "SourceStoreId='Popup_small_gold'"}},
        {[] { A::SpendHolyWater(12); }, {"+SpendHolyWater Count=12"}},
        {[] { A::HeroUpgrade(EChampionId::Champ7Robot); }, {"+HeroUpgrade HeroesId='Champ7Robot'"}},
        {[] { A::OpenChest(ECrateType::Vatican, "Shop"); }, {"+OpenChest Placement='Shop' Chest='Vatican'"}},
        {[] { A::BuyBattlePass(2); }, {"+BattlePassPurchasesCount Count=2", "+BuyBattlePass"}},
        {[] { A::LuckyWheelSpin(10); }, {"LuckyWheelSpin Bet='10'"}},
        {[] { A::ShowPopupOffer("StarterBonusPack"); }, {"ShowPopupOffer Offer='StarterBonusPack'"}},
        {[] { A::OpenOfferwall(EOfferwallSource::Shop); }, {"+OpenOfferwall Source='Shop'"}},
        {[] { A::ShowOfferwallPopup(); }, {"+ShowOfferwallPopup"}},
        {[] { A::SendAdReady(4); }, {"+AdReady ElapsedSeconds=4"}},
        {[] { A::SetActiveAdProcessing(true); }, {"+SetActiveAdProcessing State='True'"}},
        {[] { A::FinishRewardedVideo(EAdSources::ReviveMenu); }, {"+FinishRewardedVideo Placement='ReviveMenu'"}},
        {[] { A::FinishRewardedVideoTreasureJourney(3); }, {"+FinishRewardedVideoTreasureJourney InfoValue=3"}},
        {[] { A::AdClicked(EAdSources::CoachMenu, 0.25); }, {"+AdClicked AdSource='CoachMenu' Revenue='0.25'"}},
        {[] { A::AdsFailInfo("Ads.Closed", EAdSources::CoachMenu, ""); },
         {"+ErrorData FailInfo='Ads.Closed' VideoSource='CoachMenu' Error=''"}},
        {[] { A::RewardedAdRevenuePaid("unit", "net", 0.0012, "exact"); },
         {"AdRevenuePaid AdUnitIdentifier='unit' NetworkName='net' Revenue='0.0012' RevenuePrecision='exact'"}},
        {[] { A::RewardedAdRevenuePaid("unit", "net", {}, ""); },
         {"AdRevenuePaid AdUnitIdentifier='unit' NetworkName='net' Revenue='' RevenuePrecision=''"}},
    };
    // The lines are taken after each call, so an event that is sent too often fails in its own
    // case and not in the next one.
    for (const auto& [report, expected] : cases) {
        report();
        EXPECT_EQ(Taken(), expected);
    }
}

TEST_F(AnalyticsEvents, FirstStartEventsAreSentOncePerInstallation) {
    // Imitates one launch of the game. Clearing the flag forgets what a new process would forget,
    // so the silence after the second launch must come from something that is kept elsewhere.
    auto start = [] {
        CAnalytics::IsAppFirstRun = false;
        CAnalytics::FirstStart();
        CAnalytics::FirstStartTechnicalFlow(EFirstStartTechnicalFlow::Start);
        // The steps arrive out of order, and just two of the three may lead to a line.
        for (int step : {3, 2, 4})
            CAnalytics::FirstTimeGameProgress(static_cast<EFirstTimeGameProgress>(step));
        // Room 0 also completes step 36 of the technical flow. That step appears twice, once as
        // the joined text FirstRoomCompleted36 and once with its number and name as separate
        // values.
        CAnalytics::InGameTutorialRoomComplete(0);
    };
    start();
    EXPECT_EQ(Taken(),
              (Lines{"+FirstStart", "+NewInstallation installerName='com.android.vending'",
                     "+FirstStartTechnicalFlow Step='Start1'",
                     "+FirstStartTechnicalFlowBigQuery bq_StepId=1 bq_StepIdString='1' bq_StepName='Start'",
                     "+FirstTimeGameProgress Step='LoginServicePassed'", "+FirstTimeGameProgress Step='IntroStart'",
                     "+InGameTutorial Step='RoomComplete0'", "+FirstStartTechnicalFlow Step='FirstRoomCompleted36'",
                     "+FirstStartTechnicalFlowBigQuery bq_StepId=36 bq_StepIdString='36' "
                     "bq_StepName='FirstRoomCompleted'"}));
    start();
    EXPECT_EQ(Taken(), Lines{});
}

TEST_F(AnalyticsEvents, LevelEventsAreSentOnlyByStoreInstallations) {
    // Level 3 sends the general event alone; level 4 adds an event with the level in its name.
    CAnalytics::PlayerLevelUp(3);
    CAnalytics::PlayerLevelUp(4);
    EXPECT_EQ(Taken(), (Lines{"+LevelUp Level='3'", "+LevelUp Level='4'", "+F_PlayerLevel4"}));
    // Without an installer the level events stop, but the user property is still set.
    Device::Profile().installer = "";
    CAnalytics::PlayerLevelUp(5);
    CAnalytics::SetUserPropertyLevel(5);
    EXPECT_EQ(Taken(), Lines{"profile_level: 5"});
}

TEST(SpendSources, MatchProductsAndChampions) {
    using Source = ESpendGoldCoinsSource;
    // Products and champions without a spend source of their own give None, as the gold pack and
    // Champ2Artemis do here.
    EXPECT_EQ(CAnalytics::ShopProductToSpendSource(EProductId::NormalSilverPack),
              Source::MenuShopBuySilverCoins_normal);
    EXPECT_EQ(CAnalytics::ShopProductToSpendSource(EProductId::Energy25), Source::MenuShopBuyEnergy_normal);
    EXPECT_EQ(CAnalytics::ShopProductToSpendSource(EProductId::BigGoldPack), Source::None);
    EXPECT_EQ(CAnalytics::ChampToSpendSource(EChampionId::Champ15GoldenMan), Source::MenuBuyChampion_Champ15GoldenMan);
    EXPECT_EQ(CAnalytics::ChampToSpendSource(EChampionId::Champ2Artemis), Source::None);
}
