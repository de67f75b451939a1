/*
 * Keeps render targets in a pool and creates their GL objects only when they are first needed.
 * Take finds or adds an entry, DrawFramebuffer gives the target to draw into and marks the image
 * as unresolved, and Handle resolves it before shaders or Read use it. Both go through Build,
 * which also makes the objects again after a change of the GL context. Release just returns the
 * entry to the pool, and a callback at the end of the frame deletes those that nobody took again
 * for a while.
 */
#include "platform/render/RenderTexture.h"
#include "platform/render/gl/Gl.h"
#include "platform/scene/Frame.h"
#include "platform/scene/Time.h"

DESCRIBE(RenderTexture, Texture)
END

namespace {
// Restores the bound framebuffer, because textures are created in the middle of drawing.
class FramebufferGuard {
public:
    FramebufferGuard() { glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &before); }
    // GL_FRAMEBUFFER binds for drawing and reading alike, so the split bindings that BlitTo leaves
    // end here too.
    ~FramebufferGuard() { glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(before)); }

private:
    GLint before = 0;
};
} // namespace

// Never destroyed, so that no texture makes GL calls while statics are destroyed at exit.
static std::vector<std::unique_ptr<RenderTexture>>& Pool() {
    static auto& pool = *new std::vector<std::unique_ptr<RenderTexture>>;
    return pool;
}

// The comma expression registers the callback during static initialization; the value true is
// there just to have something to store.
[[maybe_unused]] static const bool isCleanupRegistered = (Frame::Add(Phase::End,
                                                                     [] {
                                                                         constexpr int second = 60; // frames
                                                                         RenderTexture::DeleteUnused(second);
                                                                     }),
                                                          true);

void RenderTexture::DeleteUnused(int frames) {
    std::erase_if(Pool(), [&](const std::unique_ptr<RenderTexture>& one) {
        // With 60 frames, a texture released in frame 100 is deleted in frame 160 at the earliest.
        // Those in use stay, however old they are.
        return !one->isInUse && Time::Frame() - one->lastUse >= frames;
    });
}

// A reused texture keeps its GL objects and its old image, so start with a clear. The name isn't
// compared, only replaced.
RenderTexture* RenderTexture::Take(int width, int height, int depthBits, int samples, bool mipmaps,
                                   std::string_view name) {
    // Clamped before the search, so that a size of 0 finds the same 1x1 entry again, and Build
    // never asks for an empty texture.
    width = std::max(width, 1);
    height = std::max(height, 1);
    auto known = std::ranges::find_if(Pool(), [&](const std::unique_ptr<RenderTexture>& one) {
        return !one->isInUse && one->GetSize() == Size{width, height} && one->depthBits == depthBits &&
               one->samples == samples && one->mipmaps == mipmaps;
    });
    RenderTexture* found = known == Pool().end() ? nullptr : known->get();
    if (!found) {
        found = Pool().emplace_back(new RenderTexture).get();
        found->width = width;
        found->height = height;
        found->depthBits = depthBits;
        found->samples = samples;
        found->mipmaps = mipmaps;
    }
    found->isInUse = true;
    found->SetName(name);
    return found;
}

// The object stays in the pool, where the next Take may hand it to someone else; don't use the
// pointer after this.
void RenderTexture::Release() {
    Require(isInUse, "The render texture is already released");
    isInUse = false;
    lastUse = Time::Frame();
}

RenderTexture::~RenderTexture() { FreeAll(); }

// Names belong to the context that made them. After a change of context the same numbers may mean
// other objects, so they are forgotten instead of deleted. GL ignores the deletion of name 0.
void RenderTexture::FreeAll() {
    if (context == Window::Context() && Gl::IsReady()) {
        glDeleteFramebuffers(1, &framebuffer);
        glDeleteFramebuffers(1, &multisampleFramebuffer);
        glDeleteRenderbuffers(1, &multisampleColor);
        glDeleteRenderbuffers(1, &depth);
    }
    framebuffer = multisampleFramebuffer = multisampleColor = depth = 0;
    FreeHandle();
}

// Adds a depth buffer to the bound framebuffer.
static GLuint AddDepth(PFNGLRENDERBUFFERSTORAGEMULTISAMPLEPROC allocate, GLsizei samples, Size size) {
    GLuint made = 0;
    glGenRenderbuffers(1, &made);
    glBindRenderbuffer(GL_RENDERBUFFER, made);
    // The core function and the EXT one take the same arguments, so the caller chooses. 0 samples
    // gives an ordinary buffer.
    allocate(GL_RENDERBUFFER, samples, GL_DEPTH24_STENCIL8, size.width, size.height);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, made);
    return made;
}

void RenderTexture::Build() {
    // Cheap when nothing changed, so callers needn't check before they call it.
    if (handle && context == Window::Context())
        return;
    FreeAll();
    context = Window::Context();
    // Covers both ways out below, also the early return when the card resolves the samples.
    const FramebufferGuard guard;
    GLsizei levels = 1;
    // Counts the levels down to one pixel: for 256x64, 256 >> 8 is 1 and 256 >> 9 is 0, which
    // gives 9 levels.
    while (mipmaps && std::max(width, height) >> levels)
        levels++;
    handle = Gl::MakeTexture(GL_RGBA8, {width, height}, GL_LINEAR, levels);
    if (mipmaps)
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);

    // This framebuffer holds the texture itself. With multisampling in a separate buffer it is the
    // destination of the resolve and the source for Read.
    glGenFramebuffers(1, &framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, handle, 0);
    if (samples > 1) {
        glGenFramebuffers(1, &multisampleFramebuffer);
        // Stays bound, so that the attachments below, including the depth buffer, go to this
        // framebuffer and not to the one of the texture.
        glBindFramebuffer(GL_FRAMEBUFFER, multisampleFramebuffer);
        if (TryResolvingOnCard())
            return;
        glGenRenderbuffers(1, &multisampleColor);
        glBindRenderbuffer(GL_RENDERBUFFER, multisampleColor);
        glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, GL_RGBA8, width, height);
        // Takes the place of the texture that a failed TryResolvingOnCard may have left at this
        // attachment.
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, multisampleColor);
    }
    // Goes to the framebuffer bound last. Colour and depth need the same number of samples, or the
    // framebuffer is incomplete.
    if (depthBits > 0)
        depth = AddDepth(glRenderbufferStorageMultisample, samples > 1 ? samples : 0, GetSize());
}

// Mobile graphics cards can keep the samples in their own memory, and write only the resolved image to the texture.
// False if this one can't, or not with so many samples.
bool RenderTexture::TryResolvingOnCard() {
    if (!epoxy_has_gl_extension("GL_EXT_multisampled_render_to_texture"))
        return false;
    glFramebufferTexture2DMultisampleEXT(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, handle, 0, samples);
    if (depthBits > 0) // a buffer of the usual function wouldn't match the texture
        depth = AddDepth(glRenderbufferStorageMultisampleEXT, samples, GetSize());
    // The extension alone doesn't guarantee this combination of format and samples, so the driver
    // is asked.
    if (glCheckFramebufferStatus(GL_FRAMEBUFFER) == GL_FRAMEBUFFER_COMPLETE)
        return true;
    // Deleting the buffer also detaches it from the bound framebuffer. Build then adds one made by
    // the core function.
    glDeleteRenderbuffers(1, &depth);
    depth = 0;
    return false;
}

// Only returns the name; the caller binds it. Assumes that drawing follows, so the next Handle
// resolves again.
unsigned RenderTexture::DrawFramebuffer() {
    if (!Gl::IsReady())
        return 0;
    Build();
    needsResolve = true;
    MarkChanged();
    drawCount++;
    return multisampleFramebuffer ? multisampleFramebuffer : framebuffer;
}

// Works on the bound framebuffer, so call it before another one is bound. It spares tiled graphics
// cards from writing depth to main memory.
void RenderTexture::EndDepth() {
    constexpr GLenum attachment = GL_DEPTH_STENCIL_ATTACHMENT;
    if (depth && Gl::IsReady())
        glInvalidateFramebuffer(GL_FRAMEBUFFER, 1, &attachment);
}

// Changes both bindings and leaves the scissor test off; Resolve restores the bindings with a
// guard, CopyTo binds its target again.
void RenderTexture::BlitTo(unsigned into) {
    constexpr GLenum attachment = GL_COLOR_ATTACHMENT0;
    // When the card resolves the samples itself, the texture's own framebuffer already has the
    // finished image.
    glBindFramebuffer(GL_READ_FRAMEBUFFER, multisampleColor ? multisampleFramebuffer : framebuffer);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, into);
    // The scissor test would cut off part of the blit.
    glDisable(GL_SCISSOR_TEST);
    glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    // The source is no longer needed, so the card may drop it. This is why the next drawing must
    // start with a clear.
    glInvalidateFramebuffer(GL_READ_FRAMEBUFFER, 1, &attachment);
}

void RenderTexture::Resolve() {
    needsResolve = false;
    if (multisampleColor) {
        const FramebufferGuard guard;
        BlitTo(framebuffer);
    }
    // Must follow the blit, because the smaller levels are computed from level 0.
    if (mipmaps) {
        Gl::BindToSpareUnit(handle);
        glGenerateMipmap(GL_TEXTURE_2D);
    }
}

unsigned RenderTexture::Handle() {
    if (!Gl::IsReady())
        return 0;
    Build();
    if (needsResolve)
        Resolve();
    return handle;
}

std::vector<uint8_t> RenderTexture::Read() {
    if (!Gl::IsReady())
        return {};
    // Called for its effect: it builds the objects if needed and resolves, so that the framebuffer
    // below has the current image.
    Handle();
    // Four bytes per pixel, so rows need no padding at GL's default alignment. The first row is
    // the bottom one.
    std::vector<uint8_t> bytes(static_cast<size_t>(width) * static_cast<size_t>(height) * 4);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, bytes.data());
    return bytes;
}

void RenderTexture::CopyTo(RenderTexture& other) {
    if (!Gl::IsReady())
        return;
    // Also marks the other texture as drawn into, so its next Handle resolves the copy.
    GLuint to = other.DrawFramebuffer();
    Build();
    BlitTo(to);
    // The other texture stays bound, ready for more drawing on top of the copy.
    glBindFramebuffer(GL_FRAMEBUFFER, to);
}

Texture* RenderTexture::ToTexture() {
    std::vector<uint8_t> bytes = Read();
    if (bytes.empty())
        return nullptr;
    // For example, half-transparent red is read as 128, 0, 0, 128 and becomes 255, 0, 0, 128.
    Unpremultiply(bytes);
    return Texture::FromPixels(width, height, bytes);
}
