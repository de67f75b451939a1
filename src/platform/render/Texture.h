#pragma once
#include "platform/content/Record.h"
#include "platform/maths/Maths.h"
#include <memory>

class Sprite;

// A picture in memory, and on the graphics card once it is drawn.
class Texture : public Record {
    DESCRIBED(Texture)

public:
    Texture();
    ~Texture() override;

    // 4 bytes a pixel (red, green, blue, opacity; not premultiplied), the lowest row first.
    static Texture* FromPixels(int width, int height, std::span<const uint8_t> bytes);
    // White, and clear until somebody writes into it: each pixel is only a byte of opacity.
    static Texture* White(int width, int height);
    // A PNG or JPEG file; null for anything else.
    static Texture* FromFile(std::span<const uint8_t> file);
    std::vector<uint8_t> ToPng() const;
    static void Unpremultiply(std::span<uint8_t> pixels); // divides the colours by their opacity

    // For the content build: from now on it can only be drawn. It stays small until then, and in memory after it.
    void Pack();

    // Empty for what can only be drawn.
    virtual std::span<const uint8_t> Pixels() const { return pixels; }
    Size GetSize() const { return {width, height}; }
    Sprite* Whole(); // all of it, for interface elements; goes with the texture

    // Changes a part of the picture: letters come into their sheet as they are needed.
    void SetPixels(int x, int y, int width, int height, std::span<const uint8_t> bytes);
    int Version() const { return version; } // rises whenever it may look different

    // Told by content: far from its neighbours' colours, at every size.
    bool repeats = false;
    bool isSmooth = true;
    bool hasMipmaps = true;

    // The card's name for it, made when first asked; 0 without a picture. Called by the renderer.
    virtual unsigned Handle();

protected:
    void FreeHandle();
    void MarkChanged() { version++; }
    // authored, or made by the content build
    int width = 0, height = 0;

    unsigned handle = 0;
    int context = 0; // of the window in which the handle counts

private:
    struct Area {
        int x = 0, y = 0, width = 0, height = 0;
    };
    size_t SizeOf(int columns, int rows) const {
        return static_cast<size_t>(columns) * static_cast<size_t>(rows) * (isWhite ? 1 : 4);
    }
    void MakeHandle();
    // What the card gets of a part.
    std::vector<uint8_t> Premultiplied(const Area& part) const;
    std::vector<uint8_t> Unpacked() const;

    std::unique_ptr<Sprite> whole; // once somebody has asked
    bool isWhite = false;          // a quarter of the memory, here and on the card
    std::vector<uint8_t> pixels;
    std::vector<uint8_t> packed; // in place of pixels
    Area changed;                // since it was last sent to the card
    int version = 0;
};
