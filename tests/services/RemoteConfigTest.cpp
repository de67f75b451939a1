/*
 * Checks how fetched texts replace the default values of the remote config. Values exist only
 * after Init; a fetch then reads a local file and changes the keys it knows, while the others keep
 * their defaults.
 */
#include "platform/storage/Files.h"
#include "services/CRemoteConfig.h"
#include "tests/TestWorld.h"

TEST(RemoteConfig, ReplacesDefaultsByFetchedValues) {
    TestWorld world;
    CRemoteConfig config;
    EXPECT_FALSE(config.GetValue(ERemoteConfigKeys::EnemyAttack));
    Task<> ready = config.Init();
    auto value = [&](ERemoteConfigKeys key) { return *config.GetValue(key); };
    EXPECT_EQ(value(ERemoteConfigKeys::EnemyAttack).FloatValue, 1);
    EXPECT_EQ(value(ERemoteConfigKeys::PredicitonChurnAndroid).StringValue, "0");
    EXPECT_EQ(value(ERemoteConfigKeys::AbtestUpgradeItemsAdsTime).IntValue, 0);
    // A key without a default stays empty even after Init.
    EXPECT_FALSE(config.GetValue(ERemoteConfigKeys::CommingSoon));
    world.Run(0.2f);
    Files::Write(world.DataFolder() + "/remote-values.json",
                 AsBytes(R"({ "game_enemy_attack": "150", "prediction_churn_android": "true", "no_such_key": "1" })"));
    Task<> fetch = config.TryFetch();
    world.Run(0.5f);
    ASSERT_TRUE(fetch.IsDone());
    // The text is a percentage, so "150" becomes the factor 1.5.
    EXPECT_EQ(value(ERemoteConfigKeys::EnemyAttack).FloatValue, 1.5f);
    EXPECT_TRUE(value(ERemoteConfigKeys::PredicitonChurnAndroid).BoolValue);
    EXPECT_EQ(value(ERemoteConfigKeys::EnemyHealth).IntValue, 100);
    // Tells fetched values from defaults: EnemyAttack was in the file, EnemyHealth wasn't.
    EXPECT_TRUE(config.GetTuned(ERemoteConfigKeys::EnemyAttack));
    EXPECT_FALSE(config.GetTuned(ERemoteConfigKeys::EnemyHealth));
}

// A typing mistake in the remote config must not affect the players.
TEST(RemoteConfig, KeepsTheOldNumberIfTheNewTextIsInvalid) {
    // A fraction, no text, a word, and a number beyond 32 bits.
    for (const char* typed : {"1.5", "", "much", "99999999999"}) {
        TestWorld world;
        CRemoteConfig config;
        config.Init();
        Files::Write(world.DataFolder() + "/remote-values.json",
                     AsBytes(R"({ "game_enemy_health": ")" + std::string(typed) + R"(" })"));
        Task<> fetch = config.TryFetch();
        world.WaitFor([&] { return fetch.IsDone(); });
        // The default of 100 percent remains as the factor 1, while the text shows what was really
        // fetched.
        EXPECT_EQ(config.GetValue(ERemoteConfigKeys::EnemyHealth)->FloatValue, 1) << typed;
        EXPECT_EQ(config.GetValue(ERemoteConfigKeys::EnemyHealth)->StringValue, typed);
    }
}
