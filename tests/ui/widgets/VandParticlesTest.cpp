/*
 * Checks the particles that fly between a spot and a counter, and the second set of texture
 * coordinates on UI images. In the first test a module clones an inactive template on Emit and
 * reports each arrival through an event, which the test counts. In the second, an image's mesh is
 * rebuilt after its fill or sprite changes and the coordinates are read from its vertices.
 */
#include "platform/content/Content.h"
#include "platform/render/Sprite.h"
#include "platform/ui/Image.h"
#include "tests/platform/ui/TestCanvas.h"
#include "ui/widgets/CUiSecondUv.h"
#include "ui/widgets/CUiSheetParticle.h"
#include "ui/widgets/CVandParticles.h"
#include "ui/widgets/CVandParticlesModule.h"

TEST(VandParticles, FlyToTheCounterForGainsAndFromItForLosses) {
    TestCanvas stage;
    RectTransform& coin = stage.Place("Coin", {}, {64, 64});
    auto* original = coin.GetObject().Add<CUiSheetParticle>();
    stage.Place("Picture", {}, {64, 64}, &coin).GetObject().Add<Image>();
    // Equal minimum and maximum fix the flight at 0.3 s, so each Run(3) below leaves ample time
    // for every particle to land.
    stage.world.Set(*original, {{"moveDurationMinMax", CUiSheetParticle::SMinMax{0.3f, 0.3f}}});
    original->SetActive(false);
    RectTransform& counter = stage.Place("Counter", {400, 800}, {64, 64});
    auto& coins = stage.world.Spawn<CVandParticlesModule>(
        {{"particleTemplate", original}, {"end", &counter}, {"moduleId", EParticlesModuleID::GoldCoins}},
        &stage.canvas->GetTransform());
    auto& particles = stage.world.Spawn<CVandParticles>({{"modules", &coins}});
    particles.Init();
    EXPECT_EQ(particles[EParticlesModuleID::GoldCoins], &coins);
    // Looking up an id that has no module gives a null result.
    EXPECT_FALSE(particles[EParticlesModuleID::Energy]);

    int arrived = 0, value = 0;
    coins.OnParticleFinished.Add(Bind(&coins, [&](const CUiSheetParticleModule::SParticleModuleData& data) {
        arrived++;
        value = data.OverallValue;
    }));
    coins.Emit(-3, 0);
    stage.world.Step();
    // Fatal on failure, because the next line dereferences the particle.
    ASSERT_TRUE(coins.InChildren<CUiSheetParticle>());
    // A loss starts at the counter: after one step the particle is still within 100 of it.
    EXPECT_LT(Distance(coins.InChildren<CUiSheetParticle>()->Position(), counter.Position()), 100);
    stage.world.Run(3);
    EXPECT_EQ(arrived, 3);
    // The event carries the signed total, not the share of one particle.
    EXPECT_EQ(value, -3);
    coins.Emit(0.5f);
    stage.world.Step();
    // A gain starts far off: the counter's offset of {400, 800} is about 894 long, so one step in,
    // the particle is still over 400 away.
    EXPECT_GT(Distance(coins.InChildren<CUiSheetParticle>()->Position(), counter.Position()), 400);
    stage.world.Run(3);
    // The count runs on from the first burst, hence 3 + 12.
    EXPECT_EQ(arrived, 3 + 12);

    // The number shown grows in steps: 10 shows 10, 11 to 99 stay at 15, and 100 jumps to 25.
    for (auto [amount, shown] : {std::pair{10, 10}, {11, 15}, {99, 15}, {100, 25}})
        EXPECT_EQ(CVandParticles::GetItemParticleAmount(amount), shown);
}

TEST(SecondUv, SpansSlicedAndPartlyFilledImages) {
    TestCanvas stage;
    Image& image = stage.Add<Image>({}, {200, 100});
    image.GetObject().Add<CUiSecondUv>();
    auto corner = [&](size_t index) { return image.GetMesh().vertices.at(index).second; };
    image.SetFill(0.25f);
    EXPECT_EQ(corner(0), (Vec2{0, 0}));
    // A quarter fill cuts the range at 0.25 instead of squeezing the full 0 to 1 into the visible
    // part.
    EXPECT_EQ(corner(2), (Vec2{0.25f, 1}));

    image.SetSprite(Content::Load<Sprite>("shape:sheet"));
    image.SetFill(1);
    // More than four vertices proves that the sprite is sliced, so the bounds below cover more
    // than a plain quad.
    ASSERT_GT(image.GetMesh().vertices.size(), 4u);
    Vec2 low{1, 1}, high;
    for (const UiVertex& vertex : image.GetMesh().vertices) {
        low = {std::min(low.x, vertex.second.x), std::min(low.y, vertex.second.y)};
        high = {std::max(high.x, vertex.second.x), std::max(high.y, vertex.second.y)};
    }
    EXPECT_EQ(low, (Vec2{0, 0}));
    EXPECT_EQ(high, (Vec2{1, 1}));
}
