/*
 * Joins the authored texts into one published file per supported language during the build.
 * JoinTexts works in a fixed order: it reads the files into tables by language, merges the shared
 * texts into the English ones, checks the families, then completes, checks and publishes one
 * language after the other. englishTexts is the reference for the later steps, so it must be
 * filled before CheckFamilies, Complete or CheckAliases run. Families must have registered by
 * then.
 */
#include "engine/texts/TextTables.h"
#include "engine/texts/CTranslation.h"
#include "platform/content/Authoring.h"
#include "platform/content/BuildContext.h"
#include "platform/core/Log.h"
#include "platform/text/Format.h"
#include <map>
#include <set>

namespace {
using Table = OrderedMap<std::string, std::string>; // unprocessed texts by key
Table englishTexts;
Table everywhere; // English texts that are the same in all languages

struct Family {
    std::string_view pattern;
    TextFamily::Ids ids;
};
// The list lives inside the function because static TextFamily objects of other files may be
// constructed before the variables of this one.
std::vector<Family>& Families() {
    static std::vector<Family> families;
    return families;
}

bool IsAlias(std::string_view text) { return text.starts_with(CTranslationData::keyTag); }

// Without their formats: "{0" and "{1" for "{0} of {1:D2}".
std::set<std::string> PlaceholdersOf(std::string_view text) {
    // A set, as a translation may reorder or repeat placeholders: "{1}: {0}" matches "{0} of {1}".
    std::set<std::string> placeholders;
    for (size_t open = text.find('{'); open != text.npos; open = text.find('{', open + 1))
        placeholders.emplace(text.substr(open, std::min(text.find_first_of(":}", open), text.size()) - open));
    return placeholders;
}

void ReadLines(BuildContext& context, const std::string& file, std::string_view text, Table& table) {
    int number = 0;
    for (size_t at = 0; at < text.size();) {
        size_t end = std::min(text.find('\n', at), text.size());
        std::string_view line = text.substr(at, end - at);
        std::string where = file + ":" + ToText(++number) + ": ";
        at = end + 1;
        if (line.ends_with('\r')) // Windows line end
            line.remove_suffix(1);
        if (line.empty())
            continue;
        auto fields = CTranslationData::Split(line);
        // Split accepts a text without its closing quote, so the end of the line is checked as
        // well.
        if (!fields || !line.ends_with('"')) {
            context.Error(where + "a text is written \"KEY\":\"note\":\"\":\"THE TEXT\"");
            if (line[0] == '"') // avoids follow-up errors about a missing key
                table.Set(std::string(line.substr(1, line.find('"', 1) - 1)), "");
        } else if (table.Has(fields->key)) {
            context.Error(where + "'" + std::string(fields->key) + "' is defined twice");
        } else {
            table.Add(std::string(fields->key), std::string(fields->text));
        }
    }
}

void CheckAliases(BuildContext& context, const std::string& code, const Table& table) {
    for (auto& [key, text] : table) {
        const std::string* target = &text;
        // Follows the references until a text is reached. `left` ends a circle: in a table of just
        // A and B that refer to each other, two lookups succeed, then `target` becomes null and
        // counts as an error.
        for (size_t left = table.Size(); target && IsAlias(*target); left--) {
            target = left ? table.Find(std::string_view(*target).substr(CTranslationData::keyTag.size())) : nullptr;
        }
        const std::string* original = englishTexts.Find(key);
        if (!target && (code == "en" || !original || *original != text)) // otherwise the error is reported for English
            context.Error("texts of " + code + ": '" + key + "' refers to '" + text + "', which leads to no text");
    }
}

// Returns a table with all keys of English. Missing translations are marked as new, and listed in `missing`.
Table Complete(BuildContext& context, const std::string& code, const Table& written, std::string& missing,
               std::map<std::string, std::string>& unknown) {
    Table table;
    for (auto& [key, text] : englishTexts) {
        const std::string* translated = written.Find(key);
        // A missing alias is no gap: the copied reference leads to whatever its target says in
        // this language.
        if (!translated && (IsAlias(text) || everywhere.Has(key))) {
            table.Add(key, text);
        } else if (!translated) {
            table.Add(key, std::string(CTranslationData::newTag) + text);
            // The list doubles as the key of `lacking` in JoinTexts, so languages with the same
            // gaps share one message.
            missing += "\n    " + key;
        } else if (!IsAlias(*translated) && !IsAlias(text) && PlaceholdersOf(*translated) != PlaceholdersOf(text)) {
            context.Error("texts of " + code + ": '" + key + "' has other placeholders than the English text");
        } else {
            table.Add(key, *translated);
        }
    }
    for (auto& [key, text] : written)
        if (!englishTexts.Has(key))
            unknown[key] += " " + code;
    return table;
}

// Tags and line break marks are written as authored; CTranslationData::ParseLine resolves them on
// loading. The two empty fields keep the text in fourth place, where Split looks for it.
void Publish(BuildContext& context, const std::string& code, const Table& table) {
    CheckAliases(context, code, table);
    std::string lines;
    for (auto& [key, text] : table)
        lines += '"' + key + "\":\"\":\"\":\"" + text + "\"\n";
    context.PublishText("Localizations/" + code, lines);
}

// A family must be absent or complete. For "Perk.{0}.Name" with ids 1, 2 and 3, of which only
// Perk.2.Name exists, two of three keys remain after the erasing and both are reported. If none
// exists, all three remain and no error follows.
void CheckFamilies(BuildContext& context) {
    for (auto& [pattern, ids] : Families()) {
        std::vector<std::string> keys;
        for (int id : ids())
            keys.push_back(Format(pattern, id));
        size_t all = keys.size();
        std::erase_if(keys, [](const std::string& key) { return englishTexts.Has(key); });
        for (const std::string& key : keys)
            if (keys.size() < all)
                context.Error("English has no text '" + key + "' in " + context.Folder() + "/texts");
    }
}

// The only texts shown at start-up, when the fonts of the language may not be loaded yet.
bool IsReadFirst(std::string_view path) {
    constexpr std::string_view names[] = {"bundles", "dialogs", "server", "services", "start"};
    return Contains(names, path.substr(path.rfind('/') + 1));
}

void JoinTexts(BuildContext& context) {
    std::map<std::string, Table> languages; // "" is English
    std::string firstTexts;
    for (const std::string& path : context.Paths("texts")) {
        // The prefix has 6 characters: "texts/start" has no further slash and is English,
        // "texts/de/start" gives the code "de".
        size_t begin = std::string_view("texts/").size(), slash = path.find('/', begin);
        const std::string file = context.FileOf(path), text = context.TakeText(path);
        ReadLines(context, file, text, languages[slash == path.npos ? "" : path.substr(begin, slash - begin)]);
        if (IsReadFirst(path))
            firstTexts += text;
    }
    englishTexts = std::move(languages[""]);
    everywhere = std::move(languages["everywhere"]);
    languages.erase("everywhere");
    // Has to precede the checks: a shared text counts as English and replaces an English one with
    // the same key.
    for (auto& [key, text] : everywhere)
        englishTexts.Set(key, text);
    if (englishTexts.IsEmpty())
        return;
    CheckFamilies(context);
    context.PublishText("fonts/first-texts", std::move(firstTexts)); // for the font included in the game
    languages.erase("");
    std::map<std::string, std::string> lacking; // languages by the list of their missing keys
    std::map<std::string, std::string> unknown; // languages by key, for keys that English lacks
    for (const std::string& code : CTranslation::GetSuppotedLanguages()) {
        if (!CTranslation::IsAssigned(code))
            context.Error("no language of a phone selects the texts of '" + code +
                          "': add it to src/engine/texts/CTranslation.cpp");
        std::string missing;
        // languages[code] creates an empty table for a language without files, so it is still
        // published, with its gaps marked.
        Publish(context, code,
                code == "en" ? englishTexts : Complete(context, code, languages[code], missing, unknown));
        if (!missing.empty())
            lacking[missing] += " " + code;
        // Whatever remains after the loop belongs to no supported language and is reported below.
        languages.erase(code);
    }
    for (auto& [missing, codes] : lacking)
        Log::Info("texts of" + codes + " lack:" + missing);
    for (auto& [key, codes] : unknown)
        context.Error("English has no text '" + key + "' in " + context.Folder() + "/texts; there is one in" + codes);
    for (auto& [code, table] : languages)
        context.Error("'" + code + "' is not among the languages of Localizations/build");
}

const TextStep step(&JoinTexts);
} // namespace

bool TextTables::Has(std::string_view key) { return englishTexts.Has(key); }

TextFamily::TextFamily(std::string_view pattern, Ids ids) { Families().push_back({pattern, ids}); }
