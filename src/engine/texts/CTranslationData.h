#pragma once
#include "platform/core/Enum.h"
#include "platform/core/OrderedMap.h"
#include <optional>
#include <string>
#include <string_view>

// The texts of one language by key. Each line of its file is a text:
//     "KEY":"a note":"another note":"THE TEXT"
// The text "<key>OTHER" refers to the text of another key; "<new>" marks a missing translation.
class CTranslationData {
public:
    static constexpr std::string_view keyTag = "<key>", newTag = "<new>";

    // Flags for the tag of a text; 0: no tag.
    INNER_ENUM(TranslationFlags, int32_t, None = 1, IsNew = 2, IsKey = 4)
    INNER_ENUM(TextShowModifier, int32_t, none = 0, scale = 1, scaleToWidth = 2, scaleToParentSprite = 3)
    struct ShowModifier {
        TextShowModifier Modifier = TextShowModifier::none;
        int Value = 0;
    };
    struct TranslationValue {
        std::string Text;
        TranslationFlags Flag{};
        CTranslationData::ShowModifier ShowModifier;
    };

    // Reads "Localizations/LANG". Changes nothing if that file is missing.
    void Load(std::string_view lang, bool doEscapeTags = true);
    void Parse(std::string_view txt, bool doEscapeTags = true);
    // The unprocessed key and text of a line; empty if the line has too few fields.
    struct Line {
        std::string_view key, text;
    };
    static std::optional<Line> Split(std::string_view line);
    void Clear() { data.Clear(); }

    bool KeyExists(std::string_view key) const;
    bool HasFlag(std::string_view key, TranslationFlags flag) const;
    // Empty if the key is unknown or the text isn't translated.
    const std::string& GetText(std::string_view key) const;
    std::optional<ShowModifier> GetTextShowModififer(std::string_view key) const;

    const std::string& CurrentFont() const { return currentFont; }
    const OrderedMap<std::string, TranslationValue>& Data() const { return data; }

private:
    void ParseLine(std::string_view line, bool doEscapeTags);

    OrderedMap<std::string, TranslationValue> data;
    std::string currentLang = "en";
    std::string currentFont;
};
