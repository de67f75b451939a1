#pragma once
#include "menus/main/CMenuMainBase.h"
#include <functional>

class Animator;
class Button;

// Reminds a player whom only his phone knows to keep his progress by a login.
class CSaveMenu final : public CMenuMainBase<EMenuMain::Save> {
    DESCRIBED(CSaveMenu)

public:
    // "onComplete": whether the account is bound now, and whether the login was new to it.
    static void DoLogin(std::function<void(bool isLinked, bool isNewLogin)> onComplete);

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
