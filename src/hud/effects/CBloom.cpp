/*
 * Turns a rendered frame into a glow texture: ever smaller copies are drawn, then each is added to
 * the next larger one until the first level holds the sum. Apply does this for a frame and leaves
 * the result in bloomTex for the compose step. Init must have made the material before that.
 */
#include "hud/effects/CBloom.h"
#include "hud/effects/CPostProcessController.h"
#include "platform/render/Material.h"
#include "platform/render/RenderTexture.h"

DESCRIBE(CBloom, CPostProcessBase)
    FIELDS(initialScreenDownsample, downsampleIterations, intensity, downsampleStep, upsampleStep,
           renderBloomInSeparatePass, debugExtractPass, debugDownsamplePass, debugBloomPass)
END

namespace {
// The values are passed to Blit as pass indices, so their order must match the passes of the bloom
// shader.
enum Pass { Extract, Downsample, Upsample };

void Release(Ref<RenderTexture>& texture) {
    if (RenderTexture* held = texture.Get())
        held->Release();
    texture = nullptr;
}
} // namespace

CBloom::CBloom() = default;
CBloom::~CBloom() { Teardown(); }

void CBloom::Init() {
    // A repeated call ends here, which keeps a shader name that was set since the first one.
    if (bloomMaterial)
        return;
    DebugMat();
    bloomMaterial = std::make_unique<Material>("Hidden/Custom/Bloom");
    emissiveOnlyOpaqueShader = "_Vandrel/EmissiveOnly";
}

Size CBloom::FirstLevel(Size source) const {
    constexpr float referenceWidth = 720;
    float width = static_cast<float>(source.width), height = static_cast<float>(source.height);
    // With a downsample setting of 1, a 1440x2560 source gives part 0.5 and a level of 720x1280. A
    // 360 wide source would give 2, but the cap of 1 keeps its size.
    float part = std::min(1.0f, initialScreenDownsample * referenceWidth / width);
    return {RoundHalfEven(width * part), RoundHalfEven(height * part)};
}

void CBloom::Apply(CPostProcessController&, RenderTexture* source, RenderTexture* target, Material&) {
    // The last result has to live until here, because it is read after Apply has returned.
    Release(bloomTex);
    if (debugExtractPass)
        return CPostProcessController::Blit(source, target, *bloomMaterial, Extract, true);
    int smallest = DownsampleLevels(source);
    if (debugDownsamplePass) {
        CPostProcessController::Blit(textures[static_cast<size_t>(smallest)].Get(), target, DebugMat(), 0, false);
        return Teardown();
    }
    bloomTex = UpsampleLevels(smallest);
    if (debugBloomPass)
        CPostProcessController::Blit(bloomTex.Get(), target, DebugMat(), 0, true);
}

int CBloom::DownsampleLevels(RenderTexture* source) {
    Size size = FirstLevel(source->GetSize());
    textures[0] = RenderTexture::Take(size.width, size.height, 0, 1, false, "Bloom");
    CPostProcessController::Blit(source, textures[0].Get(), *bloomMaterial, Extract, true);
    bloomMaterial->Set(CBloomParams::PixelOffset, downsampleStep);
    int level = 0;
    // The first level counts as an iteration, so a setting of 1 skips the loop. A height of 9 is
    // halved to 4, then to 2, where the loop stops.
    while (level + 1 < std::min(downsampleIterations, maxLevels) && size.height >= 4) {
        size = {size.width / 2, size.height / 2};
        Ref<RenderTexture>& larger = textures[static_cast<size_t>(level++)];
        Ref<RenderTexture>& smaller = textures[static_cast<size_t>(level)];
        smaller = RenderTexture::Take(size.width, size.height, 0, 1, false, "Bloom");
        CPostProcessController::Blit(larger.Get(), smaller.Get(), *bloomMaterial, Downsample, true);
    }
    return level;
}

RenderTexture* CBloom::UpsampleLevels(int smallest) {
    bloomMaterial->Set(CBloomParams::PixelOffset, upsampleStep);
    for (size_t level = static_cast<size_t>(smallest); level > 0; level--) {
        // The target is not cleared: the larger level must keep its own picture for the smaller
        // one to be added to.
        CPostProcessController::Blit(textures[level].Get(), textures[level - 1].Get(), *bloomMaterial, Upsample, false);
        Release(textures[level]);
    }
    // Empties the slot, so that Teardown does not release the same texture through both textures
    // and bloomTex.
    return std::exchange(textures[0], nullptr).Get();
}

void CBloom::Teardown() {
    Release(bloomTex);
    for (Ref<RenderTexture>& texture : textures)
        Release(texture);
}
