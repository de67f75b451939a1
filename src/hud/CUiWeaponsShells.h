#pragma once
#include "data/ids/EWeaponShellIcon.h"
#include "engine/CExtendedBehaviour.h"
#include <vector>

class CPlayerInfo;
class CUiWeaponsShell;
class FitContent;
class LayoutGroup;

// One shell per round of the magazine. Chargeable weapons have none.
class CUiWeaponsShells final : public CExtendedBehaviour {
    DESCRIBED(CUiWeaponsShells)

public:
    void Init(int count);
    void SetActive(bool state);
    void Refresh(const CPlayerInfo& info);

private:
    void TakeShells(int count);
    void Arrange();

    // authored
    Ref<CUiWeaponsShell> shellTemplate;
    Ref<LayoutGroup> shellParentLayoutGroup;
    Ref<FitContent> sizeFitter;

    std::vector<Ref<CUiWeaponsShell>> shells;
    std::vector<Ref<CUiWeaponsShell>> shellsPool; // first in, first out
    EWeaponShellIcon icon = EWeaponShellIcon::None;
    bool isEnabled = false;
};
