/*
 * Blends colours into 8-bit pixels whose colour isn't multiplied by alpha, and looks up colours by
 * name.
 */
#include "platform/ui/drawing/Bitmap.h"
#include "platform/content/ContentReader.h"

void Bitmap::BlendPixel(int x, int y, const Color& color, float cover) {
    cover = Clamp01(cover) * color.a;
    uint8_t* pixel = &pixels[static_cast<size_t>(y * width + x) * 4];
    if (cover == 0 && pixel[3] > 0)
        return;
    float under = static_cast<float>(pixel[3]) / 255;
    // Half cover over a pixel with half alpha gives 0.5 + 0.5 * 0.5 = 0.75. The new colour then
    // counts for two thirds and the old one for one third.
    float whole = cover + under * (1 - cover);
    const float parts[3] = {color.r, color.g, color.b};
    for (int i = 0; i < 3; i++) {
        float part = whole > 0 ? (parts[i] * cover + static_cast<float>(pixel[i]) / 255 * under * (1 - cover)) / whole
                               : parts[i];
        pixel[i] = static_cast<uint8_t>(part * 255 + 0.5f);
    }
    pixel[3] = static_cast<uint8_t>(whole * 255 + 0.5f);
}

Color NamedColor(std::string_view name) { return ContentReader::ParseColor(name).value_or(Color::white); }
