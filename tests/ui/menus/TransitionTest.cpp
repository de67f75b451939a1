/*
 * Plays menu transitions made of a clip, an animator with one or two states, or a fade, and checks
 * the menu's height or alpha and its state along the way. The fixture's constructor reads the
 * clips, graphs and transitions by name and stops game time. Add then builds a menu with the
 * component that its transition needs and calls Begin, after which the tests send requests and let
 * time run. The slides run on real time, while the fade at the end waits for the game's clock.
 */
#include "platform/animation/Animator.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/ui/CanvasGroup.h"
#include "tests/ui/menus/MenuManagerFixture.h"
#include "ui/menus/CMenuStrategyBlend.h"
#include "ui/menus/CMenuStrategyComplexAnimator.h"
#include "ui/menus/CMenuStrategySimpleAnimation.h"
#include "ui/menus/CMenuStrategySimpleAnimator.h"

// Menus that slide up by 100 when they open, with each kind of transition. Game time is paused.
class Transitions : public MenuManagerFixture {
protected:
    Transitions() {
        // With game time stopped, a slide moves only if its player is set to real time, as Add
        // does.
        Time::SetScale(0);
        // The linear track rises from 0 to 100 in one second, so the height after t seconds is 100
        // * t. The clip "Down" mirrors it, which gives the same height at 1 - t.
        author.Read<Clip>("Anim", R"({ "wrap": "Hold", "tracks": [
            { "field": "Transform.localPosition", "ease": "Linear", "keys": [[0, 0, 0, 0], [1, 0, 100, 0]] }] })");
        author.Read<Clip>("Down", R"({ "wrap": "Hold", "tracks": [
            { "field": "Transform.localPosition", "ease": "Linear", "keys": [[0, 0, 100, 0], [1, 0, 0, 0]] }] })");
        // There is no state for closing here, so both directions have to use this one, whose speed
        // comes from a parameter.
        author.Read<AnimatorGraph>("one",
                                   R"({ "parameters": [{ "name": "SpeedMultiplicator", "kind": "Float", "value": 1 }],
            "layers": [{ "states": [{ "name": "Anim", "clip": "Anim", "speedBy": "SpeedMultiplicator" }] }] })");
        author.Read<AnimatorGraph>("two", R"({ "layers": [{ "states": [
            { "name": "Opening", "clip": "Anim" }, { "name": "Closing", "clip": "Down" }] }] })");
        author.Read<CMenuStrategySimpleAnimation>("clip", "{}");
        author.Read<CMenuStrategySimpleAnimator>("one state", "{}");
        author.Read<CMenuStrategyComplexAnimator>("two states", "{}");
    }
    // The time scale is global and would stay at 0 for the tests that follow.
    ~Transitions() override { Time::SetScale(1); }

    // Expects one of the three slide names, since a name other than "clip" or "one state" gets the
    // graph with two states. It calls Begin itself once the player is in place, so its callers
    // must not.
    CTestMenu& Add(std::string_view transition) {
        auto& menu = AddMenu(0, transition);
        if (transition == "clip") {
            auto* player = menu.GetObject().Add<ClipPlayer>();
            Fill(*player, R"({ "clips": ["Anim"], "realTime": true, "playsOnEnable": false })");
        } else {
            auto* animator = menu.GetObject().Add<Animator>();
            Fill(*animator, transition == "one state" ? R"({ "graph": "one", "realTime": true })"
                                                      : R"({ "graph": "two", "realTime": true })");
        }
        Begin();
        return menu;
    }
    // Sets the fields from JSON and then tells the component that they changed. If the text can't
    // be parsed, the && keeps the empty node from being used and the parser's message is printed.
    void Fill(Component& component, std::string_view text) {
        std::string fault;
        auto node = ParseJson(text, &fault);
        EXPECT_TRUE(node && author.Fill(component.GetType(), &component, *node)) << fault << author.Why();
        FieldsChanged(component);
    }
    static float Height(const CMenuBase& menu) { return menu.GetTransform().LocalPosition().y; }
};

// Runs its tests once for each name in the list below, which Add turns into the matching
// component.
class EachTransition : public Transitions, public testing::WithParamInterface<const char*> {};
INSTANTIATE_TEST_SUITE_P(Kinds, EachTransition, testing::Values("clip", "one state", "two states"));

TEST_P(EachTransition, OpensAndClosesWhileTheGameIsPaused) {
    CTestMenu& menu = Add(GetParam());
    // The second round starts from the state that closing left behind. If the slide weren't reset,
    // the height after 0.5 s would not be near 50 again.
    for (int round = 0; round < 2; round++) {
        menus.OpenMenu(0);
        world.Run(0.5f);
        EXPECT_NEAR(Height(menu), 50, 5);
        EXPECT_EQ(menu.MenuState(), EMenuState::Opening);
        world.Run(0.7f);
        EXPECT_EQ(menu.MenuState(), EMenuState::Opened);
        // 1.2 s have passed for a clip of one second, and "Hold" keeps its last position.
        EXPECT_NEAR(Height(menu), 100, 3);
        menus.CloseMenu(0);
        world.Run(1.2f);
        EXPECT_EQ(menu.MenuState(), EMenuState::Closed);
    }
}

TEST_P(EachTransition, CanSkipToTheOpenedState) {
    CTestMenu& menu = Add(GetParam());
    menus.OpenMenuRaw(0);
    EXPECT_NEAR(Height(menu), 100, 1);
    // If the skipped slide started to play after all, the height would be about 50 by now.
    world.Run(0.5f);
    EXPECT_NEAR(Height(menu), 100, 1);
    menu.DisableMenu();
    world.Run(1.2f);
    EXPECT_EQ(menu.MenuState(), EMenuState::Closed);
    menus.OpenMenuRaw(0);
    EXPECT_NEAR(Height(menu), 100, 1) << "after it was closed";
}

TEST_F(Transitions, AnInterruptedOpeningClosesFromTheMirroredPoint) {
    CTestMenu& menu = Add("two states");
    menus.OpenMenu(0);
    world.Run(0.3f);
    menu.DisableMenu();
    // Interrupted at 0.3 s the menu is at height 30. The closing clip has that height at 1 - 0.3 =
    // 0.7 s, so starting there avoids a jump.
    EXPECT_EQ(menu.Get<Animator>()->Now().state, Hash("Closing"));
    float rest = menu.Get<Animator>()->Now().time;
    menu.EnableMenu({});
    EXPECT_EQ(menu.Get<Animator>()->Now().state, Hash("Opening"));
    // Slightly below 0.7, since the opening may have run a frame longer than 0.3 s.
    EXPECT_GE(rest, 0.69f);
    world.Run(1.2f);
    EXPECT_EQ(menu.MenuState(), EMenuState::Opened);
    EXPECT_NEAR(Height(menu), 100, 1);
}

TEST_F(Transitions, AFadeWaitsForItsDelayAndForTheGamesClock) {
    // A speed of 2 means the fade takes half a second, and it begins after a delay of half a
    // second.
    author.Read<CMenuStrategyBlend>("late", R"({ "speed": 2, "delay": 0.5 })");
    auto& menu = AddMenu(0, "late");
    Begin();
    menu.Get<CanvasGroup>()->SetAlpha(0);
    menus.OpenMenu(0);
    // Neither the delay nor the fade may use up this time, because the game's clock stands still.
    world.Run(2);
    EXPECT_EQ(menu.Get<CanvasGroup>()->Alpha(), 0);
    Time::SetScale(1);
    world.Run(0.48f);
    EXPECT_EQ(menu.Get<CanvasGroup>()->Alpha(), 0);
    // 0.78 s of game time less the delay leaves 0.28 s, and at speed 2 the alpha is about 0.56.
    // The whole fade ends after one second.
    world.Run(0.3f);
    EXPECT_NEAR(menu.Get<CanvasGroup>()->Alpha(), 0.5f, 0.1f);
    world.Run(0.4f);
    EXPECT_EQ(menu.MenuState(), EMenuState::Opened);
}
