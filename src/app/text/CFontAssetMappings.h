#pragma once
#include "data/ids/ELanguage.h"
#include "engine/CScriptableSingleton.h"
#include "engine/bundles/SBundleLink.h"

class Font;
class Material;

// Which languages bring letters of their own, and where these lie.
//
// The fonts of our screens keep their hand in each language: they only ask the language's letters first for what they
// lack. A label in any other font changes it, and its material, with the language.
class CFontAssetMappings final : public CScriptableSingleton<CFontAssetMappings> {
    DESCRIBED(CFontAssetMappings)

public:
    static constexpr CAssetPathAttribute assetPath{"fonts"};

    struct CFontForLanguage {
        DESCRIBED(CFontForLanguage)
        ELanguage Language = ELanguage::None;
        SBundleLink Font;
        SBundleLink SentenceFont;
        std::vector<SBundleLink> Materials; // in the order of the default ones

        int GetMaterialIndex(const Material& material) const; // -1: not among them
    };

    static void BundlesReady(); // the language's letters are here: labels may speak

    // Lets the fonts of our screens ask this language's letters first, in place of those of the language before.
    void AddFallbackFonts(ELanguage language);
    void DropOtherLetters();              // out of memory
    void DropLetters(ELanguage language); // unless it is spoken
    bool IsOurs(const Font* font) const;  // one of these fonts

    Font* GetFontAssetForLanguage(ELanguage language) const;
    // Its counterpart in this language; none when the lists don't hold one.
    std::optional<Material*> GetFontMaterialForLanguage(ELanguage target, Material* original,
                                                        ELanguage originalLanguage) const;
    const CFontForLanguage* GetMapping(ELanguage language) const;
    ELanguage FindOriginalLanguage(const Material& material) const;
    int GetDefaultMaterialIndex(const Material& material) const; // -1: not among them
    // Two names mean the same material when their marks [MatId=...] and [FontId=...] are equal, or missing in both.
    static bool MaterialIsSame(std::string_view name1, std::string_view name2);
    std::vector<ELanguage> GetAllBundledLanguages() const;
    std::vector<SBundleLink> GetAllBundleLinks() const;

private:
    static Font* Load(const SBundleLink& link);
    static void Exchange(const std::vector<Ref<Font>>& fonts, Ref<Font>& fallback, Font* letters);

    // authored
    Ref<Font> defaultFont;
    std::vector<Ref<Material>> defaultMaterials;
    std::vector<CFontForLanguage> mappings;
    std::vector<Ref<Font>> captionFonts;  // of our screens
    std::vector<Ref<Font>> sentenceFonts; // likewise; these take the thinner letters

    Ref<Font> captionFallback, sentenceFallback; // the letters that they ask first now
    int fallbackBundle = 0;
};
