/*
 * Keeps an image as bytes in memory and uploads it to OpenGL when its handle is requested.
 * Unpacked colours stay unmultiplied in memory and are premultiplied just for the upload.
 * SetPixels merges its area into `changed`; Handle uploads that area and clears it. A new handle,
 * also one for a new window context, takes the whole image. Pack replaces the pixels by compressed
 * ones that are already premultiplied, so Handle only has to unpack them.
 */
#include "platform/render/Texture.h"
#include "platform/core/Log.h"
#include "platform/render/Sprite.h"
#include "platform/render/gl/Gl.h"
#include "platform/storage/Compression.h"
#include <SDL_image.h>
#include <cstring>

DESCRIBE(Texture, Record)
    FIELDS(width, height, isWhite, pixels, packed, repeats, isSmooth, hasMipmaps)
END

Texture::Texture() = default;
Texture::~Texture() { FreeHandle(); }

Sprite* Texture::Whole() {
    if (!whole) {
        whole = std::make_unique<Sprite>();
        whole->SetTexture(this);
        whole->SetRect({0, 0, static_cast<float>(width), static_cast<float>(height)});
    }
    return whole.get();
}

void Texture::FreeHandle() {
    // A name belongs to the context that made it. After a change of context it is just forgotten,
    // since the same number could now mean another texture.
    if (handle && context == Window::Context() && Gl::IsReady())
        glDeleteTextures(1, &handle);
    handle = 0;
}

Texture* Texture::FromPixels(int width, int height, std::span<const uint8_t> bytes) {
    // The sign is checked before the casts, and size_t keeps the product from overflowing an int.
    // An image of 2 by 3 pixels needs 24 bytes.
    if (width <= 0 || height <= 0 || bytes.size() != static_cast<size_t>(width) * static_cast<size_t>(height) * 4) {
        Log::Error("The size of an image does not match its number of bytes");
        return nullptr;
    }
    auto* texture = new Texture;
    texture->width = width;
    texture->height = height;
    texture->pixels.assign(bytes.begin(), bytes.end());
    return texture;
}

Texture* Texture::White(int width, int height) {
    auto* texture = new Texture;
    texture->width = width;
    texture->height = height;
    // Has to be set before SizeOf, which then counts one byte per pixel instead of 4. The new
    // bytes are 0, so the image starts transparent.
    texture->isWhite = true;
    texture->pixels.resize(texture->SizeOf(width, height));
    return texture;
}

// SDL stores the top row first.
static void CopyRows(uint8_t* to, ptrdiff_t toPitch, const uint8_t* from, ptrdiff_t fromPitch, Size size) {
    // The same flip serves loading and saving. Both pitches are needed because SDL may pad its
    // rows. With height 4, row 0 comes from row 3.
    for (int y = 0; y < size.height; y++)
        std::memcpy(to + toPitch * y, from + fromPitch * (size.height - 1 - y), static_cast<size_t>(size.width) * 4);
}

Texture* Texture::FromFile(std::span<const uint8_t> file) {
    SDL_RWops* reader = SDL_RWFromConstMem(file.data(), static_cast<int>(file.size()));
    // The 1 lets SDL_image close the reader, even if loading fails.
    SDL_Surface* read = reader ? IMG_Load_RW(reader, 1) : nullptr;
    SDL_Surface* surface = read ? SDL_ConvertSurfaceFormat(read, SDL_PIXELFORMAT_RGBA32, 0) : nullptr;
    SDL_FreeSurface(read);
    if (!surface)
        return nullptr;
    Size size{surface->w, surface->h};
    std::vector<uint8_t> bytes(static_cast<size_t>(size.width) * static_cast<size_t>(size.height) * 4);
    CopyRows(bytes.data(), size.width * 4, static_cast<const uint8_t*>(surface->pixels), surface->pitch, size);
    SDL_FreeSurface(surface);
    return FromPixels(size.width, size.height, bytes);
}

std::vector<uint8_t> Texture::ToPng() const {
    std::span<const uint8_t> from = Pixels();
    if (from.empty() || isWhite)
        return {};
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32);
    CopyRows(static_cast<uint8_t*>(surface->pixels), surface->pitch, from.data(), width * 4, GetSize());
    // The memory writer can't grow, so the buffer has room for pixels that don't compress: 64 by
    // 64 pixels are 16384 bytes and get 28672.
    std::vector<uint8_t> file(from.size() + from.size() / 2 + 4096);
    SDL_RWops* writer = SDL_RWFromMem(file.data(), static_cast<int>(file.size()));
    // The 0 keeps the writer open, because its position afterwards is the length of the file.
    bool isWritten = IMG_SavePNG_RW(surface, writer, 0) == 0;
    file.resize(isWritten ? static_cast<size_t>(SDL_RWtell(writer)) : 0);
    SDL_RWclose(writer);
    SDL_FreeSurface(surface);
    return file;
}

void Texture::Unpremultiply(std::span<uint8_t> pixels) {
    for (size_t i = 0; i < pixels.size(); i += 4)
        if (int alpha = pixels[i + 3]; alpha > 0 && alpha < 255)
            for (size_t c = i; c < i + 3; c++)
                pixels[c] = static_cast<uint8_t>(std::min(255, (pixels[c] * 255 + alpha / 2) / alpha));
}

void Texture::SetPixels(int x, int y, int columns, int rows, std::span<const uint8_t> bytes) {
    // After Pack there are no pixels to write into, so packed textures are refused as well.
    Require(packed.empty() && x >= 0 && y >= 0 && columns > 0 && rows > 0 && x + columns <= width &&
                y + rows <= height && bytes.size() == SizeOf(columns, rows),
            "The new pixels do not fit into the texture");
    MarkChanged();
    for (int row = 0; row < rows; row++)
        std::memcpy(&pixels[SizeOf((y + row) * width + x, 1)], &bytes[SizeOf(columns, row)], SizeOf(columns, 1));
    // Pending changes are merged into the smallest rectangle around them: columns 0 to 10 and 20
    // to 25 become 0 to 25. Width 0 means that nothing is pending; without that case, the first
    // change would stretch to the corner at 0, 0.
    int right = std::max(changed.x + changed.width, x + columns), top = std::max(changed.y + changed.height, y + rows);
    if (changed.width == 0)
        changed = {x, y, columns, rows};
    else
        changed = {std::min(changed.x, x), std::min(changed.y, y), right - std::min(changed.x, x),
                   top - std::min(changed.y, y)};
}

// Colours are uploaded premultiplied, or edges would get a bright fringe when filtered.
std::vector<uint8_t> Texture::Premultiplied(const Area& part) const {
    std::vector<uint8_t> out(SizeOf(part.width, part.height));
    for (int row = 0; row < part.height; row++) {
        const uint8_t* from = &pixels[SizeOf((part.y + row) * width + part.x, 1)];
        uint8_t* to = &out[SizeOf(part.width, row)];
        // The single byte is alpha, which is also the premultiplied value of white, so it's copied
        // as it is.
        if (isWhite) {
            std::memcpy(to, from, SizeOf(part.width, 1));
            continue;
        }
        for (int i = 0; i < part.width; i++, from += 4, to += 4) {
            // Adding 127 rounds to the nearest value: 200 at alpha 128 gives 25727 / 255 = 100.
            for (int c = 0; c < 3; c++)
                to[c] = static_cast<uint8_t>((from[c] * from[3] + 127) / 255);
            to[3] = from[3];
        }
    }
    return out;
}

void Texture::Pack() {
    std::vector<uint8_t> bytes = Premultiplied({0, 0, width, height});
    // Four equal bytes mean that the premultiplied colour equals alpha: the pixel is white or
    // fully transparent.
    auto isGrey = [&](size_t i) { return std::ranges::count(&bytes[i], &bytes[i] + 4, bytes[i]) == 4; };
    // A white texture already has one byte per pixel; the test in groups of four would mix
    // neighbours.
    bool onlyWhite = !isWhite;
    for (size_t i = 0; i < bytes.size() && onlyWhite; i += 4)
        onlyWhite = isGrey(i);
    if (onlyWhite) {
        // Works in place, since the index written is never ahead of the one read.
        for (size_t i = 0; i < bytes.size(); i += 4)
            bytes[i / 4] = bytes[i];
        bytes.resize(bytes.size() / 4);
        // Changes what SizeOf returns, so it must follow Premultiplied, and Unpacked relies on it
        // for the size.
        isWhite = true;
    }
    packed = Compression::Pack(bytes);
    // Assigning a new vector gives the memory back; clear would keep it.
    pixels = std::vector<uint8_t>();
}

std::vector<uint8_t> Texture::Unpacked() const {
    const size_t size = SizeOf(width, height);
    if (std::optional<Bytes> bytes = Compression::Unpack(packed, size))
        return std::move(*bytes);
    Log::Error("Damaged texture: " + std::string(Name()));
    // A transparent image of the full size, so that the upload doesn't read beyond the end.
    return std::vector<uint8_t>(size);
}

void Texture::MakeHandle() {
    glGenTextures(1, &handle);
    context = Window::Context();
    // The new texture has no storage yet, so a pending part isn't enough.
    changed = {0, 0, width, height};
    Gl::BindToSpareUnit(handle);
    auto set = [](GLenum what, int value) { glTexParameteri(GL_TEXTURE_2D, what, value); };
    for (GLenum wrap : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
        set(wrap, repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE);
    set(GL_TEXTURE_MAG_FILTER, isSmooth ? GL_LINEAR : GL_NEAREST);
    set(GL_TEXTURE_MIN_FILTER, hasMipmaps ? GL_LINEAR_MIPMAP_LINEAR : isSmooth ? GL_LINEAR : GL_NEAREST);
    // There is just a red channel. Reading it for green, blue and alpha too gives premultiplied
    // white in the shader.
    if (isWhite)
        for (GLenum part : {GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B, GL_TEXTURE_SWIZZLE_A})
            set(part, GL_RED);
}

unsigned Texture::Handle() {
    if (!Gl::IsReady() || (pixels.empty() && packed.empty()))
        return 0;
    bool isNew = !handle || context != Window::Context();
    if (!isNew && changed.width == 0)
        return handle;
    if (isNew)
        MakeHandle();
    Gl::BindToSpareUnit(handle);
    // Packed textures refuse SetPixels, so they get here just with a new handle, when `changed`
    // covers everything that Unpacked returns.
    const std::vector<uint8_t> part = packed.empty() ? Premultiplied(changed) : Unpacked();
    const GLenum format = isWhite ? GL_RED : GL_RGBA;
    // OpenGL expects rows to start at multiples of 4 bytes by default. A row of 5 one-byte pixels
    // would be read as 8. The default is restored below for other uploads.
    glPixelStorei(GL_UNPACK_ALIGNMENT, isWhite ? 1 : 4);
    if (isNew)
        glTexImage2D(GL_TEXTURE_2D, 0, isWhite ? GL_R8 : GL_RGBA8, width, height, 0, format, GL_UNSIGNED_BYTE,
                     part.data());
    else
        glTexSubImage2D(GL_TEXTURE_2D, 0, changed.x, changed.y, changed.width, changed.height, format, GL_UNSIGNED_BYTE,
                        part.data());
    glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
    // The smaller levels are derived from the full image, so a partial upload makes them outdated
    // too.
    if (hasMipmaps)
        glGenerateMipmap(GL_TEXTURE_2D);
    changed = {};
    return handle;
}
