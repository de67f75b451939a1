/*
 * Declares a menu with two rows to choose from, whose contents wait in a stored action between
 * InitOpening and the next opening.
 */
#pragma once
#include "hud/menus/CMenuIngameBase.h"
#include <array>

class CUiIngameAbilityRow;
enum class EAbilityId : int32_t;

// The wanderer offers an ability or health.
class CUiMenuIngameGift final : public CMenuIngameBase {
    DESCRIBED(CUiMenuIngameGift)

public:
    // Call it before each opening, as one opening uses up the stored action.
    void InitOpening(EAbilityId ability, std::vector<EAbilityId> otherPossibleAbilities,
                     std::function<void(EAbilityId)> chosen);
    // The menu closes through SelectAbility, so Escape is refused and the player has to choose.
    EMenuResult CanCloseByEscape() override { return EMenuResult::Denied; }
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;
    void SelectAbility(EAbilityId ability);
    void OnRowClicked();

protected:
    void MenuOpenStart() override;
    void MenuCloseEnd() override;

private:
    // authored
    Ref<CUiIngameAbilityRow> abilityRowTemplate;
    Ref<Transform> abilityRowParent;
    Ref<Animator> idleAnim;

    std::array<Ref<CUiIngameAbilityRow>, 2> abilityRows; // the ability and health
    // May be empty, in which case a selection just closes the menu.
    std::function<void(EAbilityId)> onAbilitySelected;
    std::function<void()> initAction; // fills the rows at the next opening
};
