/*
 * Builds one button per configured champion and shows two totals: the sum of levels and the health
 * bonus it gives. Refresh runs when the page opens and after a server refresh; it updates the
 * buttons and stores the new totals. The first two refreshes also display the totals at once.
 * Later ones leave that to ResolveAnimations, which Open calls after Refresh so that the numbers
 * change while the player is looking.
 */
#include "menus/champions/CChampionSelectMenu.h"
#include "account/CLocalUserInfo.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CButtonDebugger.h"
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChampion.h"
#include "engine/CTimerExtensionsForBehaviour.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/champions/CChampSelectButton.h"
#include "menus/champions/CChampionsMenu.h"
#include "menus/gear/CPulsatingNumber.h"
#include "platform/ui/Button.h"

DESCRIBE(CChampionSelectMenu, CVandScrollTabContent)
    FIELDS(buttonContainer, buttonTemplate, totalLevel, healthBonus, healthBonusInfoButton)
    ATTRIBUTES(NEEDED(buttonTemplate, totalLevel, healthBonus, healthBonusInfoButton))
END

void CChampionSelectMenu::Init(CVandTabsMenu* menu, int index) {
    CVandScrollTabContent::Init(menu, index);
    totalLevel->Init(false);
    healthBonus->Init(false);
    CButtonDebugger::OnClickAddListener(healthBonusInfoButton.Get(),
                                        Bind<&CChampionSelectMenu::ShowHealthBonusTooltip>(this));
    for (const CChampionData* champion : CConfigGameValues::champions().allChampions()) {
        CChampSelectButton* button = Instantiate(buttonTemplate, buttonContainer.Get());
        champButtons.push_back(button);
        button->Init();
        // Buttons are appended in the order of allChampions(), which ShowUnlocked relies on.
        button->Set(champion->id);
    }
    ShowUnlocked();
    Account().OnServerRefresh += Bind<&CChampionSelectMenu::Refresh>(this);
}

void CChampionSelectMenu::Open() {
    CVandScrollTabContent::Open();
    Refresh();
    ResolveAnimations();
    // A visit from the shop may have left the back button set to Shop; without this reset, Back
    // would still lead there.
    static_cast<CChampionsMenu*>(ParentMenu())->SetBackButtonBehaviour(CChampionsMenu::EBackButtonBehaviour::Default);
}

// Champions of later chapters are hidden.
void CChampionSelectMenu::ShowUnlocked() {
    const auto& champions = CConfigGameValues::champions().allChampions();
    // Button i belongs to champion i, so the list must keep the order and length it had in Init.
    // Buttons are switched on and off, not created, when a chapter is reached.
    for (size_t i = 0; i < champButtons.size(); i++)
        champButtons[i]->GetObject().SetActive(Account().HasReachedChapter(champions[i]->unlockChapter));
}

void CChampionSelectMenu::Refresh() {
    ShowUnlocked();
    for (const auto& button : champButtons)
        button->Refresh();
    const CLocalInfoChamps& champions = Account().champs;
    nextTotalLevelValue = champions.GetTotalLevels();
    nextHealthBonusValue = champions.GetHealthBonusForLevels();
    // timesLoaded goes from 0 to 1 to 2 and stays there. From the third refresh on, the values
    // only wait in the two next fields.
    if (timesLoaded > 1)
        return;
    timesLoaded++;
    ShowTotals();
}

void CChampionSelectMenu::RefreshMarkers() {
    for (const auto& button : champButtons)
        button->RefreshMarker();
}

void CChampionSelectMenu::ResolveAnimations() {
    if (timesLoaded > 1)
        CTimerExtensionsForBehaviour::Timer(
            *this, [this] { ShowTotals(); }, 0.35f);
}

void CChampionSelectMenu::ShowTotals() {
    totalLevel->UpdateValue(static_cast<float>(nextTotalLevelValue), true);
    healthBonus->UpdateValue(static_cast<float>(nextHealthBonusValue), true);
}

void CChampionSelectMenu::ShowHealthBonusTooltip() {
    Explain("Menu.ChampSelect.HealthBonusTooltip",
            {CAccountRules::GetHealthPerChampionLevel(Account().HasPerk(EPerkId::GoodShape))});
}
