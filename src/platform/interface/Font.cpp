/*
 * Wraps an opened font face with its material, features and fallbacks, and finds the font that has
 * a given letter. All fonts share one version counter, which rises when features or fallbacks are
 * set or a font is destroyed, so results kept from earlier can be recognised as outdated.
 */
#include "platform/interface/Font.h"
#include "platform/core/Log.h"
#include "platform/interface/FontFace.h"
#include "platform/render/Material.h"

DESCRIBE(Font, Object)
    FIELDS(material, features, fallbacks)
END

static int version = 0;

Font::Font() = default;
Font::~Font() { version++; }

std::unique_ptr<Font> Font::FromBytes(std::string_view name, std::vector<uint8_t> bytes, int face) {
    auto font = std::make_unique<Font>();
    font->SetName(name);
    font->face = FontFace::Open(std::move(bytes), face);
    if (font->face)
        return font;
    Log::Error("Not a font: " + std::string(name));
    return nullptr;
}

int Font::Version() { return version; }

Material* Font::GetMaterial() const { return material.Get(); }
void Font::SetMaterial(Material* newMaterial) { material = newMaterial; }
void Font::SetFeatures(std::vector<std::string> newFeatures) {
    features = std::move(newFeatures);
    version++;
}
void Font::SetFallbacks(std::vector<Ref<Font>> fonts) {
    fallbacks = std::move(fonts);
    version++;
}

bool Font::HasLetter(char32_t letter) const { return face && face->Has(letter); }

// Fallbacks are tried in order, but not their own fallbacks, so two fonts may name each other
// without an endless search. Null if none has the letter.
const Font* Font::For(char32_t letter) const {
    if (HasLetter(letter))
        return this;
    for (auto& font : fallbacks)
        if (font && font->HasLetter(letter))
            return font.Get();
    return nullptr;
}
