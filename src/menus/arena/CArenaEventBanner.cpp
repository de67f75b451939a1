/*
 * Shows one arena event and starts its battle. Set stores the event first, then fills texts,
 * colours and pictures from the config and from the battles page. The battle button depends on the
 * download of the chapter, so ShowButton runs at the end of Set and again whenever the download
 * bar changes its state. Presses work on the stored event. Arena() looks the menu up through
 * CMainMenu, so the arena must exist before a row is filled.
 */
#include "menus/arena/CArenaEventBanner.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CButtonDebugger.h"
#include "app/widgets/CMultiImage.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticArena.h"
#include "data/CResources.h"
#include "data/records/CConfigArenaEvent.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/arena/CArenaBattlesMenu.h"
#include "menus/arena/CArenaMenu.h"
#include "menus/main/CMainMenu.h"
#include "menus/map/CBattleStarter.h"
#include "menus/map/CChapterDownloadBar.h"
#include "platform/text/Format.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"

DESCRIBE(CArenaEventBanner, CExtendedBehaviour)
    FIELDS(battleButton, infoButton, title, attempts, trophies, energyCost, downloadBar, background, light, battleTexts,
           nextTextColor, otherTextColor, attemptsLeft, noAttemptsLeft)
    ATTRIBUTES(NEEDED(battleButton, infoButton, title, attempts, trophies, energyCost, downloadBar, background, light))
END

DESCRIBE(CArenaBattlesPooledScrollRect, CScrollRectPool<CArenaEventBanner, CTransportArenaEvent>)
END

CArenaMenu& CArenaEventBanner::Arena() const { return *CMainMenu::Instance()->GetMenu<CArenaMenu>(); }

// Listeners are added here and not in Set, which can run many times on the same row and would add
// them again.
void CArenaEventBanner::Init() {
    downloadBar->StateChanged += Bind<&CArenaEventBanner::ShowButton>(this);
    CButtonDebugger::OnClickAddListener(battleButton.Get(), Bind<&CArenaEventBanner::OnButton>(this));
    CButtonDebugger::OnClickAddListener(infoButton.Get(), Bind<&CArenaEventBanner::OnInfoButton>(this));
}

RectTransform* CArenaEventBanner::BattleButtonTransform() const {
    return RectTransform::Of(&battleButton->GetTransform());
}

void CArenaEventBanner::Set(int index, const CTransportArenaEvent& event) {
    data = event;
    const CTranslation& texts = *CTranslation::Instance();
    // The rules exist because CArenaBattlesMenu::Set has dropped events that the config doesn't
    // know.
    const auto& rules = CConfigGameValues::arena().GetEvent(event.arenaEvent);
    // The number of the event is part of the text key, for example "Menu.Arena.Event.3.Title" for
    // 3. Renumbering the enum would mix up the titles.
    title->SetText(texts.GetText(Format("Menu.Arena.Event.{0}.Title", static_cast<int>(event.arenaEvent))));
    trophies->SetText(Format("+{0}", rules.trophyReward));
    energyCost->SetText(ToText(rules.costEnergy));
    attempts->SetText(texts.GetText("Menu.Arena.Event.Attempts", event.attempts));
    attempts->SetColor(event.attempts > 0 ? attemptsLeft : noAttemptsLeft);
    // The index refers to the battles page's own list, which is filled before its rows.
    const bool isNext = Arena().GetContent<CArenaBattlesMenu>(false)->IsNext(index);
    enum EGround { Next, Off, Other };
    // The values of EGround select one of the button's images, so their order (0, 1, 2) must match
    // the authored one. Running out of attempts is checked first.
    battleButton->Get<CMultiImage>()->SetImage(event.attempts <= 0 ? Off : isNext ? Next : Other);
    for (const Ref<Graphic>& text : battleTexts)
        text->SetColor(isNext ? nextTextColor : otherTextColor);
    if (const CConfigArenaEvent* look = CResources::GetArenaEvent(event.arenaEvent)) {
        background->SetSprite(look->eventBanner.Get());
        light->SetColor(look->light);
    }
    // The bar must know the chapter before ShowButton asks whether it is finished.
    downloadBar->SetDownloadState(Arena().Chapter());
    ShowButton();
}

void CArenaEventBanner::ShowButton() {
    // The chapter is None until the league is known, and the button stays off until then.
    CExtension::SetEnableCanvas(*battleButton->Get<CanvasGroup>(),
                                Arena().Chapter() != EChapterId::None && downloadBar->IsFinished());
}

void CArenaEventBanner::OnButton() {
    // The button can still be pressed without attempts, so that the player learns why no battle
    // starts.
    if (AttemptsLeft() <= 0)
        return Explain("Menu.Arena.Event.NoAttemptsLeft");
    CMainMenu::Instance()->BattleStarter().StartBattle(false, data.arenaEvent, Arena().CurrentLeague,
                                                       &energyCost->GetTransform());
}

void CArenaEventBanner::OnInfoButton() {
    Arena().ShowEventInfo(RectTransform::On(*infoButton).WorldCenter(), data.arenaEvent);
}
