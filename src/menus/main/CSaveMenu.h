#pragma once
#include "ui/menus/CMenuBase.h"
#include <functional>

class Animator;
class Button;

// Reminds a player whom only his phone knows to keep his progress by a login.
class CSaveMenu final : public CMenuBase {
    DESCRIBED(CSaveMenu)

public:
    // "onComplete": whether the account is bound now, and whether the login was new to it.
    static void DoLogin(std::function<void(bool isLinked, bool isNewLogin)> onComplete);

    int GetMenuId() const override;
    const EnumType& GetMenuEnumType() const override;
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;

protected:
    void MenuOpenEnd() override;

private:
    void OnButton() { DoLogin(nullptr); }
    void OnButtonClose() { QueuCloseThisMenu(); }

    // authored
    Ref<Button> btn;
    Ref<Button> closeBtn;

    Ref<Animator> animator;
};
