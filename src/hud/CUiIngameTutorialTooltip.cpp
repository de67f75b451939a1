/*
 * Shows a hint in the current language. SetActive stores the key, not only the text, so that a
 * language change can look it up again; the object listens for such changes only while it is
 * enabled.
 */
#include "hud/CUiIngameTutorialTooltip.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/ui/Text.h"

DESCRIBE(CUiIngameTutorialTooltip, CExtendedBehaviour)
    FIELDS(anim, text)
    ATTRIBUTES(NEEDED(anim, text))
END

void CUiIngameTutorialTooltip::Init() {
    // A hint that was set before Init stays visible.
    if (currentLangKey.empty())
        SetActive(false, {}, FULL_OPEN_ANIM);
}

void CUiIngameTutorialTooltip::SetActive(bool state, std::string_view langKey, std::string_view clip) {
    currentLangKey = langKey;
    RefreshText();
    GetObject().SetActive(state);
    if (!state)
        return;
    // Rewinds the clip so that a repeated hint starts over, and applies it at once so that its
    // first pose is visible in this frame.
    anim->State(clip).time = 0;
    anim->Play(clip);
    anim->Apply();
}

void CUiIngameTutorialTooltip::OnEnable() {
    CTranslation::Instance()->OnLanguageChanged += Bind<&CUiIngameTutorialTooltip::OnLanguageChanged>(this);
}

void CUiIngameTutorialTooltip::OnDisable() {
    // The translation may already be gone when the scene ends.
    if (!CTranslation::IsNull())
        CTranslation::Instance()->OnLanguageChanged -= Bind<&CUiIngameTutorialTooltip::OnLanguageChanged>(this);
}

void CUiIngameTutorialTooltip::OnLanguageChanged(CTranslation&) { RefreshText(); }

void CUiIngameTutorialTooltip::RefreshText() {
    text->SetText(currentLangKey.empty() ? std::string() : CTranslation::Instance()->GetText(currentLangKey));
}
