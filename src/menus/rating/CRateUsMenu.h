#pragma once
#include "menus/main/CMenuMainBase.h"
#include "services/ERateUsSuccessSource.h"

class Animator;
class Button;

// Asks for a rating in the store. Also controls the rating icon on the map, so it is created with the main menu.
class CRateUsMenu final : public CMenuMainBase<EMenuMain::RateUs> {
    DESCRIBED(CRateUsMenu)

public:
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;

    void button_Rate(ERateUsSuccessSource source);
    void button_Later();
    void ShowTrayIcon(); // at random, from the third chapter on
    void ShowNative();   // the store's own dialog inside the game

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
    bool leadsToStore = false; // closes because of "Rate"
};
