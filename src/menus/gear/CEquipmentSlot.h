#pragma once
#include "data/ids/EEquipmentSlotId.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/animation/Tween.h"
#include <string>

class CItemProgress;
class CTweener;
class CVandEquipmentSubmenu;
class Image;
class Text;
enum class EItemId : int32_t;

// One of the nine equipment slots around the champion. Shows its item, an empty frame, or what unlocks it.
class CEquipmentSlot final : public CExtendedBehaviour {
    DESCRIBED(CEquipmentSlot)

public:
    INNER_ENUM(ESelectionMode, int32_t, None = 0, Selectable = 1, NonSelectable = 2)

    void Init(CVandEquipmentSubmenu& parent);
    void Refresh();
    void OnLanguageChanged();
    void SetSelectionMode(ESelectionMode mode); // while the player chooses a slot for an item
    void ResolveUnlock();                       // plays the unlock animation that is due
    void ShowEmpty() { SetItem({}); }           // until the next Refresh
    void Press() { OnSlotClick(); }

    EEquipmentSlotId SlotId() const { return slotId; }
    ESelectionMode SelectionMode() const { return selectionMode; }
    bool IsLocked() const { return locked; }
    RectTransform& IconRect() const;

private:
    void SetLocked();
    void SetItem(EItemId id);
    void OnSlotClick();

    // authored
    EEquipmentSlotId slotId = EEquipmentSlotId::None;
    Ref<Image> icon, rarityDisplay;
    Ref<Text> levelDisplay, powerDisplay;
    Ref<CItemProgress> progress;
    Ref<CanvasGroup> infoCanvasGroup; // the item in the slot
    Ref<SceneObject> backgroundEmpty;
    Ref<CanvasGroup> lockCanvasGroup;
    Ref<Transform> lockIcon;
    Ref<Text> lockText;
    Ref<CTweener> selectionFrame;
    Ref<CanvasGroup> unselectable; // covers the slot while others can be chosen
    std::string lockedTooltipLangKey;

    Ref<CVandEquipmentSubmenu> parentMenu;
    ESelectionMode selectionMode = ESelectionMode::None;
    bool locked = false;
    bool unlockPending = false;
    Tween unlocking;
};
