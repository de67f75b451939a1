#pragma once
#include "menus/main/EMenuMain.h"
#include "platform/animation/Tween.h"
#include "ui/menus/CMenuBase.h"

class COfferwallBonus;
class CTweener;

// Tells of the offers that earn gold, now and then after a crate.
class CFreeGoldCoinsMenu final : public CMenuBase {
    DESCRIBED(CFreeGoldCoinsMenu)

public:
    int GetMenuId() const override { return static_cast<int>(EMenuMain::OfferwallPopup); }
    const EnumType& GetMenuEnumType() const override { return EnumOf<EMenuMain>(); }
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

    Tween raysSpinTween;
};
