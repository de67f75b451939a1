/*
 * Adds a language's fonts as fallbacks to the game's own fonts, and finds the matching material
 * when a label's font is replaced. For a change of language, AddFallbackFonts must run first: it
 * records the bundle in use in fallbackBundle, which UnloadOtherFonts and UnloadFont then spare.
 * Materials are matched by marks in their names, and the position found in one language's list is
 * used in the list of another, so these lists must have the same order.
 */
#include "app/text/CFontAssetMappings.h"
#include "app/bundles/CBundleManager.h"
#include "app/bundles/IBundleHost.h"
#include "app/text/CFontMaterialSwapper.h"
#include "platform/render/Material.h"
#include "platform/ui/Font.h"

DESCRIBE(CFontAssetMappings::CFontForLanguage)
    FIELDS(Language, Font, SentenceFont, Materials)
END
DESCRIBE(CFontAssetMappings, CScriptableSingleton<CFontAssetMappings>)
    FIELDS(defaultFont, defaultMaterials, mappings, captionFonts, sentenceFonts)
END

namespace {
// The part from `mark` to the last bracket of the name; empty without the mark.
std::string_view MarkIn(std::string_view name, std::string_view mark) {
    // The part runs to the last bracket, not to the next one: in "A[MatId=3][FontId=7]", the mark
    // "[MatId=" yields "[MatId=3][FontId=7]" and "[FontId=" yields "[FontId=7]".
    size_t begin = name.find(mark), end = name.rfind(']');
    return begin == name.npos || end == name.npos || end < begin ? "" : name.substr(begin, end + 1 - begin);
}

std::string_view NameOf(const SBundleLink& link) {
    std::string_view file = link.Object.FileName();
    // A name without a dot stays whole, because npos as a length means up to the end.
    return file.substr(0, file.rfind('.'));
}

template <class T> bool Has(const std::vector<Ref<T>>& list, const T* one) {
    // Null never counts as contained, even if the list has empty entries.
    return one && std::ranges::any_of(list, [one](const Ref<T>& item) { return item.Get() == one; });
}

template <class L, class N> int IndexOf(const L& list, const Material& material, N nameOf) {
    auto found = std::ranges::find_if(
        list, [&](const auto& item) { return CFontAssetMappings::MaterialIsSame(nameOf(item), material.Name()); });
    return found == list.end() ? -1 : static_cast<int>(found - list.begin());
}
} // namespace

int CFontAssetMappings::CFontForLanguage::GetMaterialIndex(const Material& material) const {
    return IndexOf(Materials, material, &NameOf);
}

void CFontAssetMappings::BundlesReady() {
    // Only the first call gets past this line. The flag is already true when the listeners run,
    // and they are removed afterwards because the event doesn't come again.
    if (std::exchange(CFontMaterialSwapper::BundlesReady, true))
        return;
    CFontMaterialSwapper::OnBundlesReady.Invoke();
    CFontMaterialSwapper::OnBundlesReady.RemoveAllListeners();
}

void CFontAssetMappings::AddFallbackFonts(ELanguage language) {
    const CFontForLanguage* mapping = GetMapping(language);
    // Doesn't start loading a bundle: if it isn't loaded yet, the fallbacks are removed instead.
    // Only the bundle of Font is checked, and SentenceFont is loaded on the same condition.
    bool isHere = mapping && IBundleHost::Current().GetBundleManager().IsBundleLoaded(mapping->Font.BundleId);
    fallbackBundle = isHere ? mapping->Font.BundleId : 0;
    ReplaceFallback(captionFonts, captionFallback, isHere ? Load(mapping->Font) : nullptr);
    ReplaceFallback(sentenceFonts, sentenceFallback, isHere ? Load(mapping->SentenceFont) : nullptr);
}

void CFontAssetMappings::ReplaceFallback(const std::vector<Ref<Font>>& fonts, Ref<Font>& fallback, Font* newFallback) {
    if (fallback.Get() == newFallback)
        return;
    for (const Ref<Font>& font : fonts) {
        std::vector<Ref<Font>> fallbacks = font->Fallbacks();
        // Removes the previous fallback and empty entries. Other fallbacks stay, behind the new
        // one.
        std::erase_if(fallbacks, [&](const Ref<Font>& one) { return !one || one == fallback; });
        if (newFallback)
            fallbacks.insert(fallbacks.begin(), newFallback);
        font->SetFallbacks(std::move(fallbacks));
    }
    // Stored only after the loop, which needs the old value to remove it from each font.
    fallback = newFallback;
}

void CFontAssetMappings::UnloadOtherFonts() {
    for (const CFontForLanguage& mapping : mappings)
        if (mapping.Font.BundleId != fallbackBundle)
            IBundleHost::Current().GetBundleManager().Unload(mapping.Font.BundleId, true);
}

void CFontAssetMappings::UnloadFont(ELanguage language) {
    const CFontForLanguage* mapping = GetMapping(language);
    if (mapping && mapping->Font.BundleId != fallbackBundle)
        IBundleHost::Current().GetBundleManager().Unload(mapping->Font.BundleId, true);
}

bool CFontAssetMappings::IsGameFont(const Font* font) const {
    return Has(captionFonts, font) || Has(sentenceFonts, font);
}

Font* CFontAssetMappings::Load(const SBundleLink& link) {
    return IBundleHost::Current().GetBundleManager().LoadItem<Font>(link, EBundleCacheType::Persistent);
}

Font* CFontAssetMappings::GetFontAssetForLanguage(ELanguage language) const {
    const CFontForLanguage* mapping = GetMapping(language);
    if (!mapping)
        return defaultFont.Get();
    Font* font = Load(mapping->Font);
    // The default font goes to the end, so the language's own fallbacks are searched first. The
    // check keeps repeated calls from adding it again.
    if (font && !Has(font->Fallbacks(), defaultFont.Get())) {
        std::vector<Ref<::Font>> fallbacks = font->Fallbacks();
        fallbacks.push_back(defaultFont);
        font->SetFallbacks(std::move(fallbacks));
    }
    return font;
}

std::optional<Material*> CFontAssetMappings::GetFontMaterialForLanguage(ELanguage target, Material* original,
                                                                        ELanguage originalLanguage) const {
    // Before the bundles are ready, the original is returned unchanged, which differs from the
    // empty result for a material that the lists lack.
    if (!CFontMaterialSwapper::BundlesReady || !original)
        return original;
    if (originalLanguage == ELanguage::None)
        originalLanguage = FindOriginalLanguage(*original);
    const CFontForLanguage *from = GetMapping(originalLanguage), *to = GetMapping(target);
    // Without a mapping for the original language, the material is looked up among the default
    // materials.
    int index = from ? from->GetMaterialIndex(*original) : GetDefaultMaterialIndex(*original);
    if (!to)
        return index >= 0 && index < std::ssize(defaultMaterials) ? std::optional(defaultMaterials[index].Get())
                                                                  : std::nullopt;
    // With four materials, indices 0 to 2 load their own entry, while 3 and -1 lead to the font's
    // material. The signed size matters: an empty list gives -1, so any index ends up here.
    if (index < 0 || index >= std::ssize(to->Materials) - 1) { // the last entry is the default material of the font
        const Font* font = Load(to->Font);
        return font ? font->GetMaterial() : nullptr;
    }
    return IBundleHost::Current().GetBundleManager().LoadItem<Material>(to->Materials[index],
                                                                        EBundleCacheType::Persistent);
}

const CFontAssetMappings::CFontForLanguage* CFontAssetMappings::GetMapping(ELanguage language) const {
    // Null means that the language has no fonts of its own here; callers then use the default font
    // and materials or do nothing.
    return FindIn(mappings, language, &CFontForLanguage::Language);
}

ELanguage CFontAssetMappings::FindOriginalLanguage(const Material& material) const {
    // The first language with a matching material wins, so the order of the mappings decides if
    // several match.
    for (const CFontForLanguage& mapping : mappings)
        if (mapping.GetMaterialIndex(material) >= 0)
            return mapping.Language;
    return ELanguage::None;
}

int CFontAssetMappings::GetDefaultMaterialIndex(const Material& material) const {
    return IndexOf(defaultMaterials, material,
                   [](const Ref<Material>& one) { return one ? one->Name() : std::string_view(); });
}

bool CFontAssetMappings::MaterialIsSame(std::string_view name1, std::string_view name2) {
    return MarkIn(name1, "[MatId=") == MarkIn(name2, "[MatId=") &&
           MarkIn(name1, "[FontId=") == MarkIn(name2, "[FontId=");
}

std::vector<ELanguage> CFontAssetMappings::GetAllBundledLanguages() const {
    std::vector<ELanguage> languages;
    for (const CFontForLanguage& mapping : mappings)
        languages.push_back(mapping.Language);
    return languages;
}

std::vector<SBundleLink> CFontAssetMappings::GetAllBundleLinks() const {
    std::vector<SBundleLink> links;
    for (const CFontForLanguage& mapping : mappings) {
        // Each font is followed directly by its materials, and links used by several languages are
        // repeated.
        links.push_back(mapping.Font);
        links.insert(links.end(), mapping.Materials.begin(), mapping.Materials.end());
    }
    return links;
}
