/*
 * Runs the page from which battles start: it sets up the parts of the map, keeps the battle
 * buttons in step with energy and chapter, and plays the results of a run. Refresh is bound to
 * energy thresholds, server refreshes and language changes, while ShowBattleButtons is called by
 * the progress display, which knows whether the selected chapter can be played. Resolve hands the
 * same record to the progress display and the scrap crate, waits for both and then reports back.
 */
#include "menus/map/CMapMenu.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CMultiImage.h"
#include "data/CConfigStaticBasicValues.h"
#include "data/TutorialSteps.h"
#include "engine/AsyncResult.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CStatusBar.h"
#include "menus/map/CBattleHintArrow.h"
#include "menus/map/CBattleStarter.h"
#include "menus/map/CProgressDisplay.h"
#include "menus/map/CScrapCrate.h"
#include "menus/map/CStatsBar.h"
#include "menus/map/MapRules.h"
#include "menus/packs/CBonusPackManager.h"
#include "net/records/CTransportUserInfo.h"
#include "platform/animation/Tweens.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Text.h"
#include "ui/screens/CTrayIconBar.h"
#include "ui/widgets/CTweener.h"

DESCRIBE(CMapMenu, CVandTabContent)
    FIELDS(battleButton, heroBattleButton, battleCost, heroBattleCost, heroBattleLevel, stats, progressDisplay,
           scrapCrate, battleHintArrow, bonusPackManager, taskbarIcon, battleTextColor, olderBattleTextColor)
    ATTRIBUTES(NEEDED(battleButton, heroBattleButton, battleCost, heroBattleCost, heroBattleLevel, stats,
                      progressDisplay, scrapCrate, battleHintArrow, bonusPackManager))
    HANDLERS(button_Battle, button_HeroBattle, button_Settings)
END

using Rules = CConfigStaticBasicValues;

void CMapMenu::Init(CVandTabsMenu* menu, int index) {
    // Must come before progressDisplay->Init(), which can reach ShowBattleButtons through its own
    // refresh. That method places the button from this value, so reading it later could store a
    // moved position.
    battleButtonOriginalPosition = battleButton->GetTransform().LocalPosition();
    stats->Init();
    progressDisplay->Init();
    scrapCrate->Init();
    battleCost->SetText(ToText(Rules::costEnergyPerGame));
    heroBattleCost->SetText(ToText(Rules::ENERGY_COST_PER_GAME_IN_HERO_MODE));
    battleHintArrow->Activate(false);
    Refresh();
    if (CStatusBar* statusBar = CMainMenu::Instance()->StatusBar())
        statusBar->OnEnergyThreshold() += Bind<&CMapMenu::Refresh>(this);
    Account().OnServerRefresh += Bind<&CMapMenu::Refresh>(this);
    CTranslation::Instance()->OnLanguageChanged += Bind(this, [this](CTranslation&) { Refresh(); });
    CVandTabContent::Init(menu, index);
}

void CMapMenu::Open() {
    // Beyond showing the islands, this starts the unlocking of a chapter that was earned while the
    // map was hidden, or the return from a chapter visited for its reward.
    progressDisplay->SetActive(true);
    if (CTrayIconBar* tray = CMainMenu::Instance()->TrayIconBar())
        tray->OnParentMenuActive(true);
    CVandTabContent::Open();
}

void CMapMenu::OnOpenEnd() {
    CVandTabContent::OnOpenEnd();
    bonusPackManager->SetPacks();
}

void CMapMenu::Close() {
    progressDisplay->SetActive(false);
    if (CTrayIconBar* tray = CMainMenu::Instance()->TrayIconBar())
        tray->OnParentMenuActive(false);
    CVandTabContent::Close();
}

RectTransform& CMapMenu::BattleButtonTransform() const { return *RectTransform::Of(&battleButton->GetTransform()); }
RectTransform& CMapMenu::HeroBattleButtonTransform() const {
    return *RectTransform::Of(&heroBattleButton->GetTransform());
}
RectTransform& CMapMenu::ScrapCratePosition() const { return *scrapCrate->CachedRectTransform(); }
// If no taskbarIcon is authored, the part itself stays the target even while another page is open.
Transform& CMapMenu::TargetOf(Transform& part) const { return IsOpened() || !taskbarIcon ? part : *taskbarIcon; }

// --- The battle buttons ----------------------------------------------------------------------------------------------

void CMapMenu::Pulse(Button& button, bool state) {
    if (auto* pulse = button.Get<CTweener>())
        pulse->SetTweening(state);
}

// A button pulses only while its battle can be paid for: with a cost of 5, an energy of 4 leaves
// it still unless energy is free. The two costs are checked separately, so one button may pulse
// alone.
void CMapMenu::Refresh() {
    const CLocalUserInfo& account = Account();
    Pulse(*battleButton, account.EnergyIsFree() || account.Energy() >= Rules::costEnergyPerGame);
    Pulse(*heroBattleButton, account.EnergyIsFree() || account.Energy() >= Rules::ENERGY_COST_PER_GAME_IN_HERO_MODE);
    // Stored hero levels count from 0, so a stored 2 is shown as 3.
    heroBattleLevel->SetText(CTranslation::Instance()->GetText(
        "Menu.Map.Hero", account.heroLevels[account.playerProgress.selectedChapter] + 1));
}

void CMapMenu::ShowBattleButtons(bool state) {
    const CLocalInfoPlayerProgress& progress = Account().playerProgress;
    const bool hasHero = MapRules::OffersHeroBattle(progress.selectedChapter, progress.MaxChapter);
    // The hero button needs both: state for the pair of buttons, and a selected chapter for which
    // the rules offer a hero battle.
    CExtension::SetEnableCanvas(*battleButton->Get<CanvasGroup>(), state);
    CExtension::SetEnableCanvas(*heroBattleButton->Get<CanvasGroup>(), state && hasHero);
    battleHintArrow->GetObject().SetActive(state);
    const bool isHighest = progress.selectedChapter == progress.MaxChapter;
    if (auto* image = battleButton->Get<CMultiImage>())
        image->SetImage(isHighest ? 0 : 1);
    // The list includes the button's own graphic. It is skipped, because its look comes from the
    // image chosen above and the colour is meant for what lies on it.
    for (Graphic* graphic : battleButton->AllInChildren<Graphic>(true))
        if (&graphic->GetObject() != &battleButton->GetObject())
            graphic->SetColor(isHighest ? battleTextColor : olderBattleTextColor);
    const Vec3& original = battleButtonOriginalPosition;
    // Without a hero battle the button stands alone and moves to the middle: from {-180, 40, 0} it
    // goes to {0, 40, 0}. Starting from the stored position lets it return when a chapter with a
    // hero battle is selected.
    battleButton->GetTransform().SetLocalPosition(hasHero ? original : Vec3{0, original.y, 0});
}

void CMapMenu::button_Battle() {
    CMainMenu::Instance()->BattleStarter().StartBattle(false, EArenaEvent::Standard, EArenaLeague::None);
}
void CMapMenu::button_HeroBattle() {
    CMainMenu::Instance()->BattleStarter().StartBattle(true, EArenaEvent::Standard, EArenaLeague::None,
                                                       &heroBattleCost->GetTransform());
}
void CMapMenu::button_Settings() {
    CMenuManagerPersistent& menus = CBaseGame::Instance()->PersistentMenuManager();
    if (menus.HasMenu(EMenuPersistent::Settings))
        menus.OpenMenu(EMenuPersistent::Settings);
}

void CMapMenu::ActivateBattleHintArrow(bool state) { battleHintArrow->Activate(state); }

// The work waits for the switch to the hero's chapter. The pulse then pauses so that it doesn't
// run against the punch on the same button, and Refresh decides at the end from the energy whether
// it resumes. onCompleteSwitch runs before the punch, not after it.
void CMapMenu::EmphasizeHeroBattle(std::function<void()> onCompleteSwitch) {
    progressDisplay->SelectClosestHero([this, onCompleteSwitch = std::move(onCompleteSwitch)] {
        Pulse(*heroBattleButton, false);
        onCompleteSwitch();
        Tweens::PunchScale(&heroBattleButton->GetTransform(), {0.2f, 0.2f, 0}, 0.3f).Loops(2).OnDone([this] {
            Refresh();
        });
    });
}

// --- Results of a run ------------------------------------------------------------------------------------------------

void CMapMenu::Resolve(std::shared_ptr<const CTransportUserInfo> record, std::function<void()> onComplete) {
    // The routine runs on after this call returns, so it takes its own share of the record and
    // owns the callback.
    StartRoutine(ShowResults(std::move(record), std::move(onComplete)));
}

Routine CMapMenu::ShowResults(std::shared_ptr<const CTransportUserInfo> record, std::function<void()> onComplete) {
    co_await CMainMenu::Instance()->WaitForTurn(ETurn::News); // the price of a crate still changes the record
    // The arrow is for a player who has finished the equip phase of the tutorial but has no played
    // game on record; for others this call switches it off.
    ActivateBattleHintArrow(record->playedGamesCount <= 0 &&
                            HasCompleted(record->tutorialState, ETutorialState::MenuEquipPhaseCompleted));
    const AsyncResult<> progress, scrap; // in parallel
    progressDisplay->Resolve(*record, progress);
    scrapCrate->Resolve(*record, scrap);
    // Both parts have already started, so the waits don't add up: if the progress takes 3 seconds
    // and the crate 1, the second wait ends at once. The crate's refresh and onComplete need both
    // to be done.
    co_await progress;
    co_await scrap;
    scrapCrate->Refresh(); // a new chapter changes the price
    onComplete();
}
