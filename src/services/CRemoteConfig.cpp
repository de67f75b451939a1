/*
 * Supplies the built-in table of remote values and answers two questions from them. Init turns
 * each row into a default through AddKey and then hands over to the base class. Both getters rely
 * on the rows being registered, so Init must come first.
 */
#include "services/CRemoteConfig.h"
#include "engine/CPlatform.h"

namespace {
// One remote value: the id that the code uses, the key that the service knows, and the text that
// applies until a fetched value replaces it.
struct KeyRow {
    ERemoteConfigKeys id;
    const char* key;
    const char* standard;
};
// Defaults are written as text and converted by CRemoteConfigValue::Init: "70" gives IntValue 70
// and FloatValue 0.7, "false" gives BoolValue false. Keys must be unique, since a fetched key is
// matched to one id only. A new id needs a row here, or CCloudServices::Value fails its Require.
constexpr KeyRow rows[] = {
    {ERemoteConfigKeys::EnemyHealth, "game_enemy_health", "100"},
    {ERemoteConfigKeys::EnemyAttack, "game_enemy_attack", "100"},
    {ERemoteConfigKeys::ComingSoonText, "coming_soon_text", "Don't worry, we're currently working on more content."},
    {ERemoteConfigKeys::AdvertMinimalSecondsBetweenAds, "advert_minimal_seconds_between_ads", "360"},
    {ERemoteConfigKeys::AdvertMinimalPlayerLevel, "advert_minimal_player_level", "1000"},
    {ERemoteConfigKeys::AdvertInterstitialTrigger, "advert_interstitial_trigger", "0"},
    {ERemoteConfigKeys::GameDifficulty, "game_difficulty", ""},
    {ERemoteConfigKeys::PredicitonChurnAndroid, "prediction_churn_android", "false"},
    {ERemoteConfigKeys::PredicitonChurnIOS, "prediction_churn_ios", "false"},
    {ERemoteConfigKeys::SmartPurChanceToRewardDoublecoins, "pur_chance_to_reward_doublecoins", "100"},
    {ERemoteConfigKeys::SmartPurChanceToRewardRevive, "pur_chance_to_reward_revive", "70"},
    {ERemoteConfigKeys::SmartPurChanceToRewardCoach, "pur_chance_to_reward_coach", "100"},
    {ERemoteConfigKeys::SmartPurChanceToRewardReshuffle, "pur_chance_to_reward_reshuffle", "60"},
    {ERemoteConfigKeys::SmartNonpurChanceToRewardDoublecoins, "nonpur_chance_to_reward_doublecoins", "100"},
    {ERemoteConfigKeys::SmartNonpurChanceToRewardRevive, "nonpur_chance_to_reward_revive", "70"},
    {ERemoteConfigKeys::SmartNonpurChanceToRewardCoach, "nonpur_chance_to_reward_coach", "100"},
    {ERemoteConfigKeys::SmartNonpurChanceToRewardReshuffle, "nonpur_chance_to_reward_reshuffle", "60"},
    {ERemoteConfigKeys::ChanceToRewardOpenCrate, "chance_to_reward_opencrate", "80"},
    {ERemoteConfigKeys::GameAbtestMenubackground, "game_abtest_menubackground", "1"},
    {ERemoteConfigKeys::GameAbtestShoporder, "game_abtest_shoporder", "H,C,W"},
    {ERemoteConfigKeys::BattlePassPrice, "battlepass_price", "1"},
    {ERemoteConfigKeys::AirDropChapter, "air_drop_chapter", "3"},
    {ERemoteConfigKeys::AbtestHardCurrencyBonus, "abtest_hardcurrencybonus", "1"},
    {ERemoteConfigKeys::AbtestTreasureJourney, "abtest_treasurejourney", "2"},
    {ERemoteConfigKeys::AbtestUpgradeItemsAdsTime, "abtest_upgradeitemsads_time", "6,300"},
    {ERemoteConfigKeys::StartIntro, "abtest_introstart", "1"},
    {ERemoteConfigKeys::IsPredictedAndroidSpender, "prediction_spend_android", "0"},
    {ERemoteConfigKeys::IsPredictedIosSpender, "prediction_spend_ios", "0"},
    {ERemoteConfigKeys::AdvertOfferwallDuration, "advert_offerwall_duration_days", "0"},
    {ERemoteConfigKeys::AdvertOfferwallMultiplierFrontend, "advert_offerwall_multiplier_frontend", "0"},
    {ERemoteConfigKeys::AdvertOfferwallStartDate, "advert_offerwall_startdate_timestamp", "0"},
    {ERemoteConfigKeys::AdvertOfferwallAfterGames, "advert_offerwall_aftergames", "12"},
    {ERemoteConfigKeys::AdvertOfferwallStartLevel, "advert_offerwall_start_level", "7"},
    {ERemoteConfigKeys::AdvertOfferwallEvents, "advert_offerwall_events", "[]"},
    {ERemoteConfigKeys::AbtestEndScreenDoubleButtons, "abtest_endscreen_doublebuttons", "2"},
};
} // namespace

Task<> CRemoteConfig::Init() {
    // This is a plain function, not a coroutine: the rows are added before it returns, even if
    // nobody awaits the task. The flag covers only the rows; the base class's Init runs on each
    // call.
    if (!std::exchange(isInited, true))
        for (const KeyRow& row : rows)
            AddKey(row.id, row.key, row.standard);
    return CRemoteConfigBase::Init();
}

bool CRemoteConfig::IsPredictedSpender() const {
    // True only for the number 1; the default "0" means no.
    return GetValue(CPlatform::IsAndroidPlatform ? ERemoteConfigKeys::IsPredictedAndroidSpender
                                                 : ERemoteConfigKeys::IsPredictedIosSpender)
        ->BoolValue;
}

EProductId CRemoteConfig::GetBattlePassProductId() const {
    // The default "1" leads to BattlePassPremium, every other number, such as 2, to
    // BattlePassPremium_2.
    return GetValue(ERemoteConfigKeys::BattlePassPrice)->IntValue == 1 ? EProductId::BattlePassPremium
                                                                       : EProductId::BattlePassPremium_2;
}
