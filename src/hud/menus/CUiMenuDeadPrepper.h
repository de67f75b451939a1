/*
 * Lets cards report their taps through OnElementClick, which answers whether a card may flip its
 * check mark, so that the menu's chosen set and the marks on screen change together. Escape cannot
 * dismiss the menu.
 */
#pragma once
#include "hud/menus/CMenuIngameBase.h"
#include <set>

class CButton;
class CUiMenuDeadPrepperElementBase;

// The backpack of a dead prepper: the player takes three of nine abilities.
class CUiMenuDeadPrepper final : public CMenuIngameBase {
    DESCRIBED(CUiMenuDeadPrepper)

public:
    static constexpr int DEAD_PREPPER_ELEMENTS_COUNT = 9;
    static constexpr size_t toTake = 3;

    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;
    void InitOpening(std::function<void()> dismiss);
    EMenuResult CanCloseByEscape() override { return EMenuResult::Denied; }
    bool OnElementClick(CUiMenuDeadPrepperElementBase& card); // false if enough are chosen already
    void OnConfirmButtonClick();

protected:
    void MenuOpenStart() override;

private:
    void InitElements();
    void RefreshConfirmButton();
    bool HasChosen() const;

    // authored
    Ref<CUiMenuDeadPrepperElementBase> elementTemplate;
    Ref<CButton> confirmButton;

    std::vector<Ref<CUiMenuDeadPrepperElementBase>> deadPrepperElements;
    // Raw pointers that own nothing. As a set it holds a card at most once, so its size counts
    // distinct choices.
    std::set<CUiMenuDeadPrepperElementBase*> chosenElements;
    bool isConfirmed = false;
};
