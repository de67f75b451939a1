/*
 * Cuts font files down to subsets during the content build and opens them as faces at load.
 * OnBuild expands the list of letters, reads the file, makes the subset and ends in OnLoad, which
 * opens the face from the stored bytes. One counter is shared by all fonts: loading, destroying
 * and changing features or fallbacks raise it, so a text layout can see by one comparison that it
 * is outdated. For looks for a character in the font itself, then in its complete version, then in
 * the fallbacks.
 */
#include "platform/ui/Font.h"
#include "platform/content/BuildContext.h"
#include "platform/core/Log.h"
#include "platform/render/Material.h"
#include "platform/storage/Files.h"
#include "platform/text/Text.h"
#include "platform/text/Utf8.h"
#include "platform/ui/FontFace.h"
#include "platform/ui/drawing/FontSubset.h"
#include <set>

DESCRIBE(Font, Record)
    FIELDS(file, replacement, part, letters, whole, material, features, fallbacks, bytes)
END

static int version = 0;

Font::Font() = default;
Font::~Font() { version++; }

std::unique_ptr<Font> Font::FromBytes(std::string_view name, std::vector<uint8_t> bytes, int face) {
    auto font = std::make_unique<Font>();
    font->SetName(name);
    font->bytes = std::move(bytes);
    font->part = face;
    font->OnLoad();
    return font->face ? std::move(font) : nullptr;
}

void Font::OnLoad() {
    version++;
    face = bytes.empty() ? nullptr : FontFace::Open(bytes, part);
    if (!face && !bytes.empty())
        Log::Error("Not a font: " + std::string(Name()), this);
}

// Texts in the fonts folder only list characters for fonts, so they are left out of the pack.
static std::string ExpandLetters(BuildContext& context, const std::string& authored) {
    constexpr std::string_view tag = "text:";
    const size_t at = authored.find(tag);
    if (at == authored.npos)
        return authored;
    const std::string path = authored.substr(at + tag.size());
    const std::string text = path.starts_with("fonts/") ? context.TakeText(path) : Content::Text(path).value_or("");
    if (text.empty())
        context.Error("unknown text '" + path + "' in the list of letters");
    // The set drops repeats and sorts, so only the characters used matter, not the wording:
    // "abtext:PATH" with the text "hello" gives "abehlo".
    std::set<char32_t> once;
    for (std::string_view left = text; !left.empty();)
        once.insert(TakeCharacter(left));
    std::string letters = authored.substr(0, at);
    for (const char32_t letter : once)
        AppendCharacter(letters, letter);
    return letters;
}

void Font::OnBuild(BuildContext& context) {
    letters = ExpandLetters(context, letters);
    auto whole = Files::Read(file);
    if (!whole)
        whole = Files::Read(replacement);
    if (!whole)
        return context.Error("the font '" + file + "' is not installed", this);
    // The letters are already expanded here, so a text that gains a new character changes the key
    // and a new subset is made.
    std::string key = file + "\n" + ToText(part) + "\n" + letters + "\n" + ToText(whole->size());
    for (const std::string& feature : features)
        key += "\n" + feature;
    bytes = context.Cached("platform/ui/drawing/FontSubset", AsBytes(key), [&] {
        return SubsetFont(*whole, part, letters, features).value_or(std::vector<uint8_t>());
    });
    if (bytes.empty())
        context.Error("no face " + ToText(part) + " in '" + file + "', or an invalid list of letters", this);
    // The subset is opened as face 0, whichever part it was cut from; a remaining 2 would make
    // OnLoad look for a third face.
    part = 0;
    letters.clear();
    OnLoad();
}

int Font::Version() { return version; }

Material* Font::GetMaterial() const { return material.Get(); }
void Font::SetFeatures(std::vector<std::string> newFeatures) {
    features = std::move(newFeatures);
    version++;
}
void Font::SetFallbacks(std::vector<Ref<Font>> fonts) {
    fallbacks = std::move(fonts);
    version++;
}

bool Font::HasLetter(char32_t letter) const { return face && face->Has(letter); }

const Font* Font::FindWithoutFallbacks(char32_t letter) const {
    if (HasLetter(letter))
        return this;
    return whole && whole->HasLetter(letter) ? whole.Get() : nullptr;
}

const Font* Font::For(char32_t letter) const {
    const Font* found = FindWithoutFallbacks(letter);
    // Goes one level deep: the fallbacks of a fallback are not asked, so two fonts may name each
    // other without an endless search.
    for (size_t i = 0; !found && i < fallbacks.size(); i++)
        if (fallbacks[i])
            found = fallbacks[i]->FindWithoutFallbacks(letter);
    return found;
}
