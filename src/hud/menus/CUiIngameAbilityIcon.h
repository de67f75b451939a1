#pragma once
#include "engine/CExtendedBehaviourBase.h"
#include <vector>

class Image;
enum class EAbilityId : int32_t;

// One ability on the reel of an ability row.
class CUiIngameAbilityIcon final : public CExtendedBehaviourBase {
    DESCRIBED(CUiIngameAbilityIcon)

public:
    void SetAbility(EAbilityId newAbility);
    EAbilityId AbilityId() const { return ability; }

private:
    // authored
    Ref<Image> icon;
    std::vector<Ref<SceneObject>> pips; // one per copy that the hero has

    EAbilityId ability = {};
};
