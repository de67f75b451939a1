#include "hud/menus/CMenuManagerIngame.h"
#include "agents/player/CPlayerReference.h"
#include "app/IBattleHost.h"
#include "app/config/CConfigDebug.h"
#include "app/menus/BubbleFade.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/input/CInput.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticPerks.h"
#include "data/ids/EAbilityId.h"
#include "engine/CPlatform.h"
#include "engine/scene/NeededAttribute.h"
#include "hud/CUiXpGainGraphics.h"
#include "hud/effects/CMenuEndTransition.h"
#include "hud/effects/UiRoomChangeBlend.h"
#include "hud/menus/CUiMenuEscape.h"
#include "platform/device/Input.h"
#include "platform/scene/Time.h"
#include "run/CPlayerInfo.h"
#include <algorithm>

DESCRIBE(CMenuManagerIngame, CMenuManagerBase)
    FIELDS(menuEndTransition)
END

constexpr int defaultRowsCount = 3; // abilities to choose from

void CMenuManagerIngame::Init(CPlayerInfo& playerInfo) {
    Init();
    menuEndTransition->Init();
    if (auto* bar = CurrentBattle::XpBar())
        bar->OnNewLevelAnimCompleteEvent.Add(Bind<&CMenuManagerIngame::HudOnOnNewLevelAnimCompleteEvent>(this));

    CGameController& game = Game();
    bool isFresh = !playerInfo.IsLoadedFromSave() && playerInfo.ArenaEvent() != EArenaEvent::Training;
    if (isFresh && game.HavePerk(EPerkId::StartingAbility))
        playerInfo.AddAbilityChoice();
    constexpr EPerkId bonusPerk = EPerkId::StartingAbilityBonus;
    // A resumed run still has ability choices pending. The one of level 1 is the starting ability.
    for (int pending = playerInfo.PendingAbilityChoices(); pending > 0; pending--)
        if (int level = playerInfo.CurrentLevel() - pending + 1; level > 1)
            StartRoutine(DoLevelUp(level));
        else
            StartRoutine(ShowLevelUpMenuDelayed(game.HavePerk(bonusPerk) ? CConfigGameValues::perks()[bonusPerk].Value
                                                                         : defaultRowsCount));
}

// --- Reasons to wait -----------------------------------------------------------------------------------------------

namespace {
enum EBlockReason : unsigned {
    ChangingRoom = 1 << 0, // the gate between two rooms covers the run
    LeavingRoom = 1 << 1,  // the hero has left the room, or a cutscene moves him
    LevelingUp = 1 << 2,   // the experience bar is filling, or the level-up menu is about to open
    HeroDead = 1 << 3,     // the hero is dead and may be revived
    RunEnded = 1 << 4,     // the run has ended, or waits for the revive menu
    MenuOpen = 1 << 5      // another menu is open
};
} // namespace

unsigned CMenuManagerIngame::BlockReasons() const {
    const CPlayerInfo* run = CurrentBattle::RunIfAny();
    if (!run) // the run hasn't started
        return ChangingRoom;
    const CGameController& game = Game();
    const CPlayer* hero = game.PlayerReference().Player.Get();
    const CUiXpGainGraphics* bar = CurrentBattle::XpBar();
    const bool isDown = hero && hero->IsDead();
    unsigned reasons = 0;
    auto add = [&reasons](EBlockReason reason, bool isNow) {
        if (isNow)
            reasons |= reason;
    };
    add(ChangingRoom, game.RoomChangeBlend() && game.RoomChangeBlend()->IsActive());
    add(LeavingRoom, Level().IsBlendingToNewRoom);
    add(LevelingUp, LevelUpProcessing() || (bar && bar->BlockEscapeMenu()));
    add(HeroDead, isDown);
    add(RunEnded, run->End() && (!isDown || IsActive()));
    add(MenuOpen, IsActive());
    return reasons;
}

bool CMenuManagerIngame::MustWait(EMenuIngame menu) const {
    // The pause menu may replace another menu.
    const unsigned relevant = menu == EMenuIngame::Escape ? ChangingRoom | LevelingUp | RunEnded
                                                          : ChangingRoom | LeavingRoom | HeroDead | RunEnded | MenuOpen;
    return BlockReasons() & relevant;
}

// --- Escape --------------------------------------------------------------------------------------------------------

void CMenuManagerIngame::OnUpdate() {
    TryPause();
    bool pressed = Input::Pressed(CConfigDebug::Switches().useF1AsEscape ? Key::F1 : Key::Escape);
    if (pressed)
        return OnEscape();
    if (!IsActive() && CInput::GetKeyDown(EInputKey::Escape))
        OpenEscapeMenu();
}

void CMenuManagerIngame::OnEscape() {
    CMenuManagerBase& persistent = BattleHost().PersistentMenus();
    if (persistent.IsActive()) {
        persistent.TryEscapeCurrentMenu();
    } else if (BubbleFade::IsAnyUp()) {
        return; // it closes itself
    } else if (!IsActive() || IsClosing(EMenuIngame::Escape)) {
        OpenEscapeMenu();
    } else if (!IsMenuActive(EMenuIngame::Escape)) {
        TryEscapeCurrentMenu();
    } else {
        static_cast<CUiMenuEscape*>(GetMenu(EMenuIngame::Escape))->button_BackToGame();
    }
}

bool CMenuManagerIngame::IsClosing(EMenuIngame id) {
    const CMenuBase* menu = GetMenu(id);
    return menu && menu->MenuState() == EMenuState::Closing;
}

// If the pause menu is still closing, it opens again at once.
void CMenuManagerIngame::OpenEscapeMenu() {
    if (!IsClosing(EMenuIngame::Escape))
        ReplaceMenu(EMenuIngame::Escape);
    else if (GetMenu(EMenuIngame::Escape)->CanOpen() == EMenuResult::Success)
        GetMenu(EMenuIngame::Escape)->EnableMenu();
}

void CMenuManagerIngame::OnFocus(bool hasFocus) {
    isPausePending |= !hasFocus && !CPlatform::IsEditor;
    TryPause();
}

// Time still stands still then, but goes on in a moment.
bool CMenuManagerIngame::IsAnyClosing() const {
    return std::ranges::any_of(AllInChildren<CMenuBase>(),
                               [](const CMenuBase* menu) { return menu->MenuState() == EMenuState::Closing; });
}

// Waits while something blocks the pause menu. Not needed if time already stands still, in a menu or during an ad.
void CMenuManagerIngame::TryPause() {
    isPausePending = isPausePending && (Time::Scale() > 0 || IsAnyClosing());
    const bool mayOpen = Time::Scale() > 0 || IsClosing(EMenuIngame::Escape);
    if (!isPausePending || !mayOpen || MustWait(EMenuIngame::Escape))
        return;
    isPausePending = false;
    OpenEscapeMenu();
}

// --- New levels ----------------------------------------------------------------------------------------------------

void CMenuManagerIngame::ShowLevelUpMenu(CUiMenuLevelUp::EAbilitySource source, int level,
                                         EAbilityDropSource dropSource, int rowsCount) {
    OpenMenu(
        EMenuIngame::LevelUp,
        [=](CMenuBase& menu) {
            auto chosen = [](EAbilityId ability) {
                Run().CompleteAbilityChoice();
                Game().PlayerReference().Player->AddAbility(ability);
            };
            static_cast<CUiMenuLevelUp&>(menu).InitOpening(level, chosen, source, dropSource, rowsCount);
        },
        nullptr, true);
}

void CMenuManagerIngame::HudOnOnNewLevelAnimCompleteEvent(int level) { StartRoutine(DoLevelUp(level)); }

// Waits until nothing covers the run, including the menu of the previous level.
Routine CMenuManagerIngame::WaitForTurn() {
    co_await RealSeconds(1);
    while (MustWait(EMenuIngame::LevelUp))
        co_await NextFrame();
}

Routine CMenuManagerIngame::DoLevelUp(int level) {
    levelUpsInProcess++;
    CBlockers::Hold levelUpMenuStartingBlocker;
    Level().AddMoveNextRoomBlocker(levelUpMenuStartingBlocker);
    if (!CConfigDebug::Switches().blockLevelUpMenu && !Level().IsLastRound()) {
        co_await WaitForTurn();
        ShowLevelUpMenu(CUiMenuLevelUp::EAbilitySource::LevelUp, level, EAbilityDropSource::LevelUp, defaultRowsCount);
    } else {
        Run().CompleteAbilityChoice();
        CurrentBattle::XpBar()->TryProcessXpGain();
    }
    levelUpMenuStartingBlocker.Release();
    co_await NextFrame();
    co_await NextFrame();
    levelUpsInProcess--;
}

Routine CMenuManagerIngame::ShowLevelUpMenuDelayed(int rowsCount) {
    co_await WaitForTurn();
    ShowLevelUpMenu(CUiMenuLevelUp::EAbilitySource::Starting, 0, EAbilityDropSource::StartingAbility, rowsCount);
}

// --- Leaving -------------------------------------------------------------------------------------------------------

void CMenuManagerIngame::PlayMenuEndTransition(std::function<void()> onComplete, bool isHero) {
    menuEndTransition->Run(std::move(onComplete), isHero);
}

void CMenuManagerIngame::ResetMenuEndTransition() { menuEndTransition->ResetIntro(); }
