/*
 * Plays the tutorial of the main menu, in which a highlight leads the player from button to
 * button, and checks that it starts, advances, pauses and ends at the right moments. Each test
 * gives the server a new account in a chosen tutorial state, with the items or points that the
 * phase teaches, and then opens the menu. From there it touches the middle of the highlighted
 * target like a player would, and compares the expected step, the click blocker and the state in
 * the account.
 */
#include "data/ids/EChapterId.h"
#include "data/ids/EItemId.h"
#include "menus/guidance/CTutorialHighlight.h"
#include "menus/guidance/CTutorialMenuController.h"
#include "menus/guidance/CTutorialMenuStep.h"
#include "menus/map/CMapMenu.h"
#include "menus/map/CScrapCrate.h"
#include "platform/scene/Scenes.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/RectTransform.h"
#include "server/CAccount.h"
#include "tests/menus/MainMenuFixture.h"
#include "ui/screens/CMenuSourceMarker.h"
#include "ui/widgets/CClickBlocker.h"

namespace {
class MenuTutorial : public MainMenuFixture {
protected:
    // The defaults stand for a player who owns nothing to teach with, so a case names just what
    // its phase needs.
    struct SPlayer {
        ETutorialState state;
        std::vector<STransportItem> items{};
        int skillPoints = 0, perkPoints = 0;
        std::vector<STransportSkill> skills{};
        std::vector<STransportPerk> perks{};
    };
    // Can be called repeatedly within a test. The server's account is replaced as a whole, so
    // nothing from the last case survives there, and changes a test makes on the server must come
    // after this call.
    void Begin(const SPlayer& player) {
        Scenes::Load("_Blank"); // closes the menu of the last case
        world.Run(0.1f);
        SignIn();
        Change([&](CAccount& own) {
            own = CAccount::New("Vale", ServerNow());
            own.info.tutorialState = player.state;
            own.info.items.insert(own.info.items.end(), player.items.begin(), player.items.end());
            own.info.freeSkillPoints = player.skillPoints;
            own.info.freePerkPoints = player.perkPoints;
            own.info.skills = player.skills;
            own.info.perks = player.perks;
            // Level and last seen level are equal, so no level-up window opens over the tutorial.
            own.info.level = own.info.lastSeenlevel = 5;
        });
        Fetch();
        Open();
    }
    ETutorialState StateOnServer() {
        ETutorialState state{};
        Change([&state](CAccount& own) { state = own.info.tutorialState; });
        return state;
    }
    CTutorialMenuController& Tutorial() { return *Menu().TutorialController(); }
    // The cast is unchecked and relies on the id belonging to this class.
    CTutorialHighlight& Highlight() {
        return static_cast<CTutorialHighlight&>(*Menu().MainMenuManager()->GetMenu(EMenuMain::TutorialHighlight));
    }
    // Touches the screen instead of calling the button, so something lying above the target would
    // be noticed. The wait afterwards lets the next step appear. A failed assertion leaves just
    // this helper, and the test itself goes on.
    void PressHighlight() {
        ASSERT_TRUE(Highlight().IsActive()) << Tutorial().CurrentExpectedStep();
        world.Touch(MiddleOf(Highlight().Target()->GetTransform()));
        world.Run(2.5f);
    }
    // Both conditions are needed: a phase can run without the blocker, as the highlight holds back
    // input by itself.
    bool IsFree() { return !Menu().ClickBlocker()->Active() && Tutorial().RunningPhase() == ETutorialState::None; }
};
} // namespace

TEST_F(MenuTutorial, LeadsFromTheFirstCrateToItsContent) {
    Begin({ETutorialState::IngamePhaseCompleted});
    world.Run(2);
    EXPECT_EQ(Tutorial().RunningPhase(), ETutorialState::IngamePhaseCompleted);
    ASSERT_TRUE(Highlight().IsActive());
    EXPECT_FALSE(Menu().ClickBlocker()->Active()); // only the highlight blocks other input
    const Vec2 middle = MiddleOf(Menu().GetMenu<CMapMenu>()->ScrapCratePosition());
    // The highlight lets the pointer through at its target and catches it 200 units below.
    EXPECT_FALSE(Highlight().TakesPointer(middle));
    EXPECT_TRUE(Highlight().TakesPointer({middle.x, middle.y - 200}));
    // Starts within the opening, where the map beneath could take it for a swipe.
    world.Touch(middle, middle - Vec2{0, 200}, 0.2f);
    EXPECT_EQ(account.playerProgress.selectedChapter, EChapterId::Chapter1) << "a swipe on the crate left the chapter";

    Menu().BlockInput(); // new account data arrives during the tutorial
    // Imitates the end of a round of gains. The blocker set above must be released again, or
    // together with the highlight it would leave nothing to press.
    Menu().OnResolved(0, 0);
    world.Run(0.5f);
    EXPECT_FALSE(Menu().ClickBlocker()->Active());

    Menu().GetMenu<CMapMenu>()->InChildren<CScrapCrate>(true)->Claim();
    world.Run(0.5f);
    world.WaitFor([this] { return IsFree(); });
    EXPECT_FALSE(Highlight().IsActive());
    EXPECT_EQ(account.tutorialState, ETutorialState::MenuChestPhaseCompleted);
    WaitUntilIdle();
    world.WaitFor([this] { return Highlight().IsActive(); });
    // The next phase has to wait until the gains from the crate have been shown.
    EXPECT_NE(Menu().WhoseTurn(), ETurn::Gains) << "the highlight would darken them";
    EXPECT_EQ(Tutorial().RunningPhase(), ETutorialState::MenuChestPhaseCompleted);
    EXPECT_TRUE(Highlight().IsActive());
}

TEST_F(MenuTutorial, BlocksTheBattleButtonUntilTheFirstCrateIsOpened) {
    Begin({ETutorialState::IngamePhaseCompleted});
    // Loads the menu by hand and gives it just two steps, so that the presses start before the
    // tutorial has had time to appear.
    Scenes::Load("_Blank");
    world.Run(0.1f);
    Fetch();
    Scenes::Load("_MainMenu");
    world.Step();
    world.Step();
    // Thirty presses spread over about three seconds cover the whole stretch until the highlight
    // is there.
    for (int press = 0; press < 30; press++) {
        world.Touch(MiddleOf(Menu().GetMenu<CMapMenu>()->BattleButtonTransform()));
        world.Run(0.1f);
    }
    EXPECT_TRUE(Highlight().IsActive());
    // Compared with a new account instead of a fixed number. A run that had started would have
    // cost energy.
    EXPECT_EQ(account.Energy(), CAccount::New("Vale", ServerNow()).info.energy);
}

TEST_F(MenuTutorial, DoesntStartWithoutAnythingToTeach) {
    // Each of these states is followed by a phase that needs an item or a point. This player has
    // neither, so the menu must stay usable.
    for (ETutorialState state : {ETutorialState::MenuChestPhaseCompleted, ETutorialState::MenuSkillPhaseCompleted,
                                 ETutorialState::MenuPerkPhaseCompleted}) {
        Begin({state});
        world.Run(1);
        EXPECT_TRUE(IsFree()) << EnumName(state);
    }
}

TEST_F(MenuTutorial, SkipsWhatThePlayerHasAlreadyDone) {
    // The points would start the skill and the perk phase, but a skill and a perk are already
    // there. Both phases are passed over, so the state moves on by two.
    Begin({.state = ETutorialState::MenuEquipPhaseCompleted,
           .skillPoints = 1,
           .perkPoints = 1,
           .skills = {{ESkillId::Damage, 0}},
           .perks = {{EPerkId::GoodShape}}});
    world.Run(1);
    EXPECT_TRUE(IsFree());
    WaitUntilIdle();
    EXPECT_EQ(account.tutorialState, ETutorialState::MenuPerkPhaseCompleted);
    EXPECT_EQ(StateOnServer(), ETutorialState::MenuPerkPhaseCompleted);
}

TEST_F(MenuTutorial, StartsOnTheMapAndContinuesAfterAnotherMenu) {
    // Has to be set before Begin, which opens the menu. Without the tutorial the shop would be the
    // page to return to.
    account.lastOpenMenu.SetLastMenu(CLocalInfoLastOpenMenu::ELastOpenMenu::Shop);
    Begin({ETutorialState::MenuChestPhaseCompleted, {{EItemId::Armor_ClothVest, 1, 0}}});
    world.Run(2);
    EXPECT_TRUE(Menu().GetMenu<CMapMenu>()->IsOpened());
    EXPECT_TRUE(Highlight().IsActive());
    Menu().MainMenuManager()->ReplaceMenu(EMenuMain::Save);
    world.Run(1);
    EXPECT_FALSE(Highlight().IsActive());
    Menu().MainMenuManager()->CloseMenu(EMenuMain::Save);
    world.Run(1);
    EXPECT_TRUE(Highlight().IsActive());
    // The interruption doesn't count as a press, so the same step is still expected.
    EXPECT_EQ(Tutorial().CurrentExpectedStep(), 0);
}

TEST_F(MenuTutorial, LeadsToEquippingTheFirstArmor) {
    Begin({ETutorialState::MenuChestPhaseCompleted, {{EItemId::Armor_ClothVest, 1, 0}}});
    world.Run(2);
    // A badge without a group counts as hidden, which keeps the search from failing on it.
    const auto isAnyBadgeShown = [this] {
        return std::ranges::any_of(static_cast<Component&>(Menu()).AllInChildren<CMenuSourceMarker>(),
                                   [](const CMenuSourceMarker* badge) {
                                       const auto* group = badge->Get<CanvasGroup>();
                                       return group && group->Alpha() > 0;
                                   });
    };
    for (int step = 0; step < 4; step++) {
        EXPECT_EQ(Tutorial().CurrentExpectedStep(), step);
        EXPECT_FALSE(isAnyBadgeShown()) << "badges must not distract from the highlight";
        PressHighlight();
    }
    EXPECT_TRUE(IsFree());
    // Once the tutorial is over the badges must return, so they were held back and not removed.
    EXPECT_TRUE(isAnyBadgeShown());
    EXPECT_TRUE(account.loadout.IsItemEquipped(EItemId::Armor_ClothVest));
    EXPECT_EQ(account.tutorialState, ETutorialState::MenuEquipPhaseCompleted);
}

TEST_F(MenuTutorial, LeadsToTheFirstSkillAndTheFirstPerk) {
    struct {
        ETutorialState state;
        // The skill phase takes three presses and the perk phase four. Each case has just the
        // point that its own phase spends.
        int steps, skillPoints, perkPoints;
    } cases[] = {{ETutorialState::MenuEquipPhaseCompleted, 3, 1, 0},
                 {ETutorialState::MenuSkillPhaseCompleted, 4, 0, 1}};
    for (const auto& one : cases) {
        SCOPED_TRACE(EnumName(one.state));
        Begin({one.state, {}, one.skillPoints, one.perkPoints});
        world.Run(2);
        for (int step = 0; step < one.steps; step++) {
            EXPECT_EQ(Tutorial().CurrentExpectedStep(), step);
            PressHighlight();
        }
        EXPECT_TRUE(IsFree());
        EXPECT_EQ(account.tutorialState, CTutorialMenuController::GetNextState(one.state));
        EXPECT_EQ(account.FreeSkillPoints() + account.FreePerkPoints(), 0);
        WaitUntilIdle();
        EXPECT_EQ(StateOnServer(), account.tutorialState);
    }
}

TEST_F(MenuTutorial, ContinuesAfterPressesWhileTheHighlightAppears) {
    for (bool isPressedAgain : {false, true}) {
        Begin({ETutorialState::MenuChestPhaseCompleted, {{EItemId::Armor_ClothVest, 1, 0}}});
        world.WaitFor([this] { return Highlight().IsActive(); });
        // Both touches fall into the opening of the highlight, which the assertion below confirms.
        // They must neither advance the tutorial nor get it stuck.
        for (int press = 0; press < 2; press++)
            world.Touch(MiddleOf(Highlight().Target()->GetTransform()));
        ASSERT_EQ(Highlight().MenuState(), EMenuState::Opening);
        world.Run(0.25f);
        if (isPressedAgain)
            PressHighlight();
        else
            world.Run(2.5f);
        EXPECT_TRUE(Highlight().IsActive());
        // Just the later press counts: with it the tutorial is at step 1, without it still at step
        // 0.
        EXPECT_EQ(Tutorial().CurrentExpectedStep(), isPressedAgain ? 1 : 0);
    }
}

TEST_F(MenuTutorial, EndsWhenPressingTheHighlightHasNoEffect) {
    Begin({ETutorialState::MenuChestPhaseCompleted, {{EItemId::Armor_ClothVest, 1, 0}}});
    world.Run(2);
    // Disables the tab that the first step points at, so a press there changes nothing.
    Menu().MainTabs()->Tabs()[1].Button->SetInteractable(false);
    PressHighlight();
    // One press without effect is tolerated, the second ends the phase, so a player can't be
    // trapped behind the highlight.
    EXPECT_FALSE(IsFree());
    PressHighlight();
    EXPECT_TRUE(IsFree());
    EXPECT_FALSE(Highlight().IsActive());
    EXPECT_EQ(account.tutorialState, ETutorialState::MenuChestPhaseCompleted); // it will be repeated

    CTutorialMenuStep& step = *Tutorial().GetDynamicStep(0, ETutorialState::MenuChestPhaseCompleted);
    // A target that is set late must not bring back the highlight of a phase that has ended.
    step.SetDynamic(*step.Target(), true); // as after a page has refilled its rows
    world.Run(0.5f);
    EXPECT_FALSE(Highlight().IsActive());
}

// Its arrow can be pressed while the results of a run are still being shown.
TEST_F(MenuTutorial, EndsTheSwipeTutorialThatWasOpenedBeforeIt) {
    Begin({ETutorialState::MenuPerkPhaseCompleted});
    Menu().MainMenuManager()->OpenMenu(EMenuMain::ChapterSwipeHelp);
    world.Run(1);
    // Goes back to an earlier state and adds a skill point, so that the skill phase becomes due
    // while the swipe tutorial is open.
    account.SetTutorialState(ETutorialState::MenuEquipPhaseCompleted, false);
    account.SetFreeSkillPoints(1);
    Menu().OnResolved(0, 0);
    world.Run(3);
    PressHighlight();
    // The press reached the tab, so the swipe tutorial no longer lay above it.
    EXPECT_EQ(Pages().ActiveTab(), static_cast<int>(CMainTabs::EPage::Gear));
}

// A record that arrives during a tutorial may contain new levels.
TEST_F(MenuTutorial, WaitsWhileMenusCoverIt) {
    Begin({ETutorialState::MenuEquipPhaseCompleted, {}, 1});
    world.WaitFor([this] { return Highlight().IsActive(); });
    // Two levels at once bring two windows in a row, one for each pass of the loop.
    Change([](CAccount& own) { own.info.level += 2; });
    Fetch();
    const CMenuBase& popup = *Menu().MainMenuManager()->GetMenu(EMenuMain::NewUserLevel);
    for (const bool isFirst : {true, false}) {
        bool isShownBetween = false;
        world.WaitFor([&] {
            // Watches the gap between the windows. Before the first one the highlight may still be
            // visible, so that pass is left out.
            isShownBetween |= !isFirst && Highlight().IsActive();
            return popup.MenuState() == EMenuState::Opened;
        });
        EXPECT_FALSE(isShownBetween);
        world.Run(1);
        world.Touch(MiddleOf(*popup.GetTransform().Find("SafeArea/Claim")));
        world.WaitFor([&] { return !popup.IsActive(); });
    }
    world.Run(3);
    EXPECT_FALSE(popup.IsActive());
    // After both windows the tutorial continues where it was, and its first step still leads to
    // the gear page.
    PressHighlight();
    EXPECT_EQ(Pages().ActiveTab(), static_cast<int>(CMainTabs::EPage::Gear));
}
