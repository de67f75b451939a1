/*
 * Drives the lessons that a new player gets in the main menu and checks when they start, where
 * they lead the finger and when they let go. Begin puts an account with a chosen tutorial state on
 * the local server, fetches it and opens the menu; the tests then let time pass, touch the lit
 * target and compare step, light, click blocker and tutorial state. A phase goes by the state
 * completed before it: the one that runs under MenuChestPhaseCompleted ends with
 * MenuEquipPhaseCompleted.
 */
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
class Lessons : public MainMenuFixture {
protected:
    // The defaults let a test give only what matters to it. Some tests fill it by position, so the
    // order of the fields must stay.
    struct SNewcomer {
        ETutorialState state;
        std::vector<STransportItem> things{};
        int skillPoints = 0, perkPoints = 0;
        std::vector<STransportSkill> skills{};
        std::vector<STransportPerk> perks{};
    };
    void Begin(const SNewcomer& him) {
        Scenes::Load("_Blank"); // he comes home to a new menu
        world.Run(0.1f);
        SignIn();
        // Must follow SignIn, which marks the tutorials as finished on the server and would undo
        // the state set here. Things are added to the items that New gives, while skills and perks
        // replace its lists. With level equal to lastSeenlevel there is no new level to announce,
        // whose popup would get in the way of the light.
        Change([&](CAccount& own) {
            own = CAccount::New("Vale", ServerNow());
            own.info.tutorialState = him.state;
            own.info.items.insert(own.info.items.end(), him.things.begin(), him.things.end());
            own.info.freeSkillPoints = him.skillPoints;
            own.info.freePerkPoints = him.perkPoints;
            own.info.skills = him.skills;
            own.info.perks = him.perks;
            own.info.level = own.info.lastSeenlevel = 5;
        });
        Fetch();
        Open();
    }
    // Change serves as a read here: the callback copies the state out and leaves the account as it
    // is. The value is returned right after, so this relies on Change running the callback before
    // it returns.
    ETutorialState KnownToServer() {
        ETutorialState known{};
        Change([&known](CAccount& own) { known = own.info.tutorialState; });
        return known;
    }
    CTutorialMenuController& Teacher() { return *Menu().TutorialController(); }
    CTutorialHighlight& Light() {
        return static_cast<CTutorialHighlight&>(*Menu().MainMenuManager()->GetMenu(EMenuMain::TutorialHighlight));
    }
    // Without a light, the assertion ends only this helper and not the test that called it. The
    // 2.5 seconds give the menu time to react and the lesson time to reach its next step or its
    // end, which callers check right afterwards.
    void PressIntoTheLight() {
        ASSERT_TRUE(Light().IsActive()) << Teacher().CurrentExpectedStep();
        world.Touch(MiddleOf(Light().Target()->GetTransform()));
        world.Run(2.5f);
    }
    // Both parts are needed, because the blocker may be off while a lesson is still running.
    bool IsFree() { return !Menu().ClickBlocker()->Active() && Teacher().RunningPhase() == ETutorialState::None; }
};
} // namespace

TEST_F(Lessons, LeadFromTheFirstCrateToWhatWasInIt) {
    Begin({ETutorialState::IngamePhaseCompleted});
    world.Run(2);
    EXPECT_EQ(Teacher().RunningPhase(), ETutorialState::IngamePhaseCompleted);
    ASSERT_TRUE(Light().IsActive());
    EXPECT_FALSE(Menu().ClickBlocker()->Active()); // the light alone guards the menu
    const RectTransform& crate = Menu().GetMenu<CMapMenu>()->ScrapCratePosition();
    // Corners 0 and 2 lie opposite each other, so their average is the middle: (400, 800) and
    // (600, 1000) would give (500, 900). The light must let a touch there through and catch one at
    // (500, 700).
    const std::array<Vec3, 4> corners = crate.Corners();
    const Vec2 middle{(corners[0].x + corners[2].x) / 2, (corners[0].y + corners[2].y) / 2};
    EXPECT_FALSE(Light().TakesPointer(middle));
    EXPECT_TRUE(Light().TakesPointer({middle.x, middle.y - 200}));

    Menu().BlockInput(); // a record comes in the middle
    Menu().OnResolved(0, 0);
    world.Run(0.5f);
    EXPECT_FALSE(Menu().ClickBlocker()->Active());

    Menu().GetMenu<CMapMenu>()->InChildren<CScrapCrate>(true)->Claim();
    world.Run(0.5f);
    world.WaitFor([this] { return IsFree(); });
    EXPECT_FALSE(Light().IsActive());
    EXPECT_EQ(account.tutorialState, ETutorialState::MenuChestPhaseCompleted);
    // Skips through the crate if it is still being opened. What it held starts the next phase; an
    // account with nothing to equip gets none, as HoldNobodyWhoHasNothingToLearn checks.
    WaitUntilIdle();
    world.Run(3);
    EXPECT_EQ(Teacher().RunningPhase(), ETutorialState::MenuChestPhaseCompleted);
    EXPECT_TRUE(Light().IsActive());
}

TEST_F(Lessons, ShowTheFirstCrateToAThumbThatWantsToFight) {
    Begin({ETutorialState::IngamePhaseCompleted});
    // The menu is opened again without Open, whose WaitUntilIdle would let time pass before the
    // first press. None of the 30 presses may start a battle, so the energy must still be that of
    // a new account.
    Scenes::Load("_Blank");
    world.Run(0.1f);
    Fetch();
    Scenes::Load("_MainMenu");
    world.Step();
    world.Step();
    for (int press = 0; press < 30; press++) {
        world.Touch(MiddleOf(Menu().GetMenu<CMapMenu>()->BattleButtonTransform()));
        world.Run(0.1f);
    }
    EXPECT_TRUE(Light().IsActive());
    EXPECT_EQ(account.Energy(), CAccount::New("Vale", ServerNow()).info.energy);
}

TEST_F(Lessons, HoldNobodyWhoHasNothingToLearn) {
    for (ETutorialState state : {ETutorialState::MenuChestPhaseCompleted, ETutorialState::MenuSkillPhaseCompleted,
                                 ETutorialState::MenuPerkPhaseCompleted}) {
        Begin({state});
        world.Run(1);
        EXPECT_TRUE(IsFree()) << EnumName(state);
    }
}

TEST_F(Lessons, SkipWhatHeHasFoundByHimself) {
    // Both points are unspent, but he already has a skill and a perk. The skill phase and the perk
    // phase are therefore passed over in one go.
    Begin({.state = ETutorialState::MenuEquipPhaseCompleted,
           .skillPoints = 1,
           .perkPoints = 1,
           .skills = {{ESkillId::Damage, 0}},
           .perks = {{EPerkId::GoodShape}}});
    world.Run(1);
    EXPECT_TRUE(IsFree());
    WaitUntilIdle();
    EXPECT_EQ(account.tutorialState, ETutorialState::MenuPerkPhaseCompleted);
    EXPECT_EQ(KnownToServer(), ETutorialState::MenuPerkPhaseCompleted);
}

TEST_F(Lessons, BeginOnTheMapAndComeBackAfterAWindow) {
    // Set before Begin, so that it is in place when the menu opens. The lesson has to win over it
    // and start on the map.
    account.lastOpenMenu.SetLastMenu(CLocalInfoLastOpenMenu::ELastOpenMenu::Shop);
    Begin({ETutorialState::MenuChestPhaseCompleted, {{EItemId::Armor_ClothVest, 1, 0}}});
    world.Run(2);
    EXPECT_TRUE(Menu().GetMenu<CMapMenu>()->IsOpened());
    EXPECT_TRUE(Light().IsActive());
    Menu().MainMenuManager()->OpenMenu(EMenuMain::Save, nullptr, nullptr, true);
    world.Run(1);
    EXPECT_FALSE(Light().IsActive());
    Menu().MainMenuManager()->CloseMenu(EMenuMain::Save);
    world.Run(1);
    EXPECT_TRUE(Light().IsActive());
    EXPECT_EQ(Teacher().CurrentExpectedStep(), 0);
}

TEST_F(Lessons, LeadAFingerIntoTheFirstVest) {
    Begin({ETutorialState::MenuChestPhaseCompleted, {{EItemId::Armor_ClothVest, 1, 0}}});
    world.Run(2);
    // Tells whether a badge can be seen. A marker without a CanvasGroup doesn't count, nor does
    // one with alpha 0.
    const auto callsHim = [this] {
        return std::ranges::any_of(static_cast<Component&>(Menu()).AllInChildren<CMenuSourceMarker>(),
                                   [](const CMenuSourceMarker* badge) {
                                       const auto* group = badge->Get<CanvasGroup>();
                                       return group && group->Alpha() > 0;
                                   });
    };
    // The step is compared before each press, so a press that moves the lesson by none or by two
    // is noticed in the next round.
    for (int step = 0; step < 4; step++) {
        EXPECT_EQ(Teacher().CurrentExpectedStep(), step);
        EXPECT_FALSE(callsHim()) << "to where the light doesn't lead";
        PressIntoTheLight();
    }
    EXPECT_TRUE(IsFree());
    EXPECT_TRUE(callsHim());
    EXPECT_TRUE(account.loadout.IsItemEquipped(EItemId::Armor_ClothVest));
    EXPECT_EQ(account.tutorialState, ETutorialState::MenuEquipPhaseCompleted);
}

TEST_F(Lessons, LeadAFingerToTheFirstSkillAndTheFirstPerk) {
    struct {
        ETutorialState state;
        int steps, skillPoints, perkPoints;
    } cases[] = {{ETutorialState::MenuEquipPhaseCompleted, 3, 1, 0},
                 {ETutorialState::MenuSkillPhaseCompleted, 4, 0, 1}};
    for (const auto& one : cases) {
        SCOPED_TRACE(EnumName(one.state));
        Begin({one.state, {}, one.skillPoints, one.perkPoints});
        world.Run(2);
        for (int step = 0; step < one.steps; step++) {
            EXPECT_EQ(Teacher().CurrentExpectedStep(), step);
            PressIntoTheLight();
        }
        EXPECT_TRUE(IsFree());
        EXPECT_EQ(account.tutorialState, CTutorialMenuController::GetNextState(one.state));
        // The sum covers both cases: a lesson that ends without its point being spent leaves 1
        // here.
        EXPECT_EQ(account.FreeSkillPoints() + account.FreePerkPoints(), 0);
        WaitUntilIdle();
        EXPECT_EQ(KnownToServer(), account.tutorialState);
    }
}

TEST_F(Lessons, LetGoWhenPressesIntoTheLightChangeNothing) {
    Begin({ETutorialState::MenuChestPhaseCompleted, {{EItemId::Armor_ClothVest, 1, 0}}});
    world.Run(2);
    // The press now has no effect and the lesson can't move on. One such press is forgiven, the
    // second ends the lesson without advancing the state.
    Menu().MainTabs()->Tabs()[1].Button->SetInteractable(false);
    PressIntoTheLight();
    EXPECT_FALSE(IsFree());
    PressIntoTheLight();
    EXPECT_TRUE(IsFree());
    EXPECT_FALSE(Light().IsActive());
    EXPECT_EQ(account.tutorialState, ETutorialState::MenuChestPhaseCompleted); // it comes again

    CTutorialMenuStep& step = *Teacher().GetDynamicStep(0, ETutorialState::MenuChestPhaseCompleted);
    step.SetDynamic(*step.Target(), true); // a page fills its rows anew
    world.Run(0.5f);
    EXPECT_FALSE(Light().IsActive());
}
