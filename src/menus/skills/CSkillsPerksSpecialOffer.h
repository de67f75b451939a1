#pragma once
#include "data/ids/EProductId.h"
#include "engine/CExtendedBehaviour.h"

class CSkillsMenu;
class Text;

// Skill and perk points for real money: three packs, offered one after another.
class CSkillsPerksSpecialOffer final : public CExtendedBehaviour {
    DESCRIBED(CSkillsPerksSpecialOffer)

public:
    static EProductId After(EProductId pack); // None after the last one

    void Init(CSkillsMenu& menu);
    void Refresh();
    void AnimateOpen();
    bool IsActive() const { return packId != EProductId::None; }
    float GetHeight() const;

private:
    void Buy();

    // authored
    Ref<Text> price, skillPointsText, perkPointsText, number;
    Ref<Transform> skillIcon, perkIcon;

    EProductId packId = EProductId::None;
    Ref<CSkillsMenu> parentMenu;
};
