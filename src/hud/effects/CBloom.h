#pragma once
#include "hud/effects/CPostProcessBase.h"
#include "platform/animation/Hash.h"
#include "platform/maths/Maths.h"
#include <array>

// Bloom. The bright parts of the frame are downsampled several times, then each smaller, blurrier texture is added to
// the next larger one.
class CBloom final : public CPostProcessBase {
    DESCRIBED(CBloom)

public:
    struct CBloomParams {
        static constexpr int PixelOffset = Hash("_PixelOffset"), IntensityHash = Hash("_BloomIntensity"),
                             BloomTex = Hash("_BloomTex");
    };
    static constexpr int maxLevels = 16;

    CBloom();
    ~CBloom() override;

    bool RenderBloomInSeparatePass() const { return renderBloomInSeparatePass; }
    float Intensity() const { return intensity; }
    void SetIntensity(float value) { intensity = value; }
    const std::string& EmissiveOnlyOpaqueShader() const { return emissiveOnlyOpaqueShader; }
    void SetEmissiveOnlyOpaqueShader(std::string_view shader) { emissiveOnlyOpaqueShader = shader; }
    bool ResouresValid() const { return bloomMaterial != nullptr; }
    RenderTexture* BloomTex() const { return bloomTex.Get(); } // valid until the next frame

    // Size of the largest texture for this source size.
    Size FirstLevel(Size source) const;

    bool Debug() const override { return debugExtractPass || debugDownsamplePass || debugBloomPass; }
    void Init() override;
    void Apply(CPostProcessController& postProcess, RenderTexture* source, RenderTexture* target,
               Material& composeMat) override;
    void Teardown() override;

private:
    int DownsampleLevels(RenderTexture* source); // returns the index of the smallest level
    RenderTexture* UpsampleLevels(int smallest);

    // authored
    float initialScreenDownsample = 1; // relative to a width of 720 pixels
    int downsampleIterations = 1;      // number of levels, including the first
    float intensity = 1;
    float downsampleStep = 1, upsampleStep = 0.5f; // distance of the samples in pixels
    bool renderBloomInSeparatePass = false;        // the source is a second render pass with emissive materials only
    bool debugExtractPass = false, debugDownsamplePass = false, debugBloomPass = false;

    std::string emissiveOnlyOpaqueShader;
    std::unique_ptr<Material> bloomMaterial;
    std::array<Ref<RenderTexture>, maxLevels> textures; // only while a frame is processed
    Ref<RenderTexture> bloomTex;
};
