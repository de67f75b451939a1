/*
 * Checks that the churn prediction asks the server when the remote config allows it, and doesn't
 * ask again once it has an answer. SetAllowed writes the permission into the local config file and
 * fetches it; the test signs in before that, since the question needs a connection.
 */
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "net/client/CServerHits.h"
#include "platform/services/RemoteValues.h"
#include "platform/storage/Files.h"
#include "services/CChurnPrediction.h"
#include "services/CCloudServices.h"
#include "services/CRemoteConfig.h"
#include "tests/TestWorld.h"

static void SetAllowed(TestWorld& world, bool isAllowed) {
    Replace(RemoteValues::MakeLocal()); // otherwise the last fetch is too recent
    Files::Write(world.DataFolder() + "/remote-values.json",
                 AsBytes(isAllowed ? R"({ "prediction_churn_android": "true" })"
                                   : R"({ "prediction_churn_android": "false" })"));
    CCloudServices::Value(ERemoteConfigKeys::PredicitonChurnAndroid);
    Task<> fetch = CCloudServices::remoteConfig().TryFetch();
    // The fetch is a task that needs frames to finish, so the value can't be compared directly
    // after TryFetch.
    world.WaitFor([&] { return fetch.IsDone(); });
    // A failed ASSERT leaves this function only; the calling test goes on.
    ASSERT_EQ(CCloudServices::Value(ERemoteConfigKeys::PredicitonChurnAndroid).BoolValue, isAllowed);
}

TEST(ChurnPrediction, AsksTheServerOnceIfTheRemoteConfigAllowsIt) {
    TestWorld world;
    CServerHits& hits = CBaseGame::Instance()->ServerHits();
    CChurnPrediction churn;
    Account().churnPredictionState = EChurnPredictionState::NotUsed;
    churn.ChurnPredictionCheck(); // not allowed, and there is no connection yet

    bool isSignedIn = false;
    hits.Init(false);
    // The connection is made in the callback of the address lookup, because it needs the address.
    hits.StartRoutine(hits.InitServerIp(
        [&](EErrorState) { hits.ConnectHit([&](const CHitConnectResponse&) { isSignedIn = true; }, nullptr); }));
    world.WaitFor([&] { return isSignedIn; });

    SetAllowed(world, true);
    churn.ChurnPredictionCheck();
    EXPECT_FALSE(churn.IsChurnGame()) << "no response yet";
    world.WaitFor([&] { return churn.IsChurnGame(); });
    churn.ChurnPredictionCheck();
    // A repeated question would be waiting or in progress at this moment, as no frame has run
    // since the check.
    EXPECT_EQ(hits.HitsInQueue() + hits.ProcessingHits(), 0);
    SetAllowed(world, false); // these values are kept after the test
}
