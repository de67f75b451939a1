/*
 * Plays a player's return to the main menu while several menus wait to open by themselves, and
 * checks that they take turns. The fixture opens the menu with a quiet account, gives the account
 * on the server a new level, a chapter, crates, finished quests and an offer, and then loads the
 * menu again. The test presses whatever is shown at intervals and appends a word to one string for
 * each appearance, so a single comparison proves both order and number.
 */
#include "app/CSceneManager.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUiServerWaitingScreen.h"
#include "data/ids/EChapterId.h"
#include "menus/map/CMapMenu.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "server/CAccount.h"
#include "server/CFaultScript.h"
#include "server/CLocalServer.h"
#include "tests/menus/MainMenuFixture.h"
#include "ui/screens/CMenuCumulativeMarker.h"
#include "ui/screens/CMenuMarkerController.h"
#include "ui/widgets/UICFullscreenBlend.h"

namespace {
// A player who returns from a run with everything that can appear by itself. The parameter is the response time of the
// server in seconds.
class Turns : public MainMenuFixture, public testing::WithParamInterface<int> {
protected:
    Turns() {
        SignIn();
        Change([](CAccount& own) {
            own.info.playerProgress = {EChapterId::Chapter4, EChapterId::Chapter4, 4};
            own.bonusPackTime = ServerNow() + 86400;
            own.info.avalibleSpecialOffers.clear();
        });
        Fetch();
        Open();
        // Unlike the change above, this one isn't fetched here. The menu that is loaded below has
        // to find it by itself.
        Change([](CAccount& own) {
            CTransportUserInfo& info = own.info;
            info.level++;
            info.playedGamesCount++;
            info.actualSoftCurrency += 500;
            info.scrap += 150; // for one crate
            info.playerProgress.maxUnlockedChapter = EChapterId::Chapter5;
            info.avalibleSpecialOffers = {{EProductId::StarterBonusPack, ServerNow() + 86400}};
            for (CTransportQuest& quest : info.quests->activeQuests)
                quest.progressPoints = quest.targetProgressPoints;
            CTransportReward crate;
            crate.guid = "unseen";
            crate.rewardVisualVisual = ERewardVisualId::ChurchCrate;
            crate.reward.softCurrency = 100;
            own.unseenRewards.push_back({crate, EServerCurrencyModificationSource::None, false});
        });
        CLocalServer::SetFaults({{.times = 1000, .fault = EFault::delay, .value = GetParam()}});
        CBaseGame::Instance()->SceneManager().LoadMainMenu({});
        // The old menu may still exist right after the request. Waiting only for a menu that isn't
        // null could end at once with the old one.
        world.WaitFor([] { return CMainMenu::IsNull(); });
        world.WaitFor([] { return !CMainMenu::IsNull(); });
    }
    ~Turns() override { CLocalServer::SetFaults({}); }

    bool IsShown(EMenuMain menu) { return Menu().MainMenuManager()->IsMenuActive(menu); }

    // Presses whatever is there, except for the last offer.
    void Press() {
        SkipCrate();
        if (IsShown(EMenuMain::NewUserLevel))
            Menu()
                .MainMenuManager()
                ->GetMenu(EMenuMain::NewUserLevel)
                ->GetTransform()
                .Find("SafeArea/Claim")
                ->Get<Button>()
                ->Press();
        else if (IsShown(EMenuMain::RateUs))
            Menu().MainMenuManager()->CloseMenu(EMenuMain::RateUs);
        else if (!Menu().MainMenuManager()->IsActive())
            world.Touch(MiddleOf(Menu().GetMenu<CMapMenu>()->ScrapCratePosition()));
    }
};
} // namespace

TEST_P(Turns, EverythingAppearsOnceInOrderAndCoversNothing) {
    std::string shown;
    const auto note = [&](std::string_view what, bool isShown, bool& wasShown) {
        // The exchange stands on the left so that it also runs when nothing is shown. Behind
        // isShown it would never store false again, and the second ChestOpening would be missed:
        // false, true, true, false, true has to give two words.
        if (!std::exchange(wasShown, isShown) && isShown) {
            shown += std::string(what) + " ";
            EXPECT_FALSE(Menu().IsShowingGains()) << what << " covers them";
        }
    };
    constexpr EMenuMain menus[] = {EMenuMain::NewUserLevel, EMenuMain::ChestOpening, EMenuMain::RateUs,
                                   EMenuMain::StarterPack};
    bool wasShown[std::size(menus)] = {}, wasUnlocked = false;
    const CMenuManagerPersistent& covers = CBaseGame::Instance()->PersistentMenuManager();
    const CanvasGroup& waiting = *covers.ServerWaitingScreen()->InChildren<CanvasGroup>(true);
    float darkness = 0;
    int frames = 0;
    world.WaitFor([&] {
        if (frames++ % 15 == 0)
            Press();
        for (size_t i = 0; i < std::size(menus); i++)
            note(EnumName(menus[i]), IsShown(menus[i]), wasShown[i]);
        // The new chapter isn't one of the menus above, so its turn is recognized by the account
        // having seen Chapter5.
        note("Chapter", Account().playerProgress.MaxSeenChapter == EChapterId::Chapter5, wasUnlocked);
        // Only a rising alpha counts. A waiting screen that is fading out may still overlap the
        // gains.
        const float before = std::exchange(darkness, waiting.Alpha());
        const bool getsDark = darkness > before || covers.FullscreenBlend()->IsRising();
        EXPECT_FALSE(getsDark && Menu().IsShowingGains());
        EXPECT_FALSE(covers.ServerWaitingScreen()->IsActive() && IsShown(EMenuMain::ChestOpening));
        // The notes are taken before this result, so the offer is still added to the string in the
        // call that ends the wait.
        return IsShown(EMenuMain::StarterPack);
    });
    EXPECT_EQ(shown, "NewUserLevel Chapter ChestOpening ChestOpening RateUs StarterPack ");
    EXPECT_GT(Menu().MarkerController()->GetStaticMarker(EMarkerStaticId::QuestsMainButton)->Value(), 0);
}

INSTANTIATE_TEST_SUITE_P(AfterSeconds, Turns, testing::Values(0, 1));
