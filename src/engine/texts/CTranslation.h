#pragma once
#include "engine/CEvent.h"
#include "engine/CSingleton.h"
#include "engine/texts/CTranslationData.h"
#include "platform/text/Format.h"

// Every text that a player reads, in the language that they chose; English stands in where a translation is missing.
class CTranslation final : public CSingleton<CTranslation> {
    DESCRIBED(CTranslation)

public:
    static constexpr CSingletonAttribute singleton{true};
    using ShowModifier = CTranslationData::ShowModifier;
    using TextShowModifier = CTranslationData::TextShowModifier;

    // Empty for an unknown key. Good until the next change of language.
    const std::string& GetText(std::string_view key) const;
    // With {0}, {1} and so on filled in. Empty for a key that English lacks.
    template <class... A>
    requires(sizeof...(A) > 0) std::string GetText(std::string_view key, const A&... args)
    const { return KeyExists(key) ? Format(GetText(key), args...) : std::string(); }
    std::string GetTextPrefix(std::string_view key, std::string_view prefixText) const;
    bool KeyExists(std::string_view key) const { return defaultTranslationData.KeyExists(key); }
    std::optional<ShowModifier> GetTextShowModifier(std::string_view key) const;

    // Without a code: the phone's language.
    void SetLanguage(std::string_view lang);
    // Reads this language into the present table, also when it is the current one.
    void ChangeLanguage(std::string_view lang);
    CEvent<CTranslation&> OnLanguageChanged; // after every load of a table

    const std::string& CurrentLanguage() const { return currentLanguage; } // "en"; empty before the first SetLanguage
    const CTranslationData* TranslationData() const { return translationData.get(); }
    std::string FontName() const { return translationData ? translationData->CurrentFont() : ""; }
    std::string DefaultFontName() const { return defaultTranslationData.CurrentFont(); }

    void AssignLanguageFromSystem();
    bool SystemLanguageIsHindi() const;
    static std::vector<std::string> GetSuppotedLanguages();
    static bool IsAssigned(std::string_view code); // whether some phone's language leads to this table

protected:
    void Init() override;
    void OnDestroy() override;

private:
    std::string currentLanguage;
    std::string systemLanguage;
    CTranslationData defaultTranslationData; // English
    std::unique_ptr<CTranslationData> translationData;
    bool inited = false;
};
