/*
 * Opens crates in the running main menu and checks what the player gets and what he sees. A crate
 * goes through Give() into the queue of reward animations, which shows the opening, then the
 * summary, and calls back once the crate is confirmed; Watch() taps through both until the queue
 * is empty. Other tests put crates into the server's record instead and restart the menu with
 * Start(), so that the game finds them itself. Many checks run frame by frame, because jumps,
 * flashes and stray taps last for a moment only. The rest covers what meets a crate: covers,
 * errors, tutorials, battles, ads and the rating question.
 */
#include "app/bundles/CBundleManager.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUiServerWaitingScreen.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/CConfigStaticRewards.h"
#include "data/CResources.h"
#include "data/CSubtractiveRandom.h"
#include "data/ids/EBundleId.h"
#include "data/ids/EItemId.h"
#include "data/ids/EQuestId.h"
#include "data/records/CConfigItemBase.h"
#include "menus/crates/CChestOpenMenu.h"
#include "menus/crates/CCrateInfoBubble.h"
#include "menus/crates/CCrateOpeningController.h"
#include "menus/crates/CCrateRecapitulationMenu.h"
#include "menus/guidance/CGoToController.h"
#include "menus/map/CBattleStarter.h"
#include "menus/map/CMapMenu.h"
#include "menus/models/CMenuCamera.h"
#include "platform/device/SimulatedInput.h"
#include "platform/render/Camera.h"
#include "platform/render/Figure.h"
#include "platform/scene/Scenes.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/PointerTracker.h"
#include "platform/ui/RectTransform.h"
#include "server/CAccount.h"
#include "server/Rewards.h"
#include "tests/content/start/CLocalBattleHost.h"
#include "tests/menus/MainMenuFixture.h"
#include "ui/widgets/CClickBlocker.h"
#include "ui/widgets/CDropChanceBar.h"
#include "ui/widgets/UICFullscreenBlend.h"
#include <set>

namespace {
using Queue = CRewardAnimationQueue;

// Opens the menu for each test and reaches the two pages of a crate: Show() for the opening and
// Summary() for what follows it.
class Crates : public MainMenuFixture {
protected:
    Crates() { Open(); }

    CChestOpenMenu& Show() {
        return static_cast<CChestOpenMenu&>(*Menu().MainMenuManager()->GetMenu(EMenuMain::ChestOpening));
    }
    // The stage is a root object of a scene and no child of the menu, hence the search by name. It
    // is null until that scene is loaded, so early callers have to wait for it.
    static Transform* Stage() {
        for (const Scene* scene : Scenes::Loaded())
            for (SceneObject* root : scene->Roots())
                if (root->Name() == "Opening")
                    return &root->GetTransform();
        return nullptr;
    }
    CCrateRecapitulationMenu& Summary() {
        return static_cast<CCrateRecapitulationMenu&>(
            *Menu().MainMenuManager()->GetMenu(EMenuMain::CrateRecapitulation));
    }
    int PartsOf(EItemId id) {
        // The account has no entry for an item the player doesn't own, which counts as 0 parts.
        const auto* own = account.items[id];
        return own ? own->Parts : 0;
    }
    // Sets a look just where the crate has none, so a test can choose its own. The callback counts
    // confirmations, which shows both a lost one and a doubled one.
    void Give(CTransportReward crate) {
        if (crate.rewardVisualVisual == ERewardVisualId::None)
            crate.rewardVisualVisual = ERewardVisualId::ChurchCrate;
        Menu().RewardAnimationQueue()->Add<Queue::CChestRewardAnimation>(crate, ECurrencyModificationSource::None,
                                                                         [this] { confirmed++; });
    }
    void Give(std::vector<CTransportRewardItem> items, int gold, int silver) {
        CTransportReward crate;
        crate.reward.rewards = std::move(items);
        crate.reward.hardCurrency = gold;
        crate.reward.softCurrency = silver;
        // Put into each of these crates so that a test of the gold notices if it were credited.
        crate.reward.goldenSafeCurrency = 7;
        Give(crate);
    }
    void PrepareRating() {
        account.rateUs.SetReady(true);
        // Puts the last question 3 * 24 * 60 * 60 = 259200 seconds back. Together with the other
        // settings this must be enough for the question, which the assertion below confirms before
        // a test relies on it.
        account.rateUs.LastShowedTime = ServerNow() - 3 * 24 * 60 * 60;
        account.tutorialState = ETutorialState::MenuPerkPhaseCompleted;
        account.totalGamesPlayed++;
        ASSERT_TRUE(Menu().IsRateUsReady());
    }
    // Taps until everything was shown. beforeTap gets the number of earlier taps in the opening.
    void Watch(const std::function<void(int)>& beforeTap = [](int) {}) {
        // Counts taps in the opening alone; those that close the summary don't count, so a step in
        // a test means the same with any contents.
        int taps = 0;
        // Taps four times per second of the world's time and gives up after 60 seconds, so a stuck
        // queue fails the test instead of hanging it. The summary is asked first and takes the tap
        // even if the opening beneath still counts as opened.
        for (float time = 0; Menu().RewardAnimationQueue()->IsRunning(); time += 0.25f) {
            ASSERT_LT(time, 60);
            world.Run(0.25f);
            if (Summary().MenuState() == EMenuState::Opened)
                Summary().Get<Button>()->Press();
            else if (Show().MenuState() == EMenuState::Opened) {
                // Called before the press, so the callback sees the screen as the player saw it,
                // and the first tap has number 0.
                beforeTap(taps++);
                Show().Get<Button>()->Press();
            }
        }
    }

    // Closes the game, whatever it shows, and starts it again.
    void Start() {
        // The empty scene removes the menu together with whatever it was showing. The function
        // returns a tenth of a second after the menu was loaded, so callers wait themselves for a
        // crate or for the server.
        Scenes::Load("_Blank");
        world.Run(0.1f);
        Fetch();
        Scenes::Load("_MainMenu");
        world.Run(0.1f);
    }

    // Tests that give several crates set it back to 0 before each.
    int confirmed = 0;
};
} // namespace

TEST_F(Crates, AreCreditedOnceWhateverInterruptsThem) {
    // The numbers are silver, added parts and compensated parts: {90, 2, 5} adds 2 parts and pays
    // 90 silver for 5 others.
    const std::vector<CTransportRewardItem> items = {{EItemId::Weapon_Mp5, {0, 3, 0}},
                                                     {EItemId::Weapon_Stg44, {90, 2, 5}}};
    struct {
        const char* what;
        std::vector<CTransportRewardItem> items;
        int gold, silver;
    } const contents[] = {{"coins and items", items, 5, 100}, {"items", items, 0, 0}, {"nothing", {}, 0, 0}};
    struct {
        const char* what;
        std::function<void()> happens;
    } const interruptions[] = {{"nothing", [] {}},
                               {"skip", [&] { Show().GetTransform().Find("SafeArea/Skip")->Get<Button>()->Press(); }},
                               {"all menus closed", [&] { Menu().MainMenuManager()->CloseAllMenus(); }}};
    // Tries each content with each interruption at three moments, 27 crates in all. If the opening
    // needs fewer taps than the step, the interruption doesn't happen and the crate simply runs
    // through.
    for (const auto& content : contents)
        for (const auto& interruption : interruptions)
            for (int step : {0, 8, 14}) {
                SCOPED_TRACE(testing::Message() << content.what << ", " << interruption.what << " at " << step);
                const int mp5 = PartsOf(EItemId::Weapon_Mp5), stg = PartsOf(EItemId::Weapon_Stg44);
                const int gold = account.Gold(), silver = account.Silver();
                confirmed = 0;
                Give(content.items, content.gold, content.silver);
                // The interruption comes right before a tap, and Watch() still presses the button
                // afterwards, so a tap on a page that is just closing is covered too.
                Watch([&](int tap) {
                    if (tap == step)
                        interruption.happens();
                });
                const bool hasItems = !content.items.empty();
                EXPECT_EQ(PartsOf(EItemId::Weapon_Mp5), mp5 + (hasItems ? 3 : 0));
                EXPECT_EQ(PartsOf(EItemId::Weapon_Stg44), stg + (hasItems ? 2 : 0));
                EXPECT_EQ(account.Gold(), gold + content.gold); // the golden safe is for premium players
                // Coins and items give 100 + 90 = 190 silver, items alone the 90 for compensated
                // parts.
                EXPECT_EQ(account.Silver(), silver + content.silver + (hasItems ? 90 : 0));
                EXPECT_EQ(confirmed, 1);
                // However it ended, the menu must be usable again: no blocker left, and both
                // canvases that the opening covers switched on.
                EXPECT_FALSE(Menu().ClickBlocker()->Active());
                EXPECT_TRUE(Pages().Get<Canvas>()->IsEnabled() && StatusBar().Get<Canvas>()->IsEnabled());
                world.Run(1);
            }
}

TEST_F(Crates, SummaryDoesntRepeatThePreviousCrate) {
    int rows = 0;
    // Counts the rows when the summary has finished opening, since after Watch() it is closed
    // again.
    Summary().AddOnMenuOpenEnd(Bind(
        &Summary(), [&](CMenuBase& page) { rows = page.GetTransform().Find("SafeArea/Room/Rows")->ChildCount(); }));
    Give({{EItemId::Weapon_Mp5, {0, 3, 0}}, {EItemId::Weapon_Stg44, {0, 2, 0}}}, 0, 100);
    Watch();
    EXPECT_EQ(rows, 2);
    // One item must give one row; rows left from the first crate would make it more.
    Give({{EItemId::Weapon_Mp5, {0, 3, 0}}}, 0, 0);
    Watch();
    EXPECT_EQ(rows, 1);
}

TEST_F(Crates, DissolveBeforeTheSummaryCoversThem) {
    // Both start with the wrong value, so the test also fails if the summary doesn't open at all.
    bool isDissolved = false;
    float counter = 1;
    Summary().AddOnMenuOpenEnd(Bind(&Summary(), [&](CMenuBase&) {
        isDissolved = Stage()->Find("Crate")->InChildren<Renderer>()->GetMaterial()->HasKeyword("_DISSOLVE_ON");
        counter = Show().GetTransform().Find("SafeArea/Left")->Get<CanvasGroup>()->Alpha();
    }));
    Give({}, 5, 0);
    Watch();
    EXPECT_TRUE(isDissolved);
    EXPECT_EQ(counter, 0);
}

TEST_F(Crates, ShowTheNameOfEachItem) {
    Give({{EItemId::Weapon_Mp5, {0, 3, 0}}, {EItemId::Weapon_Stg44, {90, 2, 5}}}, 5, 0);
    std::set<std::string> read, names;
    for (EItemId id : {EItemId::Weapon_Mp5, EItemId::Weapon_Stg44})
        names.insert(CResources::GetItemConfig<CConfigItemBase>(id)->DisplayName());
    // Reads the name just while the panel and its text are both visible, hence the smaller of the
    // two opacities. A hidden panel may still hold another text. Equal sets then mean that both
    // names could be read and no other one.
    Watch([&](int) {
        const Transform& panel = *Show().GetTransform().Find("SafeArea/Panel");
        if (std::min(panel.Get<CanvasGroup>()->Alpha(), panel.Find("Specs")->Get<CanvasGroup>()->Alpha()) > 0)
            read.insert(TextOf(Show(), "SafeArea/Panel/Specs/Plate/Name"));
    });
    EXPECT_EQ(read, names);
}

TEST_F(Crates, ShowTheNumberOfPartsThatBecameSilver) {
    CTransportReward crate;
    // No part is added: 5 became 90 silver here, and 4 of the bonus item became 60. The labels
    // have to show the 5 and the 4, not the 0 added.
    crate.reward.rewards = {{EItemId::Weapon_Stg44, {90, 0, 5}}};
    crate.reward.bonusItem = {EItemId::Weapon_Mp5, {60, 0, 4}};
    std::string more;
    Summary().AddOnMenuOpenEnd(
        Bind(&Summary(), [&](CMenuBase& page) { more = TextOf(page, "SafeArea/More/LongCell/Amount"); }));
    std::string found;
    Give(crate);
    // Overwritten before each tap, so the value from the last tap in the opening remains.
    Watch([&](int) { found = TextOf(Show(), "SafeArea/Panel/Parts"); });
    EXPECT_EQ(found, "5x");
    EXPECT_EQ(more, "4x");
}

TEST_F(Crates, AnimateWithoutJumps) {
    for (ERewardVisualId visual : {ERewardVisualId::ChurchCrate, ERewardVisualId::AngelCrate}) {
        SCOPED_TRACE(EnumName(visual));
        CTransportReward given;
        given.rewardVisualVisual = visual;
        given.reward.hardCurrency = 5;
        given.reward.softCurrency = 100;
        Give(given);
        world.WaitFor([&] { return Show().MenuState() == EMenuState::Opened; });
        Transform* stage = Stage();
        ASSERT_TRUE(stage);
        world.Run(0.9f); // until it has fallen
        const Transform &crate = *stage->Find("Crate"), &item = *stage->Find("Item");
        float height = crate.LocalPosition().y;
        Quat turn = item.LocalRotation();
        // Four seconds at 60 frames each, with the tap after three.
        for (int i = 0; i < 240; i++) {
            if (i == 180)
                Show().Get<Button>()->Press(); // the next item
            world.Step();
            // std::exchange stores the present height and returns the one before, so each frame is
            // compared with its predecessor.
            EXPECT_NEAR(crate.LocalPosition().y, std::exchange(height, crate.LocalPosition().y), 0.2f) << i;
            const Quat before = std::exchange(turn, item.LocalRotation());
            // An item shrunk to 0.3 or less may turn as it likes. The stored turn is updated all
            // the same, so the first frame checked again is compared with the one right before it.
            if (item.LocalScale().x > 0.3f) {
                EXPECT_LT(Angle(before * Vec3{0, 0, 1}, turn * Vec3{0, 0, 1}), 25) << i;
            }
        }
        // Empties the queue, or the next crate would wait behind this one.
        Watch();
    }
}

TEST_F(Crates, KeepLongGunsOnTheScreenWhileTheyTurn) {
    Give({{EItemId::Weapon_M24Sniper, {0, 4, 0}}}, 0, 0);
    const Figure* gun = nullptr;
    // Waits for the stage and for the model on it, which may come later; the condition also stores
    // the gun for the checks below.
    world.WaitFor([&] { return Stage() && (gun = Stage()->Find("Item")->InChildren<Figure>()); });
    const Camera& camera = *Stage()->Get<CCrateOpeningController>()->Cam()->Get<Camera>();
    const Bounds& bounds = gun->GetMesh()->bounds;
    for (int i = 0; i < 80; i++) { // longer than one turn
        world.Run(0.1f);
        // Looks at both ends of the gun's length. 0.5 with a tolerance of 0.5 is the range from 0
        // to 1, the full width of the screen.
        for (float end : {bounds.low.z, bounds.high.z})
            EXPECT_NEAR(camera.ToViewport(gun->GetTransform().ToWorld().Point({0, 0, end})).x, 0.5f, 0.5f) << i;
    }
}

TEST_F(Crates, ShowNoPanelIfTheFallIsSkipped) {
    Give({}, 5, 0);
    world.WaitFor([&] { return Show().MenuState() == EMenuState::Opened; });
    // Early enough to be in the fall, which the test for jumps gives 0.9 seconds.
    world.Run(0.2f);
    Show().GetTransform().Find("SafeArea/Skip")->Get<Button>()->Press();
    // Watches half a second frame by frame, so that even a short flash of the panel is found.
    for (int i = 0; i < 30; i++, world.Step())
        EXPECT_EQ(Show().GetTransform().Find("SafeArea/Panel")->Get<CanvasGroup>()->Alpha(), 0) << i;
    Watch();
}

TEST_F(Crates, AreFollowedByABattleOnlyIfThePlayerMeansIt) {
    SignIn();
    Start();
    const UICFullscreenBlend& cover = *CBaseGame::Instance()->PersistentMenuManager().FullscreenBlend();
    const CBattleStarter& battle = Menu().BattleStarter();
    // The thumb keeps tapping where the battle button will be once the crate is gone.
    const Vec2 thumb = MiddleOf(Menu().GetMenu<CMapMenu>()->BattleButtonTransform());
    // From hasty to slow tapping. Each rhythm has to end without a battle, though some taps hit
    // the map after it has appeared.
    for (const float pause : {0.1f, 0.2f, 0.3f, 0.5f, 0.6f, 0.8f}) {
        Give({}, 5, 0);
        float visible = 0; // seconds since the map has appeared
        // A press lasts one frame and repeats after each pause. The loop ends when the map has
        // been free for 0.7 seconds in a row.
        for (float next = 0, time = 0; visible < 0.7f; time += 1 / 60.0f) {
            if (time >= next) {
                SimulatedInput::Down(0, thumb);
                next += pause;
            } else
                SimulatedInput::Up(0);
            world.Step();
            // Starts again from 0 whenever the cover, the opening or a waiting crate is there, so
            // a short gap between two of them doesn't count as the map.
            visible = cover.IsActive() || Show().IsActive() || Menu().RewardAnimationQueue()->HoldsCrate()
                          ? 0
                          : visible + 1 / 60.0f;
            ASSERT_LT(time, 60);
        }
        ASSERT_FALSE(battle.IsLeaving()) << pause;
        SimulatedInput::Up(0);
        // After a second without taps the next one counts as meant, which the last touch of the
        // test proves.
        world.Run(1);
    }
    world.Touch(thumb);
    EXPECT_TRUE(battle.IsLeaving());
}

TEST_F(Crates, DelayNoBattleThatIsMeantWhileTheMapAppears) {
    SignIn();
    Start();
    const Vec2 thumb = MiddleOf(Menu().GetMenu<CMapMenu>()->BattleButtonTransform());
    // A cover without a crate. Once it is gone the first touch must start the battle at once,
    // without the delay that follows a crate.
    CBaseGame::Instance()->PersistentMenuManager().FullscreenBlend()->DoBlendOut(0.3f, nullptr, false);
    world.Touch(thumb);
    EXPECT_FALSE(Menu().BattleStarter().IsLeaving()) << "the cover still receives touches";
    world.Run(0.3f);
    world.Touch(thumb);
    EXPECT_TRUE(Menu().BattleStarter().IsLeaving());
}

// Starts with a crate whose bonus item can be had for an ad, and waits until its opening is on the
// screen.
class CratesWithBonus : public Crates {
protected:
    // Counts the requests for an ad and calls neither callback, so an ad that was asked for brings
    // no result and changes nothing else.
    class CAdCounter final : public CLocalBattleHost {
        void TryPlayRewarded(EAdSources, std::function<void()>, std::function<void()>) override { ads++; }

    public:
        int ads = 0;
    };

    CratesWithBonus() {
        auto host = std::make_unique<CAdCounter>();
        // The pointer is taken before the host is moved away. It stays usable until the destructor
        // replaces the host.
        counter = host.get();
        SetBattleHost(std::move(host));
        CTransportReward crate;
        crate.reward.hardCurrency = 5;
        // These parts belong to the offer in the summary; the crate itself holds 5 gold.
        crate.reward.bonusItem = {EItemId::Weapon_Mp5, {.softCurrency = 0, .addedParts = 5, .compensatedParts = 0}};
        Give(crate);
        world.WaitFor([&] { return Show().MenuState() == EMenuState::Opened; });
        world.Run(0.2f);
    }
    ~CratesWithBonus() override { SetBattleHost(nullptr); }

    SceneObject& Bonus() { return Summary().GetTransform().Find("SafeArea/More")->GetObject(); }
    const CAdCounter* counter = nullptr;
};

TEST_F(CratesWithBonus, IgnoreTapsWhileTheSummaryOpensAndCloses) {
    Show().GetTransform().Find("SafeArea/Skip")->Get<Button>()->Press();
    // Goes on to the first frame in which the summary is opening, with a limit of 300 frames.
    for (int i = 0; i < 300 && Summary().MenuState() != EMenuState::Opening; i++)
        world.Step();
    // In the first round both taps hit the opening summary, which must still end up open. In the
    // second the first tap closes it, and the tap on the bonus comes while it is closing.
    for (const EMenuState next : {EMenuState::Opened, EMenuState::Closed}) {
        Summary().Get<Button>()->Press();
        Bonus().Get<Button>()->Press(); // an ad for a closing summary would bring nothing
        world.Run(0.3f);
        EXPECT_EQ(Summary().MenuState(), next);
    }
    EXPECT_EQ(counter->ads, 0);
}

TEST_F(CratesWithBonus, PlayNoAdForTheTapsThatOpenedThem) {
    const Vec2 thumb = MiddleOf(Bonus().GetTransform());
    // Five seconds of quick taps, then five of slower ones, at the place where the bonus appears.
    // Some of them land on it, yet none may count while the tapping goes on.
    for (const float pause : {0.1f, 0.5f})
        for (float time = 0; time < 5; time += pause) {
            world.Touch(thumb);
            world.Run(pause);
        }
    EXPECT_EQ(counter->ads, 0);
    // Half a second of rest is enough for the next touch to be taken as a wish for the ad.
    world.Run(0.5f);
    world.Touch(thumb);
    EXPECT_EQ(counter->ads, 1);
}

TEST_F(Crates, ReplaceTheMenuBehindAScreenCover) {
    // Two crates, so that the change from one summary to the next opening is checked as well.
    Give({}, 5, 0);
    Give({}, 5, 0);
    const UICFullscreenBlend& blend = *CBaseGame::Instance()->PersistentMenuManager().FullscreenBlend();
    const Image& cover = *blend.GetTransform().Find("Ground")->Get<Image>();
    float dark = 0;
    bool isShown = false;
    int turns = 0;
    for (int i = 0; Menu().RewardAnimationQueue()->IsRunning(); i++) {
        // A limit of 3600 frames, one minute.
        ASSERT_LT(i, 60 * 60);
        // A tap each quarter of a second on whichever page is fully open.
        if (i % 15 == 0)
            for (CMenuBase* page : {static_cast<CMenuBase*>(&Show()), static_cast<CMenuBase*>(&Summary())})
                if (page->MenuState() == EMenuState::Opened)
                    page->Get<Button>()->Press();
        world.Step();
        const float before = std::exchange(dark, blend.IsActive() ? cover.GetColor().a : 0);
        // The cover has to fade: from clear to black in fewer than about ten frames would count as
        // a jump.
        EXPECT_NEAR(before, dark, 0.1f) << i;
        if (std::exchange(isShown, Show().IsActive()) == isShown)
            continue;
        turns++;
        // The cover must be fully dark in the frame before the change and in the frame of the
        // change itself, otherwise the player would see the menu being replaced.
        EXPECT_EQ(std::min(before, dark), 1) << i;
    }
    // The opening appears and disappears once for each of the two crates.
    EXPECT_EQ(turns, 4);
}

TEST_F(Crates, FollowTheWaitingScreenWithoutAFlash) {
    CMenuManagerPersistent& covers = CBaseGame::Instance()->PersistentMenuManager();
    covers.SetActiveServerWaitingScreen(true);
    world.Run(1);
    covers.SetActiveServerWaitingScreen(false);
    // Given right after the waiting screen was told to go, before a frame has passed.
    Give({}, 5, 0);
    const CanvasGroup& waiting = *covers.ServerWaitingScreen()->InChildren<CanvasGroup>(true);
    const Image& dark = *covers.FullscreenBlend()->GetTransform().Find("Ground")->Get<Image>();
    // Until the cover is fully dark the waiting screen must stay opaque, or the map would shine
    // through between them.
    for (int i = 0; i < 60 && dark.GetColor().a < 1; i++, world.Step())
        EXPECT_EQ(waiting.Alpha(), 1) << i;
    Watch();
    EXPECT_EQ(waiting.Alpha(), 0);
}

TEST_F(Crates, DontCoverFlyingCoins) {
    CTransportReward coins;
    coins.reward.softCurrency = 100;
    Menu().ShowGains(coins, ECurrencyModificationSource::None, SRewardStarts());
    Give({}, 5, 0);
    // When the cover begins to show, the turn of the flying coins must be over; the crate was
    // added while they were on their way.
    world.WaitFor([] { return CBaseGame::Instance()->PersistentMenuManager().FullscreenBlend()->IsActive(); });
    EXPECT_NE(Menu().WhoseTurn(), ETurn::Gains);
    Watch();
}

TEST_F(Crates, DontOpenBehindAnError) {
    CServerHits::ShowError(EErrorState::InternalServerError);
    Give({}, 5, 0);
    // Time enough for a crate to open if the error didn't hold it back.
    world.Run(3);
    EXPECT_FALSE(Menu().MainMenuManager()->IsMenuActive(EMenuMain::ChestOpening));
    CMenuManagerPersistent& dialogs = CBaseGame::Instance()->PersistentMenuManager();
    Transform& restart = *dialogs.GetMenu(EMenuPersistent::Dialog)->GetTransform().Find("Sheet/Buttons/Ok");
    // Whatever lies on top at this place receives the touch, so this proves that nothing covers
    // the button of the dialog.
    EXPECT_EQ(PointerTracker::ReceiverAt(MiddleOf(restart)), &restart.GetObject());
}

// The response with the crate arrives while the player is told to swipe.
TEST_F(Crates, EndTheSwipeTutorialWithoutBlockingTheMenu) {
    const Transform& map = Menu().GetMenu<CMapMenu>()->GetTransform();
    // The crate arrives at the very start of the tutorial or one second into it.
    for (const float delay : {0.0f, 1.0f}) {
        // Reset in each round, because the tutorial of the first round may have marked it as seen.
        account.playerProgress.SwipeSeen = false;
        map.Find("SafeArea/RewardElsewhere")->GetObject().Get<Button>()->Press();
        world.Run(delay);
        Give({}, 5, 0);
        for (float time = 0; time < 60 && Menu().RewardAnimationQueue()->IsRunning(); time += 0.5f) {
            // Real touches on the screen instead of pressing a button directly: a blocker left
            // behind would swallow them, and the queue would still be running after 60 seconds.
            world.Touch({540, 1000});
            world.Run(0.5f);
        }
        EXPECT_FALSE(Menu().RewardAnimationQueue()->IsRunning());
        world.Run(1);
        EXPECT_FALSE(Menu().MainMenuManager()->IsActive()) << delay;
        EXPECT_FALSE(Menu().ClickBlocker()->Active()) << delay;
    }
}

// The guidance ends behind the crate.
TEST_F(Crates, DontKeepTheMenuBlockedAfterQuestGuidance) {
    Menu().GoToController()->GoToQuest(static_cast<int>(EQuestId::CompleteDailyQuests));
    Give({}, 5, 0);
    // Makes sure the guidance and the crate really overlap; otherwise the check at the end would
    // prove nothing.
    ASSERT_TRUE(Menu().GoToController()->IsRunning());
    Watch();
    world.Run(1);
    EXPECT_FALSE(Menu().ClickBlocker()->Active());
}

TEST_F(Crates, AreFollowedByRewardsWonMeanwhile) {
    Queue& queue = *Menu().RewardAnimationQueue();
    std::vector<std::string> seen;
    // Queues one gold under a name. With fails the first callback throws, while the second notes
    // the name in the order in which rewards finish.
    auto won = [&](std::string name, bool fails = false) {
        CTransportRewardData coin;
        coin.hardCurrency = 1;
        queue.Add<Queue::CCurrencyRewardAnimation>(
            coin, SRewardStarts(), ECurrencyModificationSource::None,
            [=] {
                if (fails)
                    throw std::runtime_error("a failed animation");
            },
            [&seen, name] { seen.push_back(name); });
    };
    const int gold = account.Gold();
    world.Expect("A reward could not be shown: a failed animation");
    won("first", true);
    // An empty entry must be dropped without disturbing the order: of the five calls four count
    // below.
    queue.Add(nullptr);
    won("second");
    Give({}, 2, 0);
    won("third");
    EXPECT_EQ(queue.AnimationsLeft(), 4);
    Watch();
    // The failed one is listed too: its error is reported, and it still finishes and makes room
    // for the next.
    EXPECT_EQ(seen, (std::vector<std::string>{"first", "second", "third"}));
    // One gold from each of the three coins and 2 from the crate, so the failed animation costs
    // the player nothing.
    EXPECT_EQ(account.Gold(), gold + 5);
    EXPECT_EQ(queue.AnimationsLeft(), 0);
}

TEST_F(Crates, BubbleShowsPossibleContents) {
    auto& bubble = *Menu().GetObject().InChildren<CCrateInfoBubble>(true);
    Menu().MainMenuManager()->ShowCrateInfo({540, 300, 0}, ERewardId::LootCrateSmall);
    world.Run(1);
    EXPECT_EQ(TextOf(bubble, "Paper/Draws/Number"), "2x");
    // A reward that is no crate is reported in the log; the call has to return normally.
    world.Expect("is no crate");
    Menu().MainMenuManager()->ShowCrateInfo({540, 300, 0}, ERewardId::None);
}

// Weapon crates contain no mythic weapon, so their bubble shows none.
TEST_F(Crates, RaritiesDropAsOftenAsTheBubbleSays) {
    auto& bubble = *Menu().GetObject().InChildren<CCrateInfoBubble>(true);
    RectTransform& shares = *RectTransform::Of(bubble.InChildren<CDropChanceBar>(true)->GetTransform().Find("Fills"));
    // A fixed seed gives the same draws in each run, so the test can't fail by chance.
    CSubtractiveRandom random(5);
    Server::SHitContext moment{ServerNow(), random};
    constexpr EChapterId chapter = EChapterId::Chapter12;
    for (const ERewardId crate : {ERewardId::LootCrateSmall, ERewardId::WeaponCrateSmall}) {
        SCOPED_TRACE(EnumName(crate));
        bubble.Show({540, 300, 0}, chapter, crate);
        world.Step();
        CAccount own;
        // The same chapter as in the bubble, so that both sides speak of the same possible
        // contents.
        own.info.playerProgress.maxUnlockedChapter = chapter;
        std::map<ERarity, float> found;
        constexpr int crates = 1000;
        for (int i = 0; i < crates; i++) {
            const auto opened = Server::Give(own, {crate}, EServerCurrencyModificationSource::FreeChest, moment);
            const EItemId item = opened.reward.bonusItem->itemId;
            // Each crate adds a thousandth to the rarity of its item, so 700 finds become a share
            // of 0.7.
            found[CConfigGameValues::items().GetRarityItem(item)] += 1.0f / crates;
            // Each opening leaves its reward here; without clearing, a thousand would pile up.
            own.unseenRewards.clear();
        }
        const auto rarities = CResources::GetAllRarities();
        for (size_t i = 0; i < rarities.size(); i++) {
            // The width of a bar relative to the whole is the promised share. A rarity found 0.7
            // of the time may be shown between 0.65 and 0.75, and one that wasn't found has the
            // share 0, so its bar must stay below 0.05.
            const float shown = RectTransform::Of(shares.Child(static_cast<int>(i)))->GetSize().x;
            EXPECT_NEAR(shown / shares.GetRect().width, found[rarities[i]], 0.05f) << EnumName(rarities[i]);
        }
    }
}

TEST_F(Crates, ContinueWithoutAModel) {
    // Takes away the models, so the item can't be shown. The two messages are expected; the
    // opening still has to go on, credit the parts and confirm once.
    CBaseGame::Instance()->BundleManager()->Unload(static_cast<int>(EBundleId::Equpment), true);
    world.Expect("bundle Equpment");
    world.Expect("Next model was not loaded");
    Give({{EItemId::Armor_LeatherVest, {0, 4, 0}}}, 0, 0);
    Watch();
    EXPECT_EQ(PartsOf(EItemId::Armor_LeatherVest), 4);
    EXPECT_EQ(confirmed, 1);
}

TEST_F(Crates, AreCreditedAfterTheGameWasClosed) {
    constexpr EItemId gun = EItemId::Weapon_Mp5;
    SignIn();
    int parts = 0, silver = 0;
    for (int taps : {0, 2, 4, 100}) { // while it falls, at the coins, at the item, after the end
        SCOPED_TRACE(taps);
        // Puts the crate into the server's record and notes the state before it. Each round has
        // its own guid, so its crate can't be taken for the previous one.
        Change([&](CAccount& own) {
            parts = own.OwnItem(gun).partsOnCurrentLevel;
            silver = own.info.actualSoftCurrency;
            CTransportReward crate;
            crate.rewardVisualVisual = ERewardVisualId::ChurchCrate;
            crate.guid = ToText(taps);
            crate.reward.softCurrency = 100;
            crate.reward.rewards = {{gun, {0, 3, 0}}};
            own.unseenRewards.push_back({crate, EServerCurrencyModificationSource::None, false});
        });
        Start();
        world.WaitFor([&] { return Show().MenuState() == EMenuState::Opened; });
        // Stops as soon as the opening is no longer open, so 100 means tapping to the end.
        for (int tap = 0; tap < taps && Show().MenuState() == EMenuState::Opened; tap++) {
            world.Run(1.2f);
            (Summary().MenuState() == EMenuState::Opened ? Summary().Get<Button>() : Show().Get<Button>())->Press();
        }
        // Closes the game at this very moment; the new start must settle what the old one left.
        Start();
        WaitUntilIdle();
        // Nothing is changed here, the call serves to read the record. Exactly 3 parts and 100
        // silver more means credited once, neither lost nor doubled.
        Change([&](CAccount& own) {
            EXPECT_TRUE(own.unseenRewards.empty());
            EXPECT_EQ(own.OwnItem(gun).partsOnCurrentLevel, parts + 3);
            EXPECT_EQ(own.info.actualSoftCurrency, silver + 100);
        });
        // The menu's own copy must agree with the server after the restart.
        EXPECT_EQ(PartsOf(gun), parts + 3);
        EXPECT_EQ(account.Silver(), silver + 100);
    }
}

TEST_F(Crates, RatingQuestionWaitsForTheLastCrate) {
    SignIn();
    Change([](CAccount& own) {
        for (const char* guid : {"first", "second"}) {
            CTransportReward crate;
            crate.rewardVisualVisual = ERewardVisualId::ChurchCrate;
            crate.guid = guid;
            own.unseenRewards.push_back({crate, EServerCurrencyModificationSource::None, false});
        }
    });
    Start();
    // Makes the question due while the crates are still waiting, so it could come too early,
    // between the first and the second.
    PrepareRating();
    WaitUntilIdle();
    world.Run(1);
    Change([](const CAccount& own) { EXPECT_TRUE(own.unseenRewards.empty()); });
    EXPECT_TRUE(Menu().MainMenuManager()->IsMenuActive(EMenuMain::RateUs)) << "the second crate would have closed it";
}

TEST_F(Crates, RatingQuestionWaitsForCoinsButDoesntInterrupt) {
    CMainMenuManager& menus = *Menu().MainMenuManager();
    // In the first round the player opens another page while the coins fly, in the second he
    // waits.
    for (const bool goesOn : {true, false}) {
        PrepareRating();
        Give({}, 0, 50);
        Watch();
        EXPECT_EQ(Menu().WhoseTurn(), ETurn::Gains);
        if (goesOn)
            menus.OpenMenu(EMenuMain::OfferwallPopup);
        // The question has to hold back in each frame until the coins have landed.
        while (Menu().WhoseTurn() == ETurn::Gains) {
            ASSERT_FALSE(menus.IsMenuActive(EMenuMain::RateUs)) << "it covers the coins";
            world.Step();
        }
        world.Run(1);
        // With another page open the question stays away; without one it appears within the
        // second.
        EXPECT_EQ(menus.IsMenuActive(EMenuMain::RateUs), !goesOn);
        menus.CloseMenu(EMenuMain::OfferwallPopup);
        world.Run(1);
    }
}
