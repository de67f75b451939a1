#pragma once
#include "app/widgets/IGridLayoutInScrollRectElement.h"
#include "engine/CExtendedBehaviour.h"

class CMenuBase;
class Image;
class Sprite;
enum class EAbilityId : int32_t;

// An ability icon that explains itself when touched. Also used for champions and items.
class CUiMenuEscapeAbility : public CExtendedBehaviour, public IGridLayoutInScrollRectElement {
    DESCRIBED(CUiMenuEscapeAbility)

public:
    // `earlierCopies`: number of icons of the same ability before this one.
    void Init(Sprite* sprite, EAbilityId abilityId, CMenuBase* menu, int earlierCopies = 0);
    RectTransform* RectTrans() const override { return CachedRectTransform(); }
    void SetVisible(bool state) override;
    void OnClick(PointerEvent& event) override;
    EAbilityId AbilityId() const { return abilityId; }

private:
    // authored
    Ref<Image> icon;
    Ref<RectTransform> hitPoint; // the tooltip points to it
    Ref<SceneObject> contentHolder;
    std::vector<Ref<SceneObject>> pips; // one per earlier copy
    bool hasParentMenu = true;          // if so, it only explains while that menu is open

    EAbilityId abilityId = {};
    Ref<CMenuBase> parentMenu;
};
