#pragma once
#include "platform/content/Record.h"

class BuildContext;
class FontFace;
class Material;

// Letters of one cut. What it lacks is taken from its fallbacks.
class Font : public Record {
    DESCRIBED(Font)

public:
    Font();
    ~Font() override;

    // From the bytes of a font file; null and a log line when they hold no such face.
    static std::unique_ptr<Font> FromBytes(std::string_view name, std::vector<uint8_t> bytes, int face = 0);

    Material* GetMaterial() const;
    void SetMaterial(Material* newMaterial);
    // Such as "lnum" for lining figures.
    const std::vector<std::string>& Features() const { return features; }
    void SetFeatures(std::vector<std::string> newFeatures);
    // Asked in order for letters that it lacks.
    const std::vector<Ref<Font>>& Fallbacks() const { return fallbacks; }
    void SetFallbacks(std::vector<Ref<Font>> fonts);
    // A cut with more letters, which writes the words that this one can't; null: none.
    const Font* Whole() const { return whole.Get(); }

    bool HasLetter(char32_t letter) const;  // its own, without fallbacks
    const Font* For(char32_t letter) const; // itself or the first fallback that has it, or whose whole cut does
    const FontFace* Face() const { return face.get(); }
    static int Version(); // rises when any font changes: what was laid out before is out of date

    void OnBuild(BuildContext& context);
    void OnLoad() override;

private:
    const Font* FindWithoutFallbacks(char32_t letter) const;

    // authored
    std::string file;    // installed on the machine that builds the content
    int32_t part = 0;    // of a file with several faces
    std::string letters; // taken along: letters, ranges like U+AC00-D7A3, and last text:PATH for a text's; empty: all
    Ref<Font> whole;
    Ref<Material> material;
    std::vector<std::string> features;
    std::vector<Ref<Font>> fallbacks;
    // by the content build
    std::vector<uint8_t> bytes;

    std::unique_ptr<FontFace> face;
};
