/*
 * Checks an emitter that sends copies of a template particle from one point to another and reports
 * each arrival. The fixture gives the template fixed times, so the tests can work out how many
 * particles are in flight at a moment. Finished particles stay as inactive children of the emitter
 * and are used again. The last two tests leave the emitter aside and check the picture's mesh on
 * the template itself.
 */
#include "platform/render/Sprite.h"
#include "platform/scene/Time.h"
#include "platform/ui/Image.h"
#include "tests/platform/ui/TestCanvas.h"
#include "ui/widgets/CUiSheetParticle.h"
#include "ui/widgets/CUiSheetParticleModule.h"

// Particles that fly for 0.5 s.
class SheetParticles : public testing::Test {
protected:
    SheetParticles() {
        RectTransform& root = stage.Place("Coin", {}, {64, 64});
        original = root.GetObject().Add<CUiSheetParticle>();
        stage.Place("Picture", {}, {64, 64}, &root).GetObject().Add<Image>();
        using Range = CUiSheetParticle::SMinMax;
        // Equal minimum and maximum remove the randomness: 0.1 + 0.1 + 0.3 gives the 0.5 s of a
        // flight.
        stage.world.Set(*original, {{"popDurationMinMax", Range{0.1f, 0.1f}},
                                    {"stayTimeMinMax", Range{0.1f, 0.1f}},
                                    {"moveDurationMinMax", Range{0.3f, 0.3f}}});
        original->SetActive(false);
        emitter = stage.Place("Shower", {}, {10, 10}).GetObject().Add<CUiSheetParticleModule>();
        stage.world.Set(*emitter, {{"particleTemplate", original}});
        emitter->Init();
        emitter->OnParticleFinished.Add(Bind(emitter, [this](const CUiSheetParticleModule::SParticleModuleData& data) {
            arrived++;
            last = data;
        }));
    }
    bool Emit(int count, float seconds) { return emitter->Emit(count, seconds, {100, 100, 0}, {900, 1800, 0}, 500); }
    int Made() const { return emitter->GetTransform().ChildCount(); }
    // Counts active particles only, while Made also includes those waiting to be used again.
    int Flying() const { return static_cast<int>(emitter->AllInChildren<CUiSheetParticle>().size()); }

    TestCanvas stage;
    CUiSheetParticle* original = nullptr;
    CUiSheetParticleModule* emitter = nullptr;
    int arrived = 0;
    CUiSheetParticleModule::SParticleModuleData last{};
};

TEST_F(SheetParticles, AreEmittedEvenlyArriveAndAreReused) {
    for (int round = 0; round < 2; round++) {
        arrived = 0;
        EXPECT_TRUE(Emit(10, 1));
        // Refused, because the first emission is still running.
        EXPECT_FALSE(Emit(10, 1));
        stage.world.Run(0.45f);
        // One particle leaves every 0.1 s, at 0, 0.1, 0.2, 0.3 and 0.4 s, and the first arrives
        // only at 0.5 s.
        EXPECT_EQ(Flying(), 5);
        stage.world.Run(1.3f);
        EXPECT_EQ(arrived, 10);
        EXPECT_EQ(last.CurrentArrived, 10);
        EXPECT_EQ(last.AllSpawned, 10);
        EXPECT_EQ(last.OverallValue, 500);
        EXPECT_EQ(Flying(), 0);
    }
    // With so few in flight at once, two rounds of ten need no more than seven objects.
    EXPECT_LE(Made(), 7);
}

TEST_F(SheetParticles, FlyAfterEmptyAndInterruptedEmissions) {
    EXPECT_TRUE(Emit(0, 1));
    // An empty emission is accepted but ends at once, so it doesn't block the next one.
    EXPECT_FALSE(emitter->IsEmiting());
    EXPECT_TRUE(Emit(20, 1));
    stage.world.Run(0.3f);
    emitter->GetObject().SetActive(false);
    stage.world.Run(0.3f);
    emitter->GetObject().SetActive(true);
    stage.world.Run(0.3f);
    // By now 0.6 s have passed since the interruption, longer than a flight. The rest of the
    // twenty must not follow when the emitter is active again.
    EXPECT_EQ(Flying(), 0) << "the emitted ones should have arrived";
    arrived = 0;
    // Without a positive duration all particles leave together, in the step after the call.
    for (float seconds : {0.0f, -1.0f}) {
        EXPECT_TRUE(Emit(3, seconds));
        EXPECT_EQ(Flying(), 0);
        stage.world.Step();
        EXPECT_EQ(Flying(), 3);
        stage.world.Run(0.7f);
    }
    EXPECT_EQ(arrived, 6);
}

TEST_F(SheetParticles, UseANewSpriteWhenReused) {
    Sprite silver;
    EXPECT_TRUE(Emit(1, 0));
    stage.world.Run(0.2f);
    emitter->SetSprite(&silver, false, false);
    // A particle in flight keeps the picture it started with. The new sprite applies from the next
    // emission, even though that uses the same object.
    EXPECT_FALSE(emitter->InChildren<CUiSheetParticle>()->GetSprite());
    stage.world.Run(0.6f);
    EXPECT_TRUE(Emit(1, 0));
    stage.world.Run(0.2f);
    EXPECT_EQ(emitter->InChildren<CUiSheetParticle>()->GetSprite(), &silver);
    EXPECT_EQ(Made(), 1);
}

TEST_F(SheetParticles, AnimateThroughTheirSpriteSheet) {
    stage.world.Set(*original, {{"columns", 4}, {"rows", 2}, {"rowToDisplay", 2}});
    original->Init(stage.canvas);
    // The template is inactive, so the search has to include inactive objects.
    Image* picture = original->InChildren<Image>(true);
    original->UpdateUvs(2.05f); // the second frame at 30 frames per second
    const UiMesh& mesh = picture->GetMesh();
    ASSERT_EQ(mesh.vertices.size(), 4u);
    // A cell is 1/4 wide and 1/2 high, so these corners enclose the third column in the upper half
    // of the sheet.
    EXPECT_EQ(mesh.vertices[0].coordinates, (Vec2{0.5f, 0.5f}));
    EXPECT_EQ(mesh.vertices[3].coordinates, (Vec2{0.75f, 1}));
}

TEST_F(SheetParticles, KeepTheAspectRatioOfTheirSprite) {
    stage.world.Set(*original, {{"useAtlas", true}});
    original->Init(stage.canvas);
    Sprite gun;
    gun.SetRect({0, 0, 200, 50});
    original->SetSprite(&gun, false);
    const UiMesh& mesh = original->InChildren<Image>(true)->GetMesh();
    ASSERT_EQ(mesh.vertices.size(), 4u);
    // The sprite is four times as wide as high, so in a square of 64 it fills the width and only
    // 64 / 4 = 16 of the height.
    EXPECT_EQ(mesh.vertices[3].position, (Vec3{64, 16, 0}));
}
