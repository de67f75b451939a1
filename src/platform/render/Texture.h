#pragma once
#include "platform/content/Record.h"
#include "platform/maths/Maths.h"
#include <memory>

class Sprite;

// An image in memory, uploaded to the graphics card when it is first drawn.
class Texture : public Record {
    DESCRIBED(Texture)

public:
    Texture();
    ~Texture() override;

    // 4 bytes per pixel (red, green, blue, alpha; not premultiplied), lowest row first.
    static Texture* FromPixels(int width, int height, std::span<const uint8_t> bytes);
    // White and transparent. Stores only alpha, one byte per pixel.
    static Texture* White(int width, int height);
    // PNG or JPEG; null for anything else.
    static Texture* FromFile(std::span<const uint8_t> file);
    std::vector<uint8_t> ToPng() const;
    static void Unpremultiply(std::span<uint8_t> pixels); // divides the colours by their alpha

    // For the content build: compresses the pixels. Afterwards the texture can only be drawn.
    void Pack();

    // Empty after Pack.
    virtual std::span<const uint8_t> Pixels() const { return pixels; }
    Size GetSize() const { return {width, height}; }
    Sprite* Whole(); // the whole image as a sprite; owned by the texture

    // Replaces a part of the image, for example to add a glyph to an atlas.
    void SetPixels(int x, int y, int width, int height, std::span<const uint8_t> bytes);
    int Version() const { return version; } // rises with each change of the image

    // Sampling; may be authored.
    bool repeats = false;
    bool isSmooth = true;
    bool hasMipmaps = true;

    // OpenGL name, created at the first call; 0 without a window. For the renderer.
    virtual unsigned Handle();

protected:
    void FreeHandle();
    void MarkChanged() { version++; }
    // authored, or made by the content build
    int width = 0, height = 0;

    unsigned handle = 0;
    int context = 0; // window context that the handle belongs to

private:
    struct Area {
        int x = 0, y = 0, width = 0, height = 0;
    };
    size_t SizeOf(int columns, int rows) const {
        return static_cast<size_t>(columns) * static_cast<size_t>(rows) * (isWhite ? 1 : 4);
    }
    void MakeHandle();
    // Premultiplied pixels of a part, for uploading.
    std::vector<uint8_t> Premultiplied(const Area& part) const;
    std::vector<uint8_t> Unpacked() const;

    std::unique_ptr<Sprite> whole; // created when requested
    bool isWhite = false;          // stores only alpha
    std::vector<uint8_t> pixels;
    std::vector<uint8_t> packed; // compressed pixels; replaces `pixels`
    Area changed;                // since the last upload
    int version = 0;
};
