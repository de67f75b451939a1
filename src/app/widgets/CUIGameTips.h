/*
 * Pairs tip ids with scene objects, so that SetTip can show the object belonging to a drawn id.
 * Call Init before showing the screen, since it fills in the texts.
 */
#pragma once
#include "data/ids/EIngameTipId.h"
#include "engine/CExtendedBehaviour.h"

class CTranslation;
class Text;
enum class EChapterId : int32_t;

// The gameplay tips on the loading screen, one at a time.
class CUIGameTips final : public CExtendedBehaviour {
    DESCRIBED(CUIGameTips)

public:
    struct CIngameTip {
        DESCRIBED(CIngameTip)
        EIngameTipId id = EIngameTipId::None;
        Ref<SceneObject> tip;
    };

    void Init();
    void SetTip(EChapterId chapter);
    void SetActive(bool state) { GetObject().SetActive(state); }

private:
    void OnLanguageChanged(CTranslation& texts);

    // authored
    std::vector<CIngameTip> tip;
    // Both are needed: Init writes to them without a check.
    Ref<Text> skillPointsPerLevelText, perkPointsText;
};
