/*
 * Lets SDL_image draw the SVG, converts the result to RGBA bytes and turns the rows over, because
 * SDL stores the top row first.
 */
#include "platform/render/Svg.h"
#include <SDL_image.h>
#include <cstring>

std::vector<uint8_t> DrawSvg(std::string_view text, int width, int height) {
    if (text.empty())
        return {};
    SDL_RWops* reader = SDL_RWFromConstMem(text.data(), static_cast<int>(text.size()));
    SDL_Surface* read = IMG_LoadSizedSVG_RW(reader, width, height);
    SDL_RWclose(reader);
    SDL_Surface* surface = read ? SDL_ConvertSurfaceFormat(read, SDL_PIXELFORMAT_RGBA32, 0) : nullptr;
    SDL_FreeSurface(read);
    std::vector<uint8_t> pixels;
    // Any other size gives an empty result, so callers get either nothing or exactly width *
    // height * 4 bytes.
    if (surface && surface->w == width && surface->h == height) {
        auto row = static_cast<size_t>(width) * 4;
        pixels.resize(row * static_cast<size_t>(height));
        // Surface rows may be padded, hence the pitch. With height 3, y 0 lands in row 2.
        for (int y = 0; y < height; y++)
            std::memcpy(&pixels[static_cast<size_t>(height - 1 - y) * row],
                        static_cast<uint8_t*>(surface->pixels) + y * surface->pitch, row);
    }
    SDL_FreeSurface(surface);
    return pixels;
}
