/*
 * Plays clips through an Animator's state graph and through a ClipPlayer, and checks poses,
 * fields, events and states after exact amounts of time. The fixture builds a door with a wing, a
 * lamp and a listener, and a graph whose texts refer to clips read just before. Handlers and
 * behaviours append single characters to one shared string, so a test can compare the order of
 * events as text. World steps are the only source of time, and a step of zero applies changes
 * without moving it.
 */
#include "platform/animation/Animator.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/text/Text.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/RectTransform.h"
#include "tests/TestWorld.h"
#include "tests/platform/TestContentReader.h"

// Shared by all tests, so the fixture clears it at the start and TakeEvents empties it between
// checks.
static std::string recorded;

// Target of the clips: tracks write its fields, and events call its handlers by name.
class CListener : public Component {
    DESCRIBED(CListener)
public:
    float glow = 0.5f;
    EaseKind kind = EaseKind::Linear;
    // Differs from the 5 in the clip Open, so a test can see the value return when the clip no
    // longer drives it.
    int mood = -3;

private:
    void anim_Step(int foot) { recorded += foot == 1 ? "L" : "R"; }
    void anim_Open() { recorded += "o"; }
    // The value must arrive as unsigned: the 4078825889 used below doesn't fit into a signed
    // 32-bit number.
    void anim_Sound(uint32_t event) { recorded += ToText(event); }
};
DESCRIBE(CListener, Component)
    FIELDS(glow, kind, mood)
    HANDLERS(anim_Step, anim_Open, anim_Sound)
END

class CRecordingBehaviour : public StateBehaviour {
    DESCRIBED(CRecordingBehaviour)
public:
    void OnStateEnter(Animator&, int) override { recorded += "+"; }
    void OnStateLeave(Animator&, int) override { recorded += "-"; }
    void OnMachineEnter(Animator& animator, int) override {
        recorded += "[";
        // Runs before the machine chooses its first state, so "pick > 1" holds and Scratch is
        // selected.
        animator.SetInt(Hash("pick"), 2);
    }
    void OnMachineLeave(Animator&, int) override { recorded += "]"; }
};
DESCRIBE(CRecordingBehaviour, StateBehaviour)
END

class CFigure : public Component, public PoseTarget {
    DESCRIBED(CFigure)
public:
    // Copies the weights, because the span belongs to the caller.
    void ApplyPoses(std::span<const PoseWeight> poses) override { lastPoses.assign(poses.begin(), poses.end()); }
    bool IsSeen() const override { return IsEnabled(); }
    // Adds up all entries of a pose, as the same pose may be listed more than once.
    float Share(std::string_view pose) const {
        float share = 0;
        for (const PoseWeight& one : lastPoses)
            share += one.pose == Hash(pose) ? one.weight : 0;
        return share;
    }
    std::vector<PoseWeight> lastPoses;
};
DESCRIBE(CFigure, Component)
END

class AnimatorTest : public testing::Test {
protected:
    AnimatorTest() {
        recorded.clear();
        reader.Read<Clip>("clips/Shut",
                          R"({"tracks": [{"field": "Wing:Transform.localPosition", "keys": [[0, 0, 0, 0]]}]})");
        reader.Read<Clip>("clips/Open", R"({
            "tracks": [{"field": "Wing:Transform.localPosition", "keys": [[0, 0, 0, 0], [1, 4, 0, 0]], "ease": "Linear"},
                       {"field": "Lamp:SceneObject.active", "keys": [[0, 0], [0.5, 1]]},
                       {"field": "CListener.mood", "keys": [[0, 5]]}],
            "events": [{"at": 1, "call": "anim_Open"}]})");
        reader.Read<Clip>("clips/Walk", R"({"wrap": "Loop", "length": 1,
            "events": [{"at": 0.25, "call": "anim_Step", "value": 1}, {"at": 0.75, "call": "anim_Step", "value": 2}]})");
        reader.Read<Clip>("clips/Hop", R"({"length": 2})");
        reader.Read<CRecordingBehaviour>("ear", "{}");
        // Open leads to Walk only with the trigger and after the clip has run once. The clips of
        // Stride are deliberately listed with the higher position first. Dead can be reached from
        // any state.
        graph = reader.Read<AnimatorGraph>("door", R"({
            "parameters": [{"name": "open"}, {"name": "knock", "kind": "Trigger"}, {"name": "speed", "kind": "Float", "value": 1},
                           {"name": "stride", "kind": "Float"}, {"name": "dead"}, {"name": "pick", "kind": "Int"}],
            "layers": [{
                "states": [
                    {"name": "Shut", "clip": "clips/Shut", "transitions": [{"to": "Open", "when": ["open"], "fade": 0}]},
                    {"name": "Open", "clip": "clips/Open", "speedBy": "speed", "transitions": [
                        {"to": "Walk", "when": ["knock"], "after": 1, "fade": 0.5}]},
                    {"name": "Walk", "clip": "clips/Walk", "behaviours": ["ear"], "transitions": [{"to": "idles", "when": ["knock"], "fade": 0}]},
                    {"name": "Stride", "blendBy": "stride", "blend": [{"at": 1, "clip": "clips/Hop"}, {"at": 0, "clip": "clips/Walk"}]},
                    {"name": "Yawn", "machine": "idles"}, {"name": "Scratch", "machine": "idles"},
                    {"name": "Dead"}],
                "machines": [{"name": "idles", "behaviours": ["ear"], "begin": [{"to": "Yawn", "when": ["pick == 1"]}, {"to": "Scratch", "when": ["pick > 1"]}]}],
                "anyState": [{"to": "Dead", "when": ["dead"], "fade": 0.2}]}]})");
        SceneObject& door = SceneObject::Create("Door");
        // The names Wing and Lamp must match the paths in the tracks, which are relative to the
        // door.
        wing = &SceneObject::Create("Wing", &door.GetTransform()).GetTransform();
        lamp = &SceneObject::Create("Lamp", &door.GetTransform());
        door.Add<CListener>();
        animator = door.Add<Animator>();
        animator->SetGraph(graph);
    }
    // Rounds to whole steps, so a quotient just below an integer doesn't lose one. The default
    // step of 0.125 is exact in binary, which lets tests compare positions with EXPECT_EQ after
    // many steps.
    void Run(float seconds, float step = 0.125f) {
        for (int left = static_cast<int>(std::lround(seconds / step)); left > 0; left--)
            world.Step(step);
    }
    // During a fade this is still the state being left; the one being entered is in Next().
    bool Is(std::string_view state) { return animator->Now().state == Hash(state); }
    std::string TakeEvents() { return std::exchange(recorded, ""); }

    TestWorld world;
    TestContentReader reader;
    AnimatorGraph* graph;
    Animator* animator;
    Transform* wing;
    SceneObject* lamp;
};

TEST_F(AnimatorTest, ATriggerWaitsForItsTransition) {
    animator->SetTrigger(Hash("knock"));
    // No transition from Shut uses the trigger, so it must remain set for later.
    Run(1);
    EXPECT_TRUE(Is("Shut"));
    EXPECT_TRUE(animator->GetBool(Hash("knock")));

    animator->SetBool(Hash("open"), true);
    // The fade is 0, so the state changes within this step, and Open begins at time 0.
    Run(0.125f); // starts the transition to Open
    EXPECT_TRUE(Is("Open"));
    Run(0.5f);
    // Half a second of the linear second from 0 to 4 gives 2, and the lamp's key at 0.5 already
    // counts.
    EXPECT_EQ(wing->LocalPosition(), (Vec3{2, 0, 0}));
    EXPECT_TRUE(lamp->IsActive());
    EXPECT_EQ(animator->Get<CListener>()->mood, 5);
    Run(0.5f); // the clip has ended, so the transition to Walk starts and resets the trigger
    // Walk's behaviour hears of its state when the fade begins, even before the end event of Open
    // is raised.
    EXPECT_EQ(TakeEvents(), "+o");
    EXPECT_FALSE(animator->GetBool(Hash("knock")));
    EXPECT_TRUE(Is("Open"));
    EXPECT_EQ(animator->Next()->state, Hash("Walk"));
    Run(0.25f);
    EXPECT_EQ(wing->LocalPosition(), (Vec3{2, 0, 0})); // half way back to rest, because Walk doesn't animate it
    // The clock of the state being left runs on past the end of its clip.
    EXPECT_GT(animator->Now().time, 1);
    Run(0.25f);
    EXPECT_TRUE(Is("Walk"));
    EXPECT_FALSE(animator->Next());
    EXPECT_EQ(wing->LocalPosition(), Vec3{});
    // Walk has no track for this field, so it returns to the value it had before the animation.
    EXPECT_EQ(animator->Get<CListener>()->mood, -3);
    // Walk has run for 0.5 seconds since the fade began, which passes only its step at 0.25.
    EXPECT_EQ(TakeEvents(), "L");
}

TEST_F(AnimatorTest, ATransitionCanBeInterrupted) {
    animator->Play(Hash("Open"), 0, 1);
    // A step of zero shows the pose at the end of the clip without moving on.
    world.Step(0);
    EXPECT_EQ(wing->LocalPosition(), (Vec3{4, 0, 0}));
    animator->CrossFade(Hash("Walk"), 1);
    Run(0.5f);
    EXPECT_EQ(wing->LocalPosition(), (Vec3{2, 0, 0}));
    // Interrupts the one-second fade halfway, where the wing is at 2, with a fade of 0.2.
    animator->SetBool(Hash("dead"), true);
    world.Step(0);
    EXPECT_EQ(animator->Next()->state, Hash("Dead"));
    EXPECT_TRUE(Is("Open"));
    EXPECT_EQ(wing->LocalPosition(), (Vec3{2, 0, 0})); // no jump
    Run(0.1f, 0.1f);
    // Half of the new fade is over. It starts from the mixed position 2 and not from Open's 4, so
    // the wing is at 1.
    EXPECT_NEAR(wing->LocalPosition().x, 1, 1e-4f);
    Run(0.1f, 0.1f);
    EXPECT_TRUE(Is("Dead"));
    Run(0.5f);
    EXPECT_TRUE(Is("Dead")); // transitions from anyState don't lead to the current state
    EXPECT_FALSE(animator->Next());

    animator->Play(Hash("Walk"));
    EXPECT_TRUE(Is("Walk"));
    // Returns to the first state and also resets the parameters, or "dead" would lead straight
    // back to Dead.
    animator->Rebind();
    EXPECT_TRUE(Is("Shut"));
    EXPECT_FALSE(animator->GetBool(Hash("dead")));
}

TEST_F(AnimatorTest, EventsAreRaisedOncePerLoopAlsoInALongFrame) {
    animator->Play(Hash("Walk"));
    // Drops the "+" from entering Walk.
    TakeEvents();
    world.Step(3.5f);
    // Three whole loops raise LR three times, and the last half loop passes the event at 3.25,
    // which makes seven.
    EXPECT_EQ(TakeEvents(), "LRLRLRL");
    world.Step(0.25f);
    EXPECT_EQ(TakeEvents(), ""); // exactly at the next event, which isn't passed yet
    world.Step(0.01f);
    EXPECT_EQ(TakeEvents(), "R");

    animator->Play(Hash("Open"), 0, 1);
    animator->SetFloat(Hash("speed"), -1);
    world.Step(1.5f);
    EXPECT_EQ(TakeEvents(), "-o"); // leaves Walk, then passes the event at the end backwards
    // Running backwards from 1 for 1.5 seconds, the time goes below zero while the pose stays at
    // the first key.
    EXPECT_FLOAT_EQ(animator->Now().time, -0.5f);
    EXPECT_EQ(wing->LocalPosition(), Vec3{});
}

TEST_F(AnimatorTest, AMachineNotifiesItsBehavioursBeforeItSelectsAState) {
    animator->Play(Hash("Walk"));
    animator->SetTrigger(Hash("knock"));
    TakeEvents();
    world.Step(0.1f);
    EXPECT_TRUE(Is("Scratch"));
    // The machine is entered first, then Walk is left. Scratch has no behaviour of its own, so the
    // "+" comes from the machine's, which also hears about the states inside it.
    EXPECT_EQ(TakeEvents(), "[-+");
}

TEST_F(AnimatorTest, OnceClipsEndTheirStateAndHoldClipsStay) {
    reader.Read<Clip>("Blow", R"({"length": 0.5})");
    reader.Read<Clip>("Lie", R"({"length": 0.5, "wrap": "Hold"})");
    animator->SetGraph(reader.Read<AnimatorGraph>("fighter", R"({"layers": [{
        "over": [{"to": "Stand", "fade": 0}],
        "states": [{"name": "Stand"}, {"name": "Blow", "clip": "Blow"}, {"name": "Lie", "clip": "Lie"}]}]})"));
    // The fade is shorter than one step of 0.125, so Blow is the current state after the first.
    animator->CrossFade(Hash("Blow"), 0.1f);
    Run(0.375f);
    EXPECT_TRUE(Is("Blow"));
    // At 0.625 seconds the clip of 0.5 is over, and the layer's "over" transition leads to Stand.
    // Lie has the same length, but its wrap is Hold, so it never counts as over.
    Run(0.25f);
    EXPECT_TRUE(Is("Stand"));
    animator->Play(Hash("Lie"));
    Run(2);
    EXPECT_TRUE(Is("Lie"));
}

TEST_F(AnimatorTest, AHeldPoseIsLeftSmoothly) {
    auto* figure = SceneObject::Create("Body", &animator->GetTransform()).Add<CFigure>();
    reader.Read<Clip>("Crouch", R"({"wrap": "Hold", "poses": [{"pose": "low", "seconds": 0.1}]})");
    animator->SetGraph(reader.Read<AnimatorGraph>("fighter", R"({"layers": [{
        "states": [{"name": "Crouch", "clip": "Crouch"}, {"name": "Stand"}]}]})"));
    Run(1);
    animator->CrossFade(Hash("Stand"), 0.1f);
    world.Step();
    // The crouch ended long ago and is only held, but it must still take part in the fade instead
    // of vanishing with the first step.
    EXPECT_GT(figure->Share("low"), 0.5f);
}

TEST_F(AnimatorTest, AStateCanHaveAMinimumFade) {
    animator->SetGraph(reader.Read<AnimatorGraph>("digger", R"({"parameters": [{"name": "dead"}], "layers": [{
        "anyState": [{"to": "Fall", "when": ["dead"], "fade": 0.05}],
        "states": [{"name": "Stand"}, {"name": "Below", "fade": 0.4}, {"name": "Fall"}]}]})"));
    // The transition asks for 0.05 seconds in both cases. Stand allows that, while Below stretches
    // any shorter fade out of it to its own 0.4.
    for (auto [from, takes] : {std::pair{"Stand", 0.05f}, {"Below", 0.4f}}) {
        // Must be reset before Play: in the second round it is still set, and anyState would lead
        // back to Fall at once.
        animator->SetBool(Hash("dead"), false);
        animator->Play(Hash(from));
        animator->SetBool(Hash("dead"), true);
        world.Step(0.01f);
        // Ends about 0.02 seconds before the fade does, and the next run ends about 0.04 after it.
        Run(takes - 0.03f, 0.01f);
        EXPECT_TRUE(Is(from));
        Run(0.06f, 0.01f);
        EXPECT_TRUE(Is("Fall"));
    }
}

TEST_F(AnimatorTest, ABlendInterpolatesTheLengthOfItsClips) {
    animator->Play(Hash("Stride"));
    EXPECT_FLOAT_EQ(animator->Now().length, 1);
    animator->SetFloat(Hash("stride"), 0.5f);
    // Halfway between Walk with 1 second and Hop with 2. The length follows the parameter without
    // a step.
    EXPECT_FLOAT_EQ(animator->Now().length, 1.5f);
    world.Step(0.75f);
    // The time is a share of the length: 0.75 / 1.5 = 0.5.
    EXPECT_FLOAT_EQ(animator->Now().time, 0.5f);
    animator->Replace("Walk", reader.Read<Clip>("other/Run", R"({"length": 4})"));
    // The replacement lasts 4 seconds, so the mean with Hop is (4 + 2) / 2 = 3.
    EXPECT_FLOAT_EQ(animator->Now().length, 3);
}

TEST_F(AnimatorTest, UnknownNamesChangeNothing) {
    animator->Play(Hash("Nowhere"));
    // The state exists, but the graph has no layer 7.
    animator->CrossFade(Hash("Open"), 1, 7);
    animator->SetBool(Hash("nothing"), true);
    EXPECT_FALSE(animator->GetBool(Hash("nothing")));
    EXPECT_TRUE(Is("Shut"));
    EXPECT_FALSE(animator->Next());
}

TEST_F(AnimatorTest, KeyPosesAreBlendedOnTheFigure) {
    SceneObject& body = SceneObject::Create("Body", &animator->GetTransform());
    auto* figure = body.Add<CFigure>();
    auto* run = reader.Read<Clip>(
        "Run", R"({"wrap": "Loop", "poses": [{"pose": "step1", "seconds": 0.5}, {"pose": "step2", "seconds": 0.5}]})");
    auto* player = animator->GetObject().Add<ClipPlayer>();
    player->Add(run);
    player->Play();
    world.Step(0.25f);
    // The seconds are the time taken to reach a pose, and a loop starts from its last one. So at
    // 0.25 the figure is halfway from step2 to step1, and at 0.5 it has reached step1.
    EXPECT_FLOAT_EQ(figure->Share("step1"), 0.5f);
    EXPECT_FLOAT_EQ(figure->Share("step2"), 0.5f);
    world.Step(0.25f);
    EXPECT_FLOAT_EQ(figure->Share("step1"), 1);
    EXPECT_FLOAT_EQ(figure->Share("step2"), 0);
}

// Looping clips sleep while they are hidden, unless they have event handlers.
TEST_F(AnimatorTest, LoopingClipsSleepWhileHidden) {
    SceneObject& page = SceneObject::Create("Page");
    auto* group = page.Add<CanvasGroup>();
    auto play = [&](std::string_view name, std::string_view clip, Transform* parent) -> ClipPlayer& {
        SceneObject& object = SceneObject::Create(name, parent);
        object.Add<RectTransform>();
        object.Add<CListener>();
        auto* player = object.Add<ClipPlayer>();
        player->Add(reader.Read<Clip>(name, clip));
        player->Play();
        return *player;
    };
    constexpr auto glows =
        R"({"wrap": "Loop", "length": 8, "tracks": [{"field": "CListener.glow", "keys": [[0, 0], [8, 1]]}]})";
    ClipPlayer& glow = play("Glow", glows, &page.GetTransform());
    ClipPlayer& once = play("Once", R"({"wrap": "Hold", "length": 8})", &page.GetTransform());
    ClipPlayer& withEvents = play(
        "Heard", R"({"wrap": "Loop", "length": 8, "events": [{"at": 1, "call": "anim_Open"}]})", &page.GetTransform());
    ClipPlayer& elsewhere = play("Elsewhere", glows, nullptr);
    ClipPlayer& breath = play("Breath", R"({"wrap": "Loop", "poses": [{"pose": "step1", "seconds": 8}]})", nullptr);
    auto* body = SceneObject::Create("Body", &breath.GetTransform()).Add<CFigure>();
    // Steps the world once for each player and notes whether that player's time grew. The clips
    // last 8 seconds and the four calls take only 2.5, so no loop wraps back to a smaller time and
    // no clip ends.
    auto moved = [&] {
        std::string all;
        for (ClipPlayer* player : {&glow, &once, &withEvents, &elsewhere, &breath}) {
            const float before = player->State().time;
            world.Step(0.125f);
            all += player->State().time > before ? '+' : '-';
        }
        return all;
    };
    EXPECT_EQ(moved(), "+++++");
    group->SetAlpha(0);
    EXPECT_EQ(moved(), "+++++"); // invisible, but still touchable
    group->SetCatchesPointer(false);
    body->SetEnabled(false);
    // Only Glow and Breath sleep: the first is on the hidden page, and the second moves a figure
    // that isn't seen. Once runs on because it doesn't loop, Heard because of its event, and
    // Elsewhere because it isn't on the page.
    EXPECT_EQ(moved(), "-+++-");
    body->SetEnabled(true);
    // Taking the object off the hidden page is enough to wake its clip.
    glow.GetTransform().SetParent(nullptr);
    EXPECT_EQ(moved(), "+++++");
}

TEST_F(AnimatorTest, AClipPlayerHoldsLoopsAndPlaysBackwards) {
    // Otherwise the Animator on the same object would write the wing's transform as well.
    animator->SetEnabled(false);
    auto* player = animator->GetObject().Add<ClipPlayer>();
    player->Add(reader.Read<Clip>("Fade", R"({
        "tracks": [{"field": "CListener.glow", "keys": [[0, 0], [1, 1]], "ease": "Linear"},
                   {"field": "CListener.kind", "keys": [[0, 0], [0.5, 3]]},
                   {"field": "Wing:Transform.localEuler.y", "keys": [[0, 0], [1, 90]], "ease": "Linear"}],
        "events": [{"at": 0, "call": "anim_Sound", "value": 4078825889}, {"at": 1, "call": "anim_Open"}]})"));
    auto* listener = player->Get<CListener>();
    player->Play("Fade");
    world.Step(0); // the game is paused
    // The field started at 0.5, so the first pose is applied even though no time passes.
    EXPECT_EQ(listener->glow, 0);
    world.Step(0.5f);
    // The event at 0 is raised once, although both the empty step and this one begin there.
    EXPECT_EQ(TakeEvents(), "4078825889");
    EXPECT_FLOAT_EQ(listener->glow, 0.5f);
    EXPECT_EQ(listener->kind, static_cast<EaseKind>(3));
    EXPECT_NEAR(wing->LocalEuler().y, 45, 1e-3f);
    EXPECT_FLOAT_EQ(player->State("Fade").time, 0.5f);
    world.Step(2);
    EXPECT_EQ(TakeEvents(), "o");
    EXPECT_FALSE(player->IsPlaying());
    EXPECT_EQ(listener->glow, 1); // the last pose remains
    // A clip that has ended is rewound, while its last pose stays on the object.
    EXPECT_EQ(player->State().time, 0);

    // Like a closing menu: backwards from the end, and held at the start.
    player->Play();
    // Changes a copy of the state and assigns it as a whole after Play, to start at the end with
    // negative speed.
    player->State() = [state = player->State()]() mutable {
        state.speed = -1, state.time = 1, state.wrap = WrapKind::Hold;
        return state;
    }();
    // Shows the new time at once, without waiting for a step.
    player->Apply();
    EXPECT_EQ(listener->glow, 1);
    Run(1.25f);
    EXPECT_EQ(listener->glow, 0);
    EXPECT_EQ(player->State().time, 0);
    EXPECT_FALSE(player->IsPlaying());

    // The state keeps its speed and wrap between plays, so they are set again for the loop.
    player->State().speed = 1;
    player->State().wrap = WrapKind::Loop;
    TakeEvents();
    player->Play();
    world.Step(2.25f);
    // In 2.25 seconds the loop passes its start at 0, 1 and 2 and its end twice. At each seam the
    // end event precedes the start event.
    EXPECT_EQ(TakeEvents(), "4078825889o4078825889o4078825889");
    EXPECT_FLOAT_EQ(listener->glow, 0.25f);
    player->Stop();
    EXPECT_EQ(player->State().time, 0);
    // Stop rewinds the time but leaves the fields as they were last written.
    EXPECT_FLOAT_EQ(listener->glow, 0.25f);
}

TEST_F(AnimatorTest, AnInterruptedClipRestarts) {
    auto* player = animator->GetObject().Add<ClipPlayer>();
    player->Add(reader.Read<Clip>("Glow", R"({"wrap": "Loop", "length": 1})"));
    player->Add(reader.Read<Clip>("Warn", R"({"wrap": "Hold", "length": 1})"));
    player->Play("Warn");
    world.Step(0.75f);
    player->Play("Glow");
    player->Play("Warn");
    // Switching to Glow abandons Warn at 0.75, and playing it again must not resume there.
    EXPECT_EQ(player->State("Warn").time, 0);
}
