/*
 * Checks that state behaviours write a randomly picked id into a parameter of the animator, as an
 * integer or as a blend value.
 */
#include "engine/scene/CAnimationPlayRandom.h"
#include "engine/scene/CAnimationPlayRandomBlend.h"
#include "platform/animation/Animator.h"
#include "platform/maths/Random.h"
#include "tests/TestWorld.h"

TEST(AnimationPlayRandom, SetsARandomIdAtEachEntryAndExit) {
    TestWorld world;
    auto graph = std::make_unique<AnimatorGraph>();
    ASSERT_TRUE(Json::Fill(*graph, R"({"parameters": [{"name": "idle", "kind": 1}, {"name": "walk", "kind": 2}],
                                       "layers": [{"states": [{"name": "Idle"}]}]})"));
    // The graph was filled from text, so its loading step is called by hand before an animator
    // uses it.
    static_cast<Record&>(*graph).OnLoad();
    auto& animator = world.Spawn<Animator>({{"graph", graph.get()}});
    CAnimationPlayRandom random;
    CAnimationPlayRandomBlend blend;
    ASSERT_TRUE(Json::Fill(random, R"({"parameter": "idle", "ids": [3, 5, 8]})"));
    ASSERT_TRUE(Json::Fill(blend, R"({"parameter": "walk", "ids": [2]})"));

    // A draw picks index draw * size, rounded down: 0.5 * 3 gives 1 and so 5, 0.99 * 3 gives 2 and
    // so 8.
    Random::Script(std::array{0.5f, 0.99f, 0.0f});
    random.OnStateEnter(animator, 0);
    EXPECT_EQ(animator.GetInt(Hash("idle")), 5);
    random.OnMachineLeave(animator, 0);
    EXPECT_EQ(animator.GetInt(Hash("idle")), 8);
    blend.OnStateLeave(animator, 0);
    EXPECT_EQ(animator.GetFloat(Hash("walk")), 0);
    blend.OnStateEnter(animator, 0);
    EXPECT_EQ(animator.GetFloat(Hash("walk")), 2);

    CAnimationPlayRandom empty;
    // The message must be announced before the call that logs it.
    world.Expect("Idcka por generovaní");
    empty.OnStateEnter(animator, 0);
}
