#pragma once
#include "platform/render/Texture.h"

// Render target for cameras and quads. Taken from a pool; release each one exactly once.
class RenderTexture final : public Texture {
    DESCRIBED(RenderTexture)

public:
    // More than one sample: antialiased. Without a window it keeps its size and stays empty.
    static RenderTexture* Take(int width, int height, int depthBits = 0, int samples = 1, bool mipmaps = false,
                               std::string_view name = "");
    void Release();
    static void DeleteUnused(int frames); // those released at least so many frames ago
    ~RenderTexture() override;

    int Samples() const { return samples; }
    std::vector<uint8_t> Read();       // premultiplied colours; empty without a window
    void CopyTo(RenderTexture& other); // of the same size; this texture is undefined afterwards
    Texture* ToTexture();              // a copy of the current image; null without a window

    // For the renderer. Handle: the texture for shaders, with resolved multisampling; this discards the samples, so the
    // next drawing must start with a clear. DrawFramebuffer: the target to draw into.
    unsigned Handle() override;
    unsigned DrawFramebuffer();
    void EndDepth();                                             // discards the depth buffer after drawing
    static inline int drawCount = 0;                             // number of drawings into all render textures
    unsigned ResolvedFramebuffer() const { return framebuffer; } // valid after Handle

private:
    void Build();
    bool TryResolvingOnCard();
    void FreeAll();
    void Resolve();
    void BlitTo(unsigned into); // copies the resolved image to a framebuffer of the same size
    bool isInUse = false;
    bool needsResolve = false; // drawn into since the last Handle
    int depthBits = 0, samples = 1;
    bool mipmaps = false;
    int lastUse = 0;
    unsigned framebuffer = 0, depth = 0;
    unsigned multisampleFramebuffer = 0;
    unsigned multisampleColor = 0; // 0 if the graphics card resolves the samples itself
};
