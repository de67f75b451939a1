#include "menus/guidance/CTutorialMenuController.h"
#include "data/Lessons.h"
#include "menus/main/CMainMenu.h"
#include "ui/screens/CMenuMarkerController.h"

DESCRIBE(CTutorialMenuController, CExtendedBehaviour)
END

void CTutorialMenuController::StartTutorial() {
    CMainMenu& menu = *CMainMenu::Instance();
    menu.ReleaseInput();
    if (menu.MarkerController())
        menu.MarkerController()->EnableAllMarkers(true);
}

void CTutorialMenuController::CanContinue(bool, int, ETutorialState) {}
CTutorialMenuStep* CTutorialMenuController::GetDynamicStep(int, ETutorialState) const { return nullptr; }
void CTutorialMenuController::SetHighlight(RectTransform*, EtutorialArrowRotation, float, bool) {}
ETutorialState CTutorialMenuController::GetLastState() { return lessons.back(); }
