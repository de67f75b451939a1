#include "account/LinkAccount.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/CLocalBattleHost.h"
#include "engine/CPlayerPrefsX.h"
#include "net/client/CServerHits.h"
#include "net/client/IAuthorizationService.h"
#include "net/hits/CHitConnectRequest.h"
#include "platform/services/PlayerToken.h"
#include "services/CPurchasing.h"
#include "tests/TestWorld.h"

namespace {
class CLogin final : public IAuthorizationService {
public:
    explicit CLogin(bool isKnown) : isKnown(isKnown) {}
    ELoginService Type() const override { return ELoginService::GooglePlay; }
    bool IsValid() const override { return true; }
    bool IsAuthenticated() const override { return true; }
    std::string UserId() const override { return "vale"; }
    std::string NickName() const override { return "Vale"; }
    void Login(std::function<void()> onInit, std::function<void()>) override { onInit(); }
    void Logout() override {}
    void CustomUpdate() override {}
    std::optional<std::string> ServiceToken() const override {
        return isKnown ? PlayerToken{"vale", "Vale"}.Sign() : "forged";
    }

private:
    bool isKnown;
};

struct CQuietHost : CLocalBattleHost {
    void LoadConnectingScreen() override {}
};
} // namespace

TEST(LinkAccount, KeepsAllUntilTheServerAgreesAndWhatWasPaidForEver) {
    TestWorld world;
    SetBattleHost(std::make_unique<CQuietHost>());
    CServerHits& hits = CBaseGame::Instance()->ServerHits();
    bool isSignedIn = false;
    hits.Init(false);
    hits.StartRoutine(hits.InitServerIp(
        [&](EErrorState) { hits.ConnectHit([&](const CHitConnectResponse&) { isSignedIn = true; }, nullptr); }));
    world.WaitFor([&] { return isSignedIn; });
    CPlayerPrefsX::SetInt("old", 1);
    CPurchasing::AddRunningPurchase({"receipt", "vandrel.tiny_gold_pack"});

    for (bool isKnown : {false, true}) {
        std::string told;
        LinkAccount(std::make_unique<CLogin>(isKnown), [&](bool isLinked, bool isNew) {
            told = std::string(isLinked ? "linked" : "as before") + (isNew ? ", new" : "");
        });
        world.WaitFor([&] { return !told.empty(); });
        EXPECT_EQ(told, isKnown ? "linked, new" : "as before");
        EXPECT_EQ(CPlayerPrefsX::HasKey("old"), !isKnown);
        EXPECT_EQ(CPlayerPrefsX::GetBool("useAuthService"), isKnown);
        EXPECT_EQ(hits.IsConnected(), !isKnown) << "then the game connects anew";
        EXPECT_TRUE(CPurchasing::HaveSomePurchasesToProcess());
    }
}
