#pragma once
#include "hud/effects/CPostProcessBase.h"
#include "platform/animation/Hash.h"
#include "platform/maths/Maths.h"
#include <array>

// The soft light around all that shines. The picture's bright places are halved again and again, and each smaller,
// softer picture is laid back over the next larger one.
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
    RenderTexture* BloomTex() const { return bloomTex.Get(); } // until the next picture

    // The largest of its pictures, for a source of this size.
    Size FirstLevel(Size source) const;

    bool Debug() const override { return debugExtractPass || debugDownsamplePass || debugBloomPass; }
    void Init() override;
    void Apply(CPostProcessController& postProcess, RenderTexture* source, RenderTexture* target,
               Material& composeMat) override;
    void Teardown() override;

private:
    int DownsampleLevels(RenderTexture* source); // gives the place of the smallest level
    RenderTexture* UpsampleLevels(int smallest);

    // authored
    float initialScreenDownsample = 1; // of 720 pixels of width
    int downsampleIterations = 1;      // levels, the first included
    float intensity = 1;
    float downsampleStep = 1, upsampleStep = 0.5f; // pixels between what is mixed
    bool renderBloomInSeparatePass = false;        // from what shines by itself alone, drawn once more
    bool debugExtractPass = false, debugDownsamplePass = false, debugBloomPass = false;

    std::string emissiveOnlyOpaqueShader;
    std::unique_ptr<Material> bloomMaterial;
    std::array<Ref<RenderTexture>, maxLevels> textures; // only while a picture is made
    Ref<RenderTexture> bloomTex;
};
