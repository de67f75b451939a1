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

// What the hunter wears and carries, and the hunter himself. What is put on here is worn at once; the server hears of
// it when the page is left.
class CInventoryMenu final : public CVandScrollTabContent, public IPageWithMarkers {
    DESCRIBED(CInventoryMenu)

public:
    void Init(CVandTabsMenu* menu, int index) override;
    void Open() override;
    void Close() override;
    void OnOpenEnd() override;
    void Refresh();
    void RefreshMarkers() override;
    void SetBottomOffset(float offset); // by how much the backpack is longer than its least height

    // At once. The thing flies to its place, and when it lands the hunter wears it.
    void Equip(EItemId id);
    void Unequip(EItemId id);

    CVandBackpackSubmenu& Backpack() const { return *backpack; }
    CVandEquipmentSubmenu& Equipment() const { return *equipment; }
    CHeroRender& HeroRender() const;

protected:
    void OnPause(bool isPaused) override;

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
    int flying = 0; // things on their way to the hunter
};
