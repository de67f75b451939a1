#pragma once
#include "data/ids/ELanguage.h"
#include "engine/CScriptableSingleton.h"
#include "engine/bundles/SBundleLink.h"

class Font;
class Material;

// Maps languages to the fonts that they need.
//
// The fonts of this game stay the same in all languages: they only get a fallback font with the missing characters.
// The game doesn't use CFontMaterialSwapper::Swap, which replaces a label's font and material instead.
class CFontAssetMappings final : public CScriptableSingleton<CFontAssetMappings> {
    DESCRIBED(CFontAssetMappings)

public:
    static constexpr CAssetPathAttribute assetPath{"fonts"};

    struct CFontForLanguage {
        DESCRIBED(CFontForLanguage)
        ELanguage Language = ELanguage::None;
        SBundleLink Font;
        SBundleLink SentenceFont;
        std::vector<SBundleLink> Materials; // in the order of the default materials

        int GetMaterialIndex(const Material& material) const; // -1: not found
    };

    static void BundlesReady(); // the fonts of the current language are loaded: labels can show their texts

    // Adds the fonts of this language as first fallback of the game's fonts, and removes the previous ones.
    void AddFallbackFonts(ELanguage language);
    void UnloadOtherFonts();
    void UnloadFont(ELanguage language); // unless it is the current language
    bool IsGameFont(const Font* font) const;

    // For CFontMaterialSwapper::Swap, which the game doesn't use
    Font* GetFontAssetForLanguage(ELanguage language) const;
    // The material that replaces this one in the target language; empty if the lists don't contain it.
    std::optional<Material*> GetFontMaterialForLanguage(ELanguage target, Material* original,
                                                        ELanguage originalLanguage) const;
    const CFontForLanguage* GetMapping(ELanguage language) const;
    ELanguage FindOriginalLanguage(const Material& material) const;
    int GetDefaultMaterialIndex(const Material& material) const; // -1: not found
    // Two names mean the same material if their marks [MatId=...] and [FontId=...] are equal, or missing in both.
    static bool MaterialIsSame(std::string_view name1, std::string_view name2);
    std::vector<ELanguage> GetAllBundledLanguages() const;
    std::vector<SBundleLink> GetAllBundleLinks() const;

private:
    static Font* Load(const SBundleLink& link);
    static void ReplaceFallback(const std::vector<Ref<Font>>& fonts, Ref<Font>& fallback, Font* newFallback);

    // authored
    Ref<Font> defaultFont;
    std::vector<Ref<Material>> defaultMaterials;
    std::vector<CFontForLanguage> mappings;
    std::vector<Ref<Font>> captionFonts;  // the game's own fonts
    std::vector<Ref<Font>> sentenceFonts; // also own fonts; they use the thinner fallback

    Ref<Font> captionFallback, sentenceFallback; // the current fallback fonts
    int fallbackBundle = 0;
};
