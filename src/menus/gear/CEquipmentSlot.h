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

// One of the nine places on the hunter: what he wears there, or what could hang there, or what opens it.
class CEquipmentSlot final : public CExtendedBehaviour {
    DESCRIBED(CEquipmentSlot)

public:
    INNER_ENUM(ESelectionMode, int32_t, None = 0, Selectable = 1, NonSelectable = 2)

    void Init(CVandEquipmentSubmenu& parent);
    void Refresh();
    void OnLanguageChanged();
    void SetSelectionMode(ESelectionMode mode); // while the player chooses a place for a thing
    void ResolveUnlock();                       // shows him that it has opened
    void ShowEmpty() { SetItem({}); }           // what hung here goes, or makes room
    void Press() { OnSlotClick(); }

    EEquipmentSlotId SlotId() const { return slotId; }
    ESelectionMode SelectionMode() const { return selectionMode; }
    bool IsLocked() const { return locked; }
    Transform& IconPlace() const;

private:
    void SetLocked();
    void SetItem(EItemId id);
    void OnSlotClick();

    // authored
    EEquipmentSlotId slotId = EEquipmentSlotId::None;
    Ref<Image> icon, rarityDisplay;
    Ref<Text> levelDisplay, powerDisplay;
    Ref<CItemProgress> progress;
    Ref<CanvasGroup> infoCanvasGroup; // the thing that hangs here
    Ref<SceneObject> backgroundEmpty;
    Ref<CanvasGroup> lockCanvasGroup;
    Ref<Transform> lockIcon;
    Ref<Text> lockText;
    Ref<CTweener> selectionFrame;
    Ref<SceneObject> unselectable; // covers it while others can be chosen
    std::string lockedTooltipLangKey;

    Ref<CVandEquipmentSubmenu> parentMenu;
    ESelectionMode selectionMode = ESelectionMode::None;
    bool locked = false;
    bool unlockPending = false;
    Tween unlocking;
};
