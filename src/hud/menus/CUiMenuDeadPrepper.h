#pragma once
#include "hud/menus/CMenuIngameBase.h"
#include <set>

class CButton;
class CUiMenuDeadPrepperElementBase;

// The pack of somebody who needs it no more: three of nine abilities may be taken, and must be.
class CUiMenuDeadPrepper final : public CMenuIngameBase {
    DESCRIBED(CUiMenuDeadPrepper)

public:
    static constexpr int DEAD_PREPPER_ELEMENTS_COUNT = 9;
    static constexpr size_t toTake = 3;

    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;
    void InitOpening(std::function<void()> dismiss);
    EMenuResult CanCloseByEscape() override { return EMenuResult::Denied; }
    bool OnElementClick(CUiMenuDeadPrepperElementBase& card); // false: enough are chosen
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
    std::set<CUiMenuDeadPrepperElementBase*> chosenElements;
    bool isConfirmed = false;
};
