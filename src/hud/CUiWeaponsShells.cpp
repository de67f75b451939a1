/*
 * Shows the magazine as a row of shells, with the loaded ones first. Init reads the current
 * weapon, takes shells from a pool, arranges them and leaves the object hidden; Refresh then sets
 * each shell and shows the object. For a chargeable or missing weapon `isEnabled` is false, and
 * neither Refresh nor SetActive can show it.
 */
#include "hud/CUiWeaponsShells.h"
#include "battle/Battle.h"
#include "data/CResources.h"
#include "data/records/CConfigItemWeapon.h"
#include "engine/scene/NeededAttribute.h"
#include "hud/CUiWeaponsShell.h"
#include "platform/ui/FitContent.h"
#include "platform/ui/GridLayout.h"
#include "run/CPlayerInfo.h"

DESCRIBE(CUiWeaponsShells, CExtendedBehaviour)
    FIELDS(shellTemplate, shellParentLayoutGroup, sizeFitter)
    ATTRIBUTES(NEEDED(shellTemplate, shellParentLayoutGroup, sizeFitter))
END

void CUiWeaponsShells::Init(int count) {
    auto* weapon = CResources::GetItemConfig<CConfigItemWeapon>(Run().CurrentWeapon());
    isEnabled = weapon && weapon->weaponType != EPlayerWeaponType::Chargeable;
    if (isEnabled) {
        icon = weapon->ammoSprite;
        // The template is prepared before it is copied, so new shells start with an empty sprite
        // of the right type. It stays hidden itself and isn't part of the magazine.
        shellTemplate->SetIsFull(false, icon);
        shellTemplate->GetObject().SetActive(false);
        TakeShells(count);
        Arrange();
    }
    GetObject().SetActive(false);
}

void CUiWeaponsShells::TakeShells(int count) {
    // Returns the current shells before taking any. When a magazine grows from 6 to 7, the six
    // come back in their old order and only the seventh is created.
    for (auto& shell : shells) {
        shell->GetObject().SetActive(false);
        shellsPool.push_back(shell);
    }
    shells.clear();
    for (int i = 0; i < count; i++) {
        if (shellsPool.empty()) {
            shells.push_back(Instantiate(shellTemplate.Get(), shellTemplate->GetTransform().Parent()));
        } else {
            shells.push_back(shellsPool.front());
            shellsPool.erase(shellsPool.begin());
        }
        shells.back()->GetObject().SetActive(true);
    }
}

// Sets the positions once per magazine, so that no layout runs during a fight. Hidden shells have no size.
void CUiWeaponsShells::Arrange() {
    constexpr float lineWidth = 210, minWidth = 7, maxWidth = 14; // a magazine fits in one line, if possible
    // 6 shells would get 35 units each and are limited to 14; 20 get 10, rounded down from 10.5;
    // 40 would get 5 and are raised to 7. An empty magazine is skipped, as it would divide by
    // zero.
    if (auto* grid = dynamic_cast<GridLayout*>(shellParentLayoutGroup.Get()); grid && !shells.empty())
        grid->SetCell({std::clamp(std::floor(lineWidth / static_cast<float>(shells.size())), minWidth, maxWidth),
                       grid->Cell().y});
    GetObject().SetActive(true);
    shellParentLayoutGroup->SetEnabled(true);
    sizeFitter->SetEnabled(true);
    Layout::RebuildNow(*RectTransform::Of(&shellParentLayoutGroup->GetTransform()));
    shellParentLayoutGroup->SetEnabled(false);
    sizeFitter->SetEnabled(false);
}

void CUiWeaponsShells::SetActive(bool state) { GetObject().SetActive(state && isEnabled); }

void CUiWeaponsShells::Refresh(const CPlayerInfo& info) {
    if (!isEnabled)
        return;
    int ammo = info.GetAmmo(info.CurrentWeapon());
    // With 3 rounds left of 6, shells 0 to 2 are full and 3 to 5 are empty.
    for (size_t i = 0; i < shells.size(); i++)
        shells[i]->SetIsFull(static_cast<int>(i) < ammo, icon);
    SetActive(true);
}
