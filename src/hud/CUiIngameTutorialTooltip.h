/*
 * The caller of SetActive passes a text key and the clip to play; the key is kept for as long as
 * the hint lasts.
 */
#pragma once
#include "engine/CExtendedBehaviour.h"
#include <string>

class ClipPlayer;
class CTranslation;
class Text;

// Tells a new player what to do next in a run.
class CUiIngameTutorialTooltip final : public CExtendedBehaviour {
    DESCRIBED(CUiIngameTutorialTooltip)

public:
    static constexpr std::string_view FULL_OPEN_ANIM = "IngameTutorialTooltip_Start";
    static constexpr std::string_view TEXT_CHANGE_ANIM = "IngameTutorialTooltip_TextShow";

    void Init();
    void SetActive(bool state, std::string_view langKey, std::string_view clip);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void OnLanguageChanged(CTranslation& translation);
    void RefreshText();

    // authored
    Ref<ClipPlayer> anim;
    Ref<Text> text;

    // Empty when there is no hint: the label is then cleared without a lookup, and Init hides the
    // tooltip.
    std::string currentLangKey;
};
