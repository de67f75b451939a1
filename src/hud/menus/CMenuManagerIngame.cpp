#include "hud/menus/CMenuManagerIngame.h"
#include "agents/player/CPlayerReference.h"
#include "app/CBaseGame.h"
#include "app/CTimeHandler.h"
#include "app/IBattleHost.h"
#include "app/config/CConfigDebug.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/input/CInput.h"
#include "data/ids/EAbilityId.h"
#include "engine/CPlatform.h"
#include "hud/CUiXpGainGraphics.h"
#include "hud/effects/CMenuEndTransition.h"
#include "hud/menus/CUiMenuEscape.h"
#include "platform/device/Input.h"
#include "run/CPlayerInfo.h"

DESCRIBE(CMenuManagerIngame, CMenuManagerBase)
    FIELDS(menuEndTransition)
END

void CMenuManagerIngame::Init(CPlayerInfo& playerInfo) {
    Init();
    menuEndTransition->Init();
    if (auto* bar = Battlefield::XpBar())
        bar->OnNewLevelAnimCompleteEvent.Add(Bind<&CMenuManagerIngame::HudOnOnNewLevelAnimCompleteEvent>(this));

    CGameController& game = Game();
    bool isFresh = !playerInfo.IsLoadedFromSave() && playerInfo.ArenaEvent() != EArenaEvent::Training;
    if (isFresh && game.HavePerk(EPerkId::StartingAbility))
        playerInfo.OweGift();
    // A run that was cut off still owes what nobody has chosen. The first level's gift is the blessing before the hunt.
    for (int owed = playerInfo.OwedGifts(); owed > 0; owed--)
        if (int level = playerInfo.CurrentLevel() - owed + 1; level > 1)
            StartRoutine(DoLevelUp(level, 3));
        else
            StartRoutine(ShowLevelUpMenuDelayed(game.HavePerk(EPerkId::StartingAbilityBonus) ? 4 : 3));
}

void CMenuManagerIngame::OnDestroy() {
    if (auto* bar = Battlefield::XpBar())
        bar->OnNewLevelAnimCompleteEvent.Remove(Bind<&CMenuManagerIngame::HudOnOnNewLevelAnimCompleteEvent>(this));
    CMenuManagerBase::OnDestroy();
}

// --- Escape --------------------------------------------------------------------------------------------------------

void CMenuManagerIngame::OnUpdate() {
    bool pressed = Input::Pressed(CConfigDebug::Switches().useF1AsEscape ? Key::F1 : Key::Escape);
    // A new level that waits behind another menu does not keep that one open.
    if (LevelUpProcessing() && !IsActive())
        return;
    if (pressed)
        return OnEscape();
    if (!IsActive() && CInput::GetKeyDown(EInputKey::Escape))
        OpenEscapeMenu();
}

void CMenuManagerIngame::OnEscape() {
    CMenuManagerBase& persistent = BattleHost().PersistentMenus();
    if (persistent.IsActive()) {
        persistent.TryEscapeCurrentMenu();
    } else if (!IsActive()) {
        OpenEscapeMenu();
    } else if (!IsMenuActive(EMenuIngame::Escape)) {
        TryEscapeCurrentMenu();
    } else {
        static_cast<CUiMenuEscape*>(GetMenu(EMenuIngame::Escape))->button_BackToGame();
    }
}

void CMenuManagerIngame::OpenEscapeMenu() { OpenMenu(EMenuIngame::Escape, nullptr, nullptr, true); }

void CMenuManagerIngame::OnFocus(bool hasFocus) {
    if (!hasFocus && !CPlatform::IsEditor && !CBaseGame::Instance()->TimeHandler().IsBlocked())
        OpenEscapeMenu();
}

// --- New levels ----------------------------------------------------------------------------------------------------

void CMenuManagerIngame::ShowLevelUpMenu(CUiMenuLevelUp::EAbilitySource source, int level,
                                         EAbilityDropSource dropSource, int rowsCount) {
    OpenMenu(
        EMenuIngame::LevelUp,
        [=](CMenuBase& menu) {
            auto chosen = [](EAbilityId ability) {
                Run().SettleGift();
                Game().PlayerReference().Player->AddAbility(ability);
            };
            static_cast<CUiMenuLevelUp&>(menu).InitOpening(level, chosen, source, dropSource, rowsCount);
        },
        nullptr, true);
}

void CMenuManagerIngame::HudOnOnNewLevelAnimCompleteEvent(int level) { StartRoutine(DoLevelUp(level, 3)); }

// Whoever lies there may have given up: first comes his answer, and no gift before the ending. Nor does one come
// beneath the gate between two rooms.
bool CMenuManagerIngame::MustGiftWait() const {
    const CPlayer* hero = Game().PlayerReference().Player.Get();
    return IsActive() || (hero && hero->IsDead()) || Level().IsBlendingToNewRoom;
}

// Each level waits for its turn: until nothing else lies over the run, the menu of the level before included.
Routine CMenuManagerIngame::DoLevelUp(int level, int rowsCount) {
    levelUpsInProcess++;
    CBlockers::Hold levelUpMenuStartingBlocker;
    Level().AddMoveNextRoomBlocker(levelUpMenuStartingBlocker);
    if (!CConfigDebug::Switches().blockLevelUpMenu && !Level().IsLastRound()) {
        co_await RealSeconds(1);
        while (MustGiftWait())
            co_await NextFrame();
        ShowLevelUpMenu(CUiMenuLevelUp::EAbilitySource::LevelUp, level, EAbilityDropSource::LevelUp, rowsCount);
    } else {
        Run().SettleGift();
        Battlefield::XpBar()->TryProcessXpGain();
    }
    levelUpMenuStartingBlocker.Release();
    co_await NextFrame();
    co_await NextFrame();
    levelUpsInProcess--;
}

Routine CMenuManagerIngame::ShowLevelUpMenuDelayed(int rowsCount) {
    co_await RealSeconds(1);
    while (MustGiftWait())
        co_await NextFrame();
    ShowLevelUpMenu(CUiMenuLevelUp::EAbilitySource::Starting, 0, EAbilityDropSource::StartingAbility, rowsCount);
}

// --- The way out ---------------------------------------------------------------------------------------------------

void CMenuManagerIngame::PlayMenuEndTransition(std::function<void()> onComplete, bool isHero) {
    menuEndTransition->Run(std::move(onComplete), isHero);
}

void CMenuManagerIngame::ResetMenuEndTransition() { menuEndTransition->ResetIntro(); }
