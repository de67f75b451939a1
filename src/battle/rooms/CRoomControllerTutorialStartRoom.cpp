/*
 * Runs the intro of the start room and opens the way out. Entering starts a routine that hides the
 * hero behind a black screen, fades the screen, plays the entrance clip and then brings the hero
 * back. OnUpdate compares the hero's distance to the unlock point and completes the room once he
 * is near. Both use the tutorial tooltip, which is hidden when the room is left.
 */
#include "battle/rooms/CRoomControllerTutorialStartRoom.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/view/CTopdownRender.h"
#include "engine/scene/NeededAttribute.h"
#include "hud/CUiHud.h"
#include "hud/CUiIngameTutorialTooltip.h"
#include "hud/menus/CMenuManagerIngame.h"
#include "platform/animation/Animator.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/animation/Tweens.h"
#include "platform/scene/Transform.h"
#include "platform/ui/Image.h"
#include "services/CSoundEngine.h"

DESCRIBE(CRoomControllerTutorialStartRoom, CRoomControllerBase)
    FIELDS(roomUnlockPoint, exitArrow, playerEnterAnimation, barnAnimator, blackScreen, radius)
    ATTRIBUTES(NEEDED(roomUnlockPoint, exitArrow, playerEnterAnimation, barnAnimator, blackScreen))
END

constexpr uint32_t openingSound = 4069469053;

void CRoomControllerTutorialStartRoom::OnRoomEnter(int currentRound, bool setRoomAlreadyComplete) {
    CRoomControllerBase::OnRoomEnter(currentRound, setRoomAlreadyComplete);
    exitArrow->SetActive(false);
    StartRoutine(PlayOpening());
    CSoundEngine::PlaySound(openingSound, &GetObject());
}

void CRoomControllerTutorialStartRoom::ShowHero(bool state) {
    CGameController& game = Game();
    // Expects a player to be present; only the top-down renderer may be missing.
    game.PlayerReference().Player->GetObject().SetActive(state);
    if (game.TopDownRenderer)
        game.TopDownRenderer->SetTopDownRendererEnabled(state);
}

Routine CRoomControllerTutorialStartRoom::PlayOpening() {
    CGameController& game = Game();
    CLevelController& level = LevelController();
    level.OnCinematicStart();
    blackScreen->SetEnabled(true);
    ShowHero(false);
    co_await RealSeconds(1);
    // Fades to zero alpha in one second of real time. The wait after it is as long, so that the
    // entrance clip starts when the screen is clear.
    Tweens::To(
        blackScreen.Get(), [this] { return blackScreen->GetColor(); },
        [this](Color color) { blackScreen->SetColor(color); }, Color{0, 0, 0, 0}, 1)
        .RealTime();
    co_await RealSeconds(1);

    barnAnimator->SetEnabled(true);
    playerEnterAnimation->GetObject().SetActive(true);
    playerEnterAnimation->Play();
    bool isPaused = false; // the intro hides the canvas that the pause menu needs
    while (playerEnterAnimation->IsPlaying()) {
        // Reports only changes: a menu that stays open for 100 frames gives one call with true,
        // and closing it during the clip gives one with false.
        bool isMenuOpen = game.MenuManager() && game.MenuManager()->IsActive();
        if (isMenuOpen != isPaused)
            level.OnCinematicPause(isPaused = isMenuOpen);
        co_await NextFrame();
    }
    game.Hud()->TutorialTooltip()->SetActive(true, "Ingame.Tutorial.UseJoystick",
                                             CUiIngameTutorialTooltip::FULL_OPEN_ANIM);
    // There is no wait between these two steps, so no frame shows both the clip's figure and the
    // hero.
    playerEnterAnimation->GetObject().SetActive(false);
    ShowHero(true);
    level.OnCinematicEnd();
}

void CRoomControllerTutorialStartRoom::OnUpdate() {
    CRoomControllerBase::OnUpdate();
    CGameController& game = Game();
    const CPlayer* hero = game.PlayerReference().Player.Get();
    // The radius is already squared: at 3 units, 9 is below 16 and the room completes; at 4 units,
    // 16 isn't. A completed room stops here, so the arrow, clip and tooltip aren't started again.
    if (IsCompleted() || !hero || SqrLength(roomUnlockPoint->Position() - hero->Position()) >= radius)
        return;
    exitArrow->SetActive(true);
    roomUnlockPoint->SetEnabled(true);
    roomUnlockPoint->Play("TutorialZoneEnd");
    game.Hud()->TutorialTooltip()->SetActive(true, "Ingame.Tutorial.ContinueToNextRoom",
                                             CUiIngameTutorialTooltip::TEXT_CHANGE_ANIM);
    SetCompleted(true, false);
}

void CRoomControllerTutorialStartRoom::OnRoomExit() {
    CRoomControllerBase::OnRoomExit();
    barnAnimator->GetObject().SetActive(false);
    blackScreen->SetEnabled(false);
    Game().Hud()->TutorialTooltip()->SetActive(false, {}, {}); // the next door is closed, so the hint would be wrong
}
