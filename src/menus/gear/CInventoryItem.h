#pragma once
#include "account/CLocalInfoItems.h"
#include "data/ids/EItemType.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"
#include <functional>

class CCanvasVisibilityDisabler;
class CConfigItemBase;
class CItemProgress;
class CMenuSourceMarker;
class Image;
class Text;
enum class EItemId : int32_t;

// An item in the backpack. Its badge means that a slot for it is free.
class CInventoryItem final : public CExtendedBehaviour {
    DESCRIBED(CInventoryItem)

public:
    void Init(const CConfigItemBase& newConfig, EItemType newType, const CLocalInfoItems::CLocalInfoItem& item);
    void Refresh(const CLocalInfoItems::CLocalInfoItem& item);
    void RefreshMarker();
    void OnRecycle();
    void SetVisible(bool newVisible); // whether its tab is open; outside of the screen it stays hidden

    EItemId ItemId() const;
    EItemType ItemType() const { return type; }
    bool IsLong() const { return isLong; }

    // The icon flies to its slot. The cell stays in the backpack, empty, until it is refreshed.
    void AnimateFlyingItem(RectTransform& target, std::function<void()> onComplete);

private:
    void InitOnce();
    void OnVisibilityChanged(bool state);
    void OnClick();
    static Routine EquipAnimation(Ref<RectTransform> icon, Ref<RectTransform> target, float duration,
                                  std::function<void()> onComplete);

    // authored
    Ref<Image> icon, rarityDisplay;
    Ref<Text> levelDisplay, powerDisplay;
    Ref<CItemProgress> progress;
    Ref<Button> button;
    Ref<CMenuSourceMarker> equipMarker;
    bool isLong = false; // weapons have wider cells

    Ref<const CConfigItemBase> config;
    EItemType type = EItemType::None;
    Vec3 defaultIconPosition;
    Ref<CCanvasVisibilityDisabler> disabler;
    bool isInited = false;
    bool visible = false;
};
