// Opens menus in a run, and touches their buttons. The test controls the account and the ads.
#pragma once
#include "app/CBaseGame.h"
#include "app/CTimeHandler.h"
#include "net/hits/CEndBattleRequest.h"
#include "platform/scene/App.h"
#include "platform/ui/Text.h"
#include "run/CSaveGameHandler.h"
#include "services/EAdSources.h"
#include "tests/battle/FirstRunFixture.h"
#include "tests/content/start/CLocalBattleHost.h"

// Keeps the account in plain fields that a test may set, and stores the ad callbacks so that an ad
// ends only when the test calls one. The callbacks of EndBattle are dropped, so the server never
// answers.
class CScriptedBattleHost : public CLocalBattleHost {
public:
    int LevelsInChapter() const override { return levelsInChapter; }
    int Gold() const override { return gold; }
    // Nothing is checked or clamped: -30 turns 40 into 10, and paying twice would show up as -20.
    void AddGold(int amount, ECurrencyModificationSource) override { gold += amount; }
    void TryPlayRewarded(EAdSources, std::function<void()> watched, std::function<void()> failed) override {
        // A new ad replaces the callbacks of the one before.
        onWatched = std::move(watched);
        onFailed = std::move(failed);
    }
    void TryPlayInterstitial(EAdSources source, std::function<void()> then) override {
        // Going to the next room continues at once. Other interstitials wait in answers until the
        // test calls them.
        if (source == EAdSources::GoNextRoom || source == EAdSources::GoNextRoomAfterBoss)
            return then();
        answers.push_back(std::move(then));
    }
    void EndBattle(const CEndBattleRequest& request, std::function<void(const CEndBattleResponse&)>,
                   std::function<void(EErrorState)>) override {
        requests.push_back(request.source);
        last = request;
    }

    void ShowTooltip(std::string_view text) override { message = text; }

    int gold = 40, levelsInChapter = 0;
    std::string message;
    std::function<void()> onWatched, onFailed;
    std::vector<std::function<void()>> answers;
    std::vector<std::string> requests;
    CEndBattleRequest last;
};

class RunMenusFixture : public FirstRunFixture {
protected:
    void SetUp() override {
        // The host must be in place before Begin opens a scene that may use it.
        SetHost(std::make_unique<CScriptedBattleHost>());
        Begin();
    }
    ~RunMenusFixture() override { SetBattleHost(nullptr); }

    void SetHost(std::unique_ptr<CScriptedBattleHost> own) {
        // Taken before the move, which leaves own empty.
        host = own.get();
        SetBattleHost(std::move(own));
    }
    // Also serves as a restart, because the save is not deleted here. game and menus are fetched
    // anew, so a menu reference from before this call belongs to the earlier scene.
    void Begin(std::string_view scene = "churchyard") {
        Open(scene);
        game = &Game();
        menus = game->MenuManager();
        world.Run(0.2f);
    }
    void StartNewRun(std::string_view scene = "churchyard") { // discards the saved run
        CSaveGameHandler::DeleteSave(CSaveGameHandler::runName);
        Begin(scene);
    }
    using FirstRunFixture::Open;
    CMenuBase& Open(EMenuIngame menu) {
        menus->OpenMenu(menu);
        world.Run(0.5f);
        // ASSERT can't be used in a function that returns a value, so the test goes on after a
        // failure.
        EXPECT_TRUE(IsOpen(menu));
        return *menus->GetMenu(menu);
    }
    Transform* Part(EMenuIngame menu, std::string_view path) const {
        return menus->GetMenu(menu)->GetTransform().Find(path);
    }
    // Touches the element with this path.
    void Tap(EMenuIngame menu, std::string_view path) {
        Transform* element = Part(menu, path);
        // A failure ends only Tap; the calling test continues.
        ASSERT_TRUE(element) << path;
        Tap(*element);
    }
    // Touches a position on the screen, so a menu that covers the element there gets the touch
    // instead.
    void Tap(Transform& element) { world.Touch(MiddleOf(element)); }
    std::string TextOf(EMenuIngame menu, std::string_view path) const {
        return Part(menu, path)->Get<Text>()->GetText();
    }
    static bool IsStopped() { return CBaseGame::Instance()->TimeHandler().IsBlocked(); }
    // Whether the run is saved when the app is suspended.
    static bool IsSavedOnSuspend() {
        SuspendApp();
        return HasSave();
    }
    // The end of the run as saved for the server; empty while the hero is alive.
    static std::optional<CEndBattleRequest> SavedEnd() {
        // There must be a save, as the loaded result is used without a check.
        return CSaveGameHandler::Load<CPlayerInfo>(CSaveGameHandler::runName)->End();
    }

    CScriptedBattleHost* host = nullptr;
    CGameController* game = nullptr;
    CMenuManagerIngame* menus = nullptr;
};
