/*
 * Checks small scene components: static batchers that report missing data, objects that are lifted
 * or switched for lightmapping, and layers set for a whole tree. Each test builds its objects in
 * its own world, calls the component and compares the state of the objects, or announces the
 * messages it must log.
 */
#include "engine/scene/CLightMapSettings.h"
#include "engine/scene/CLightmappDisable.h"
#include "engine/scene/CStaticBatcher.h"
#include "engine/scene/CStaticBatcherAutomatic.h"
#include "platform/scene/Transform.h"
#include "tests/TestWorld.h"

TEST(StaticBatcher, BakesOnlyIfActive) {
    TestWorld world;
    world.Spawn<CStaticBatcher>().GetObject().SetActive(false);
    // The only batcher is inactive, so no message is announced before this call.
    CStaticBatcherBase::InitAll();
    world.Expect("Nejsou data pro static batching.");
    world.Expect("Autamoatic static batcher je prázdný!");
    world.Spawn<CStaticBatcher>();
    world.Spawn<CStaticBatcherAutomatic>();
    CStaticBatcherBase::InitAll();
}

TEST(LightMapSettings, LiftTheirObjectAndPutItBack) {
    TestWorld world;
    auto& settings = world.Spawn<CLightMapSettings>();
    SceneObject& object = settings.GetObject();
    settings.GetTransform().SetPosition({1, 2, 3});
    object.SetActive(false);
    settings.SetState(3);
    // The second call must not save the lifted position as the original, or Revert would put the
    // object back at a height of 800 instead of 2.
    settings.SetState(4);
    EXPECT_TRUE(object.IsActive());
    // Only the height changes; x and z stay.
    EXPECT_EQ(settings.Position(), (Vec3{1, 800, 3}));
    settings.Revert();
    EXPECT_FALSE(object.IsActive());
    EXPECT_EQ(settings.Position(), (Vec3{1, 2, 3}));

    using ELightmappState = CLightmappDisable::ELightmappState;
    for (auto state : {ELightmappState::Enable, ELightmappState::Disable}) {
        auto& lamp = world.Spawn<CLightmappDisable>({{"StateForLightmapping", state}});
        lamp.SetState(true);
        // The lamp is active when the lightmapping state matches its own: an Enable lamp is on
        // during it and off after it, a Disable lamp the reverse.
        EXPECT_EQ(lamp.GetObject().IsActive(), state == ELightmappState::Enable);
        lamp.SetState(false);
        EXPECT_EQ(lamp.GetObject().IsActive(), state == ELightmappState::Disable);
    }
}

// A camera in the menus sees only one layer, so all parts of a model must be on it.
TEST(SceneTools, ALayerIsSetForAllDescendants) {
    TestWorld world;
    SceneObject& champion = SceneObject::Create("Champion");
    SceneObject& hand = SceneObject::Create("Hand", &champion.GetTransform());
    const SceneObject& gun = SceneObject::Create("Gun", &hand.GetTransform());
    champion.SetLayerOfTree(5);
    EXPECT_EQ(gun.Layer(), 5);
}
