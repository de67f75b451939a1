/*
 * Declares the menu that holds the selection and the detail page as tabs and remembers where its
 * back button leads.
 */
#pragma once
#include "ui/screens/CVandTabsMenu.h"

class Button;

// The selection of all champions, and the page of one of them.
class CChampionsMenu final : public CVandTabsMenu {
    DESCRIBED(CChampionsMenu)

public:
    INNER_ENUM(EBackButtonBehaviour, int32_t, None = 0, Default = 1, Shop = 2)
    enum EPage { Selection, Detail };

    void Init(CVandTabsMenu* menu, int index) override;
    void OnCloseStart() override;
    void Close() override;
    void Lock(bool state) override;
    void LockedMessage() override;
    bool OnEscape() override;
    void Back();
    void SetBackButtonBehaviour(EBackButtonBehaviour behaviour) { backButtonBehaviour = behaviour; }

private:
    Ref<Button> backButton; // authored

    EBackButtonBehaviour backButtonBehaviour = EBackButtonBehaviour::Default;
};
