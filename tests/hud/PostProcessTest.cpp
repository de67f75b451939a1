/*
 * Checks the picture effects by what they compute and hold, not by comparing images: the sizes and
 * release of the bloom textures, the textures and camera state of a post process controller at
 * each quality, the colours a grading matrix gives, and how many render calls a frame makes.
 * Quality, texture pool and window are shared state, so each test puts back, releases or closes
 * what it used.
 */
#include "app/settings/CSettings.h"
#include "hud/effects/CPostProcessController.h"
#include "hud/effects/CSimlyColorGrade.h"
#include "platform/device/Device.h"
#include "platform/device/Window.h"
#include "platform/render/Camera.h"
#include "platform/render/FrameRenderer.h"
#include "platform/render/Material.h"
#include "platform/render/RenderTexture.h"
#include "platform/text/Text.h"
#include "tests/hud/RunMenusFixture.h"

TEST(Bloom, DownsamplesAndReleasesItsTextures) {
    TestWorld world;
    struct {
        float downsample;
        Size source, first;
    } sizes[] = {{0.5f, {1280, 720}, {360, 202}}, {1, {500, 900}, {500, 900}}, {0.25f, {720, 1280}, {180, 320}}};
    // The width is the shorter side times the factor, and the height keeps the proportions: 1280 x
    // 720 at 0.5 gives 720 * 0.5 = 360, then 360 * 720 / 1280 = 202.5, cut to 202.
    for (const auto& [downsample, source, first] : sizes) {
        CBloom bloom;
        Json::Fill(bloom, "{\"initialScreenDownsample\":" + ToText(downsample) + "}");
        EXPECT_EQ(bloom.FirstLevel(source), first);
    }

    auto& controller = world.Spawn<CPostProcessController>();
    Material compose;
    RenderTexture* source = RenderTexture::Take(64, 48);
    // 16 is more often than this texture can be halved: 64 is down to one pixel after six times.
    for (int levels : {1, 3, 16}) {
        auto bloom = std::make_unique<CBloom>();
        Json::Fill(*bloom, "{\"downsampleIterations\":" + ToText(levels) + "}");
        bloom->Init();
        for (int i = 0; i < 2; i++) { // the second texture replaces the first
            bloom->Apply(controller, source, source, compose);
            ASSERT_TRUE(bloom->BloomTex());
            EXPECT_EQ(bloom->BloomTex()->GetSize(), (Size{64, 48}));
        }
        RenderTexture* last = bloom->BloomTex();
        bloom.reset();
        // The same pointer comes back only if the texture was returned to the pool. source has
        // this size too, but it is still held and can't be handed out instead.
        EXPECT_EQ(RenderTexture::Take(64, 48), last) << "its end must release it";
        last->Release();
    }
    source->Release();
}

TEST(PostProcess, RecreatesItsTexturesWhenTheQualityChanges) {
    TestWorld world;
    auto& settings = CSettings::Global();
    settings.Forget(); // an earlier test may have loaded fonts for its language
    settings.LoadDefaults();
    EQuality before = settings.Quality();
    // Starting from Ultra makes each step of the loop below a real change.
    settings.SetQuality(EQuality::Ultra);
    settings.Apply();
    CBloom bloom;
    auto& camera = world.Spawn<Camera>();
    auto& controller = *camera.GetObject().Add<CPostProcessController>();
    controller.Init();
    EXPECT_TRUE(camera.IsEnabled()) << "without bloom the camera renders by itself";
    controller.CopySettings(&bloom, 0, false, false);
    controller.Init();
    EXPECT_FALSE(camera.IsEnabled());
    RenderTexture* reported = nullptr;
    controller.OnNewRtCreated +=
        Bind(&controller, std::function<void(RenderTexture*)>([&](RenderTexture* made) { reported = made; }));
    for (EQuality quality : {EQuality::Low, EQuality::Medium, EQuality::Ultra}) {
        settings.SetQuality(quality);
        settings.Apply();
        bool isLow = quality == EQuality::Low;
        EXPECT_EQ(bloom.Enabled(), !isLow);
        EXPECT_EQ(controller.InputRenderTexture()->Samples(), isLow ? 1 : 4);
        EXPECT_EQ(camera.Target(), controller.InputRenderTexture());
        EXPECT_EQ(reported, controller.OutputRenderTexture());
        EXPECT_EQ(reported->GetSize().width, static_cast<int>(settings.ScreenSize().x));
    }
    // The settings outlive this test. An ASSERT above could return early and leave another quality
    // to later tests.
    settings.SetQuality(before);
    settings.Apply();
}

TEST(ColorGrade, AppliesOffsetSaturationContrastBrightness) {
    using Settings = CSimlyColorGrade::CSimpyColorGradeSettings;
    EXPECT_FALSE(CSimlyColorGrade::IsSeen(CSimlyColorGrade::MatrixOf({})));
    const Vec4 color{0.8f, 0.4f, 0.2f, 1};
    // The offset is added first, then contrast scales around 0.5, then brightness - 1 is added.
    // Red in the last row: 0.8 + 0.1 = 0.9, (0.9 - 0.5) * 0.5 + 0.5 = 0.7, 0.7 - 0.1 = 0.6. With
    // the offset after the contrast it would be 0.65. Nothing is clamped, hence 1.1 and -0.1.
    struct {
        Settings settings;
        Vec3 expected;
    } grades[] = {
        {{.saturation = 0}, {0.50704f, 0.50704f, 0.50704f}}, // 0.3086 r + 0.6094 g + 0.082 b
        {{.contrast = 2}, {1.1f, 0.3f, -0.1f}},
        {{.brightness = 1.1f}, {0.9f, 0.5f, 0.3f}},
        {{.brightness = 0.9f, .contrast = 0.5f, .ROffset = 0.1f}, {0.6f, 0.35f, 0.25f}},
    };
    for (const auto& [settings, expected] : grades) {
        Vec4 graded = CSimlyColorGrade::MatrixOf(settings) * color;
        EXPECT_NEAR(graded.x, expected.x, 1e-3f);
        EXPECT_NEAR(graded.y, expected.y, 1e-3f);
        EXPECT_NEAR(graded.z, expected.z, 1e-3f);
        EXPECT_TRUE(CSimlyColorGrade::IsSeen(CSimlyColorGrade::MatrixOf(settings)));
    }
}

TEST_F(RunMenusFixture, TheRunBehindAMenuIsRenderedOnlyOnce) {
    Open(EMenuIngame::Escape);
    world.Run(1);
    Device::Profile().screen = {180, 320};
    ASSERT_TRUE(Window::Open(WindowKind::Offscreen));
    auto calls = [this] {
        const int before = FrameRenderer::Calls();
        world.Step();
        return FrameRenderer::Calls() - before;
    };
    EXPECT_GT(calls(), 10);
    // This frame may still render; from the next one on, nothing may be drawn while the menu stays
    // open.
    calls();
    EXPECT_EQ(calls(), 0);
    menus->CloseAllMenus();
    Window::SetVisible(false);
    world.Run(1);
    Window::SetVisible(true);
    EXPECT_GT(calls(), 10);
    // The second frame shows that the run is drawn continuously again, not just once.
    EXPECT_GT(calls(), 10);
    Window::Close();
}
