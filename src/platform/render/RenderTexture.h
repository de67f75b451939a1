#pragma once
#include "platform/render/Texture.h"

// A picture that cameras and quads draw into. Taken from a pool, and released exactly once.
class RenderTexture final : public Texture {
    DESCRIBED(RenderTexture)

public:
    // More samples smooth the edges. Without a window it keeps its size and stays empty.
    static RenderTexture* Take(int width, int height, int depthBits = 0, int samples = 1, bool mipmaps = false,
                               std::string_view name = "");
    void Release();
    int UnusedFrames() const; // frames since it was released; 0 while somebody has it
    ~RenderTexture() override;

    int Samples() const { return samples; }
    std::vector<uint8_t> Read();       // colours multiplied by their opacity; empty without a window
    void CopyTo(RenderTexture& other); // of the same size, with its edges smoothed; this one is empty then
    Texture* ToTexture();              // what it shows now, as a picture of its own; null without a window

    // For the renderer: what shaders read, with its edges smoothed, and what is drawn into. Once a smoothed one was
    // read, its next picture begins from nothing.
    unsigned Handle() override;
    unsigned DrawFramebuffer();
    void EndDepth();                                             // of what was just drawn: only its colours are kept
    static inline int drawCount = 0;                             // into any of them, since the program began
    unsigned ResolvedFramebuffer() const { return framebuffer; } // valid after Handle

private:
    void Build();
    void FreeAll();
    void Resolve();
    void BlitTo(unsigned into); // a frame of the same size
    bool isInUse = false;
    bool needsResolve = false; // since it was last read
    int depthBits = 0, samples = 1;
    bool mipmaps = false;
    int lastUse = 0;
    unsigned framebuffer = 0, multisampleFramebuffer = 0, multisampleColor = 0, depth = 0;
};
