/*
 * Opens the tabs for skills and perks. Both let their offer slide in as they open; the perks tab
 * also explains why it is locked and moves the tutorial on once it is open.
 */
#include "menus/skills/CVandSkillsSubmenu.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "data/CConfigStaticBasicValues.h"
#include "engine/CTimerExtensionsForBehaviour.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/guidance/CTutorialMenuController.h"
#include "menus/main/CMainMenu.h"
#include "menus/skills/CSkillsPerksSpecialOffer.h"
#include "services/CAnalytics.h"

DESCRIBE(CVandSkillsSubmenu, CVandScrollTabContent)
    FIELDS(specialOffer)
    ATTRIBUTES(NEEDED(specialOffer))
END
DESCRIBE(CVandPerksSubmenu, CVandSkillsSubmenu)
END

void CVandSkillsSubmenu::Open() {
    specialOffer->AnimateOpen();
    CVandScrollTabContent::Open();
}

void CVandPerksSubmenu::LockedMessage() {
    // The number fills the gap in the text: how many player levels bring one perk point.
    Explain("Menu.Tabs.PlayerLevelLocked", {CConfigStaticBasicValues::levelUpRewards.levelsPerPerkPoint});
}

void CVandPerksSubmenu::OnOpenEnd() {
    CVandSkillsSubmenu::OnOpenEnd();
    constexpr ETutorialState tutorialPhase = ETutorialState::MenuSkillPhaseCompleted;
    CTutorialMenuController* tutorial = CMainMenu::Instance()->TutorialController();
    // In other phases, or without a tutorial, opening the tab must neither be reported as progress
    // nor release a step.
    if (!tutorial || tutorial->RunningPhase() != tutorialPhase)
        return;
    CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress::MainMenuClickPerksSmallBookmark);
    CTimerExtensionsForBehaviour::Timer(
        *this, [tutorial] { tutorial->CanContinue(true, 3, tutorialPhase); }, 0.05f);
}
