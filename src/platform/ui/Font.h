#pragma once
#include "platform/content/Record.h"

class BuildContext;
class FontFace;
class Material;

// One font style. Characters that it lacks are taken from its fallbacks.
class Font : public Record {
    DESCRIBED(Font)

public:
    Font();
    ~Font() override;

    // Null and a log line if the bytes contain no such face.
    static std::unique_ptr<Font> FromBytes(std::string_view name, std::vector<uint8_t> bytes, int face = 0);

    Material* GetMaterial() const;
    // OpenType features, such as "lnum" for lining figures.
    const std::vector<std::string>& Features() const { return features; }
    void SetFeatures(std::vector<std::string> newFeatures);
    // Searched in this order for missing characters.
    const std::vector<Ref<Font>>& Fallbacks() const { return fallbacks; }
    void SetFallbacks(std::vector<Ref<Font>> fonts);
    // The same style with more characters. Words that this font can't write completely are written in it; null: none.
    const Font* Whole() const { return whole.Get(); }

    bool HasLetter(char32_t letter) const; // without fallbacks
    // this font, its complete version or the first fallback that has the character; null: none
    const Font* For(char32_t letter) const;
    const FontFace* Face() const { return face.get(); }
    static int Version(); // rises when any font changes, which makes all text layouts outdated

    void OnBuild(BuildContext& context);
    void OnLoad() override;

private:
    const Font* FindWithoutFallbacks(char32_t letter) const;

    // authored
    std::string file;        // on the machine that builds the content
    std::string replacement; // for a machine that lacks this file
    int32_t part = 0;        // face index in a file with several faces
    // characters to keep: "abc", ranges like U+AC00-D7A3, last text:PATH for all characters of a text; empty: all
    std::string letters;
    Ref<Font> whole;
    Ref<Material> material;
    std::vector<std::string> features;
    std::vector<Ref<Font>> fallbacks;
    // made by the content build
    std::vector<uint8_t> bytes;

    std::unique_ptr<FontFace> face;
};
