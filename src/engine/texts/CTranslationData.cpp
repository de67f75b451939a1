/*
 * Turns the text file of a language into a table and looks texts up in it. Load fetches the file
 * and Parse rebuilds the table line by line: Split cuts out key and text, ParseLine turns a
 * leading tag into a flag and stores the rest. Lookups rely on that flag, since the tag is gone
 * from the stored text. GetText hands out references into the table, so they end with the next
 * Parse or Clear.
 */
#include "engine/texts/CTranslationData.h"
#include "platform/content/Content.h"
#include "platform/core/Log.h"
#include <array>

namespace {
constexpr std::string_view separator = "\":\"";
constexpr size_t fieldCount = 4;
const std::string none;

// Strips all quotes at both ends, not just one of them. A field of nothing but quotes becomes
// empty.
std::string_view WithoutQuotes(std::string_view field) {
    size_t first = field.find_first_not_of('"');
    return first == field.npos ? "" : field.substr(first, field.find_last_not_of('"') - first + 1);
}

std::string WithLineBreaks(std::string_view text) {
    std::string result;
    for (size_t i = 0; i < text.size(); i++)
        if (text.substr(i, 2) == "\\n") {
            result += '\n';
            i++;
        } else {
            result += text[i];
        }
    return result;
}
} // namespace

void CTranslationData::Load(std::string_view lang, bool doEscapeTags) {
    currentLang = lang;
    if (auto text = Content::Text("Localizations/" + currentLang))
        Parse(*text, doEscapeTags);
}

void CTranslationData::Parse(std::string_view txt, bool doEscapeTags) {
    data.Clear();
    while (!txt.empty()) {
        size_t end = std::min(txt.find_first_of("\r\n"), txt.size());
        ParseLine(txt.substr(0, end), doEscapeTags);
        // The last line may lack a line break, hence the limit. A Windows line end yields an extra
        // empty line, which Split rejects.
        txt.remove_prefix(std::min(end + 1, txt.size()));
    }
}

std::optional<CTranslationData::Line> CTranslationData::Split(std::string_view line) {
    std::array<std::string_view, fieldCount> fields;
    for (size_t i = 0; i < fieldCount; i++) {
        size_t end = line.find(separator);
        // Only the last field may end with the line; a separator missing before that means too few
        // fields.
        if (end == line.npos && i + 1 < fieldCount)
            return std::nullopt;
        fields[i] = line.substr(0, end);
        line.remove_prefix(end == line.npos ? line.size() : end + separator.size());
    }
    return Line{WithoutQuotes(fields[0]), WithoutQuotes(fields[3])};
}

void CTranslationData::ParseLine(std::string_view line, bool doEscapeTags) {
    std::optional<Line> fields = Split(line);
    if (!fields)
        return;
    auto [key, text] = *fields;
    TranslationValue value;
    if (doEscapeTags && text.starts_with(keyTag)) {
        value.Flag = TranslationFlags::IsKey;
        text.remove_prefix(keyTag.size());
    } else if (doEscapeTags && text.starts_with(newTag)) {
        value.Flag = TranslationFlags::IsNew;
        text.remove_prefix(newTag.size());
    }
    value.Text = WithLineBreaks(text);
    // The first text of a key wins; a repeated one is logged and dropped.
    if (data.Has(key))
        return Log::Error("The texts of \"" + currentLang + "\" have this key twice: " + std::string(key));
    data.Add(std::string(key), std::move(value));
}

bool CTranslationData::KeyExists(std::string_view key) const { return !key.empty() && data.Has(key); }

bool CTranslationData::HasFlag(std::string_view key, TranslationFlags flag) const {
    const TranslationValue* value = data.Find(key);
    return value && (int(value->Flag) & int(flag)) == int(flag);
}

const std::string& CTranslationData::GetText(std::string_view key) const {
    // In a table of three texts, A referring to B and B to C takes three lookups, just within the
    // limit.
    for (size_t left = data.Size(); left > 0; left--) { // stops if keys refer to each other in a circle
        const TranslationValue* value = data.Find(key);
        if (!value || value->Flag == TranslationFlags::IsNew)
            return none;
        if (value->Flag != TranslationFlags::IsKey)
            return value->Text;
        key = value->Text;
    }
    return none;
}

std::optional<CTranslationData::ShowModifier> CTranslationData::GetTextShowModififer(std::string_view key) const {
    const TranslationValue* value = data.Find(key);
    return value && !key.empty() ? std::optional(value->ShowModifier) : std::nullopt;
}
