#pragma once
#include "data/ids/EProductId.h"
#include "engine/CExtendedBehaviour.h"

class CSkillsMenu;
class Text;

// A pack of skill and perk points for money: three of them, one after the other.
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
