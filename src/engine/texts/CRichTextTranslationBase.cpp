/*
 * Keeps a label in step with the current language. While enabled, it listens to the translation
 * object and fetches the text of its key at each change; derived classes display it in SetText.
 * Without a translation object it does nothing. A new key from SetKey shows only at the next such
 * update.
 */
#include "engine/texts/CRichTextTranslationBase.h"
#include "engine/CEngineDebug.h"
#include "engine/texts/TextTables.h"
#include "platform/content/BuildContext.h"

DESCRIBE(CRichTextTranslationBase, CExtendedBehaviour)
    FIELDS(key, capitalize)
END

void CRichTextTranslationBase::OnBuild(BuildContext& context) {
    if (!TextTables::Has(key))
        context.Error("English has no text '" + key + "' for the label on " + std::string(Name()), this);
}

void CRichTextTranslationBase::OnCreate() { translation = CTranslation::Instance(); }

void CRichTextTranslationBase::OnStart() {
    if (translation)
        OnLanguageChanged(*translation);
}

void CRichTextTranslationBase::OnEnable() {
    if (!translation)
        return;
    translation->OnLanguageChanged += Bind<&CRichTextTranslationBase::OnLanguageChanged>(this);
    // The language may have changed while the label was disabled and not listening, so it updates
    // at once.
    OnLanguageChanged(*translation);
}

void CRichTextTranslationBase::OnDisable() {
    if (translation)
        translation->OnLanguageChanged -= Bind<&CRichTextTranslationBase::OnLanguageChanged>(this);
}

void CRichTextTranslationBase::OnLanguageChanged(CTranslation& texts) {
    showModifier = {};
    if (key.empty())
        CEngineDebug::LogError("Object " + std::string(Name()) + " has empty localization key !!", &GetObject());
    const std::string& text = texts.GetText(key);
    // The label keeps its previous text, but the modifier has already been reset.
    if (text.empty())
        return;
    // Set before SetText, so that an override can use the modifier that belongs to the new text.
    showModifier = texts.GetTextShowModifier(key).value_or(CTranslation::ShowModifier());
    SetText(text);
}
