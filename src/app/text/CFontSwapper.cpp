/*
 * Gives a label the font named after the current language. The subscription lasts only while the
 * component is enabled, so OnEnable also applies the language at once to catch up on a missed
 * change. Loaded fonts are kept in a map shared by all labels.
 */
#include "app/text/CFontSwapper.h"
#include "engine/texts/CTranslation.h"
#include "platform/content/Content.h"
#include "platform/core/Log.h"
#include "platform/ui/Font.h"
#include "platform/ui/Text.h"

DESCRIBE(CFontSwapper, CExtendedBehaviour)
END

void CFontSwapper::OnCreate() { textComponent = Get<Text>(); }

void CFontSwapper::OnEnable() {
    CTranslation* translation = CTranslation::Instance();
    translation->OnLanguageChanged += Bind<&CFontSwapper::OnLanguageChanged>(this);
    OnLanguageChanged(*translation);
}

void CFontSwapper::OnDisable() {
    if (!CTranslation::IsNull())
        CTranslation::Instance()->OnLanguageChanged -= Bind<&CFontSwapper::OnLanguageChanged>(this);
}

void CFontSwapper::OnLanguageChanged(CTranslation& translation) {
    if (Font* font = GetFontFor(translation.CurrentLanguage())) // otherwise the label keeps its font
        textComponent->SetFont(font);
}

Font* CFontSwapper::GetFontFor(const std::string& language) {
    // A stored null also counts as known, so a missing font isn't loaded again.
    if (auto* known = fontsDb.Find(language))
        return known->Get();
    // For the language "de" the path is "Fonts/de".
    std::string path = std::string(FONT_PATH) + "/" + language;
    Font* font = Content::Load<Font>(path);
    if (!font)
        Log::Error("Font pro " + language + " neexistuje na cestě " + path);
    fontsDb.Add(language, font);
    return font;
}
