#pragma once
#include "menus/main/CMenuMainBase.h"
#include "services/ERateUsSuccessSource.h"

class Animator;
class Button;

// Asks a player who comes home content for a rating in the store. Made together with the main menu, whose star at the
// map's edge it minds as well.
class CRateUsMenu final : public CMenuMainBase<EMenuMain::RateUs> {
    DESCRIBED(CRateUsMenu)

public:
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;

    void button_Rate(ERateUsSuccessSource source);
    void button_Later();
    void ShowTrayIcon(); // sometimes, to those who have come some way
    void ShowNative();   // the store's own question, without leaving the game

protected:
    void MenuOpenStart() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;
    void OnFocus(bool hasFocus) override;

private:
    static void SetTrayIconActive(bool state);

    // authored
    Ref<Button> laterButton;
    Ref<Button> rateButton;

    Ref<Animator> animator;
    Ref<Button> trayButton;
};
