#pragma once
#include "data/ids/EEquipmentSlotId.h"
#include "ui/screens/CVandScrollTabContent.h"
#include "ui/screens/IPageWithMarkers.h"

class CHeroRender;
class CMenuSourceMarker;
class CVandBackpackSubmenu;
class CVandEquipmentSubmenu;
class CVandInventorySpecs;
enum class EItemId : int32_t;

// The gear page: the champion, his equipped items and the backpack. Changes count immediately and are sent when the
// page closes.
class CInventoryMenu final : public CVandScrollTabContent, public IPageWithMarkers {
    DESCRIBED(CInventoryMenu)

public:
    void Init(CVandTabsMenu* menu, int index) override;
    void Open() override;
    void Close() override;
    void OnOpenEnd() override;
    void Refresh();
    void RefreshMarkers() override;
    void SetBottomOffset(float offset); // height of the backpack beyond its minimum

    // The loadout changes immediately. The champion is shown with the item when its icon has reached the slot.
    void Equip(EItemId id);
    void Unequip(EItemId id);

    CVandBackpackSubmenu& Backpack() const { return *backpack; }
    CVandEquipmentSubmenu& Equipment() const { return *equipment; }
    CHeroRender& HeroRender() const;

protected:
    void OnPause(bool isPaused) override;
    void OnFocus(bool hasFocus) override;

private:
    void FlyTo(EEquipmentSlotId slot, EItemId id);
    void OnChanged();
    void OnLanguageChanged();
    void RefreshMarker();

    // authored
    Ref<CVandBackpackSubmenu> backpack;
    Ref<CVandInventorySpecs> specs;
    Ref<CVandEquipmentSubmenu> equipment;
    Ref<CMenuSourceMarker> upgradeItemsMarker;

    float defaultHeight = 0;
    int flying = 0; // number of items flying to their slots
};
