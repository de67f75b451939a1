#pragma once
#include "data/ids/EAbilityId.h"
#include "engine/CExtendedBehaviourBase.h"

class Image;

// One ability on a row's reel.
class CUiIngameAbilityIcon final : public CExtendedBehaviourBase {
    DESCRIBED(CUiIngameAbilityIcon)

public:
    void SetAbility(EAbilityId newAbility);
    EAbilityId AbilityId() const { return ability; }

private:
    Ref<Image> icon; // authored

    EAbilityId ability = EAbilityId::None;
};
