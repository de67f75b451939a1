/*
 * Declares the popup for the offer wall; what its opening hook starts, its closing hook has to
 * stop.
 */
#pragma once
#include "menus/main/CMenuMainBase.h"
#include "platform/animation/Tween.h"

class COfferwallBonus;
class CTweener;

// Advertises the offers that earn gold, sometimes after a crate.
class CFreeGoldCoinsMenu final : public CMenuMainBase<EMenuMain::OfferwallPopup> {
    DESCRIBED(CFreeGoldCoinsMenu)

public:
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;
    void OnButton();

protected:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseEnd() override;

private:
    // authored
    Ref<Button> btn, closeButton;
    Ref<CTweener> buttonTween;
    Ref<RectTransform> rays;
    Ref<COfferwallBonus> bonus;

    // Set on each opening, killed on closing.
    Tween raysSpinTween;
};
