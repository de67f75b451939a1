// Sets the window's icon from a sprite. Packed textures have no pixels in memory, so they are read back from the
// graphics card.
#include "platform/device/Window.h"
#include "platform/render/Sprite.h"
#include "platform/render/gl/Gl.h"
#include <SDL.h>

// Lowest row first.
static std::vector<uint8_t> Read(Texture& texture, const Rect& part) {
    std::vector<uint8_t> pixels(static_cast<size_t>(part.width) * static_cast<size_t>(part.height) * 4);
    GLuint frame = 0;
    glGenFramebuffers(1, &frame);
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    // Handle uploads the texture first if necessary. Attached to a framebuffer, its pixels can be
    // read.
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture.Handle(), 0);
    glReadPixels(static_cast<GLint>(part.x), static_cast<GLint>(part.y), static_cast<GLsizei>(part.width),
                 static_cast<GLsizei>(part.height), GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    // Later drawing should reach the window again.
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glDeleteFramebuffers(1, &frame);
    // The upload was premultiplied, but the icon needs plain colours.
    Texture::Unpremultiply(pixels);
    return pixels;
}

void Window::SetIcon(const Sprite& sprite) {
    SDL_Window* window = SDL_GL_GetCurrentWindow();
    if (!window || !sprite.GetTexture())
        return;
    const Size size = sprite.GetSize();
    const int side = std::max(size.width, size.height); // window icons are square
    // A sprite of 30 by 20 pixels gives side 30, left 0 and below 5.
    const int left = (side - size.width) / 2, below = (side - size.height) / 2;
    const std::vector<uint8_t> pixels = Read(*sprite.GetTexture(), sprite.GetRect());
    // Starts with zeros, so the margins around the sprite stay transparent.
    std::vector<uint8_t> icon(static_cast<size_t>(side * side) * 4);
    for (int y = 0; y < size.height; y++)
        for (int x = 0; x < size.width; x++) {
            const uint8_t* from = &pixels[static_cast<size_t>(y * size.width + x) * 4];
            // Turns the rows over, as SDL wants the top one first. In the example, y 0 goes to row
            // 24 and y 19 to row 5, which leaves 5 rows free on both sides.
            uint8_t* to = &icon[static_cast<size_t>((side - 1 - below - y) * side + left + x) * 4];
            std::copy_n(from, 4, to);
        }
    // The surface uses the memory of `icon` without copying it, so `icon` must outlive it.
    SDL_Surface* surface =
        SDL_CreateRGBSurfaceWithFormatFrom(icon.data(), side, side, 32, side * 4, SDL_PIXELFORMAT_RGBA32);
    SDL_SetWindowIcon(window, surface);
    // SDL keeps its own copy of the icon, so the surface can go.
    SDL_FreeSurface(surface);
}
