#pragma once
#include "menus/main/CMenuMainBase.h"
#include <functional>

class Animator;
class Button;

// Reminds a player without a login to save his progress by signing in.
class CSaveMenu final : public CMenuMainBase<EMenuMain::Save> {
    DESCRIBED(CSaveMenu)

public:
    // isLinked: the account has a login now; isNewLogin: the login wasn't linked to an account before.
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
