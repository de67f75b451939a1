/*
 * Lets small animals live in an otherwise plain test world and samples their transforms, joints
 * and animator flags as time runs. Activating the creature object starts a visit and deactivating
 * it ends one, so the tests place the nest and set chances before switching it on. Chances are set
 * to 1.1, above any roll between 0 and 1, so that luck doesn't decide the outcome.
 */
#include "ai/CDynamicProps.h"
#include "ai/CDynamicPropsManager.h"
#include "app/settings/CSettings.h"
#include "platform/animation/Animator.h"
#include "platform/animation/Hash.h"
#include "platform/content/Content.h"
#include "platform/maths/Random.h"
#include "platform/render/Figure.h"
#include "platform/scene/Transform.h"
#include "tests/TestWorld.h"

TEST(Creatures, StartAtTheirPositionAndMoveAround) {
    TestWorld world;
    SceneObject& nest = *Instantiate(Content::Load<SceneObject>("creatures/Cat"));
    nest.GetTransform().SetPosition({10, 0, 20});
    SceneObject& cat = nest.GetTransform().Find("Creature")->GetObject();
    cat.GetTransform().SetLocalPosition({0, 0, 2});
    for (int visit = 0; visit < 2; visit++) {
        cat.SetActive(true);
        // The nest at z 20 plus the local offset of 2 gives 22. On the second visit this also
        // shows that the cat starts there again after having wandered off.
        EXPECT_LT(Distance(cat.GetTransform().Position(), {10, 0, 22}), 0.01f);
        float distance = 0;
        for (int second = 0; second < 30; second++) {
            Vec3 before = cat.GetTransform().Position();
            world.Run(1);
            // Adds up one-second moves, so walking to and fro counts although the cat ends near
            // its start.
            distance += Distance(before, cat.GetTransform().Position());
            EXPECT_LT(std::abs(cat.GetTransform().Position().z - 20), 5);
            EXPECT_LT(std::abs(cat.GetTransform().Position().x - 10), 1);
        }
        EXPECT_GT(distance, 4);
        cat.SetActive(false);
    }
}

TEST(Creatures, HideAndReappearBeforeMoving) {
    TestWorld world;
    for (const char* kind : {"creatures/Frog", "creatures/Lizard"}) {
        SceneObject& nest = *Instantiate(Content::Load<SceneObject>(kind));
        SceneObject& creature = nest.GetTransform().Find("Creature")->GetObject();
        world.Set(*creature.Get<CDynamicProps>(), {{"hideChance", 1.1f}});
        creature.SetActive(true);
        Transform& body = *creature.Get<Figure>()->Joint("Body");
        float hidden = 0, walked = 0;
        for (int i = 0; i < 600; i++) {
            world.Run(0.1f);
            // Measures unbroken walking only: a single sample without the flag sets it back to 0.
            walked = creature.Get<Animator>()->GetBool(Hash("isWalking")) ? walked + 0.1f : 0;
            hidden += body.Position().y < 0 ? 0.1f : 0;
            // A creature may still be below ground when it begins to walk, but not after about
            // half a second.
            EXPECT_TRUE(walked < 0.5f || body.Position().y > 0);
        }
        EXPECT_GT(hidden, 4);
        creature.SetActive(false);
    }
}

TEST(Creatures, AreHiddenAtLowQuality) {
    TestWorld world;
    SceneObject& cat = SceneObject::Create("Cat");
    auto& manager = world.Spawn<CDynamicPropsManager>({{"dynamicProps", &cat}, {"chanceToSpawn", 1.1f}});
    for (EQuality quality : {EQuality::Medium, EQuality::High}) {
        CSettings::Global().SetQuality(quality);
        manager.SpawnDynamicProps();
        // The spawn chance is certain in both passes, so quality alone decides whether the cat
        // shows.
        EXPECT_EQ(cat.IsActive(), quality == EQuality::High);
    }
}
