#pragma once
#include "app/widgets/IGridLayoutInScrollRectElement.h"
#include "engine/CExtendedBehaviour.h"

class CMenuBase;
class Image;
class Sprite;
enum class EAbilityId : int32_t;

// An ability as a picture that explains itself when it is touched. Heroes and items show theirs by it too.
class CUiMenuEscapeAbility : public CExtendedBehaviour, public IGridLayoutInScrollRectElement {
    DESCRIBED(CUiMenuEscapeAbility)

public:
    // `earlierCopies`: how many of the same stand before this one.
    void Init(Sprite* sprite, EAbilityId abilityId, CMenuBase* menu, int earlierCopies = 0);
    RectTransform* RectTrans() const override { return CachedRectTransform(); }
    void SetVisible(bool state) override;
    void OnClick(PointerEvent& event) override;
    EAbilityId AbilityId() const { return abilityId; }

private:
    // authored
    Ref<Image> icon;
    Ref<RectTransform> hitPoint; // the sign beside which it is explained
    Ref<SceneObject> contentHolder;
    std::vector<Ref<SceneObject>> pips; // one for each earlier copy
    bool hasParentMenu = true;          // and explains only while that one is open

    EAbilityId abilityId = {};
    Ref<CMenuBase> parentMenu;
};
