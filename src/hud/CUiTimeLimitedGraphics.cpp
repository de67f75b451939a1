/*
 * Drives the clock of a run with a time limit and the panel that closes it. RefreshTime splits a
 * time into whole minutes and seconds and calls SetTime only when one of them changes; SetTime
 * writes the text and ticks near the end. ShowEndGraphics takes its two blockers, ends the run and
 * starts the panel's tween, whose callback opens the ending menu.
 */
#include "hud/CUiTimeLimitedGraphics.h"
#include "app/CBaseGame.h"
#include "app/CTimeHandler.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "engine/scene/NeededAttribute.h"
#include "hud/menus/CMenuManagerIngame.h"
#include "platform/text/Format.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Text.h"
#include "platform/ui/Tweens.h"
#include "run/CPlayerInfo.h"
#include "services/CSoundEngine.h"
#include "services/UiSounds.h"
#include "ui/widgets/CTweener.h"

DESCRIBE(CUiTimeLimitedGraphics, CExtendedBehaviour)
    FIELDS(timerText, tweener, timeLimitedEndGraphics, endGraphicsTweener)
    ATTRIBUTES(NEEDED(timerText, timeLimitedEndGraphics, endGraphicsTweener))
END

void CUiTimeLimitedGraphics::Init(EArenaEvent event) {
    endGraphicsLoaded = false;
    GetObject().SetActive(event == EArenaEvent::TimeLimited);
    // A negative start is raised to 0, since RefreshTime would ignore it and leave the text
    // unwritten.
    if (event == EArenaEvent::TimeLimited)
        RefreshTime(std::max(Run().TimeLimitedStart(), 0.0f));
    timeLimitedEndGraphics->SetActive(false);
}

void CUiTimeLimitedGraphics::RefreshTime(float seconds) {
    if (seconds < 0)
        return;
    int whole = Floor(seconds);
    // 75.9 s gives 75, so 1 and 15, shown as 01:15. Other calls within that second stop here, so
    // the tick isn't repeated each frame.
    if (whole / 60 != timeMinutes || whole % 60 != timeSeconds)
        SetTime(whole / 60, whole % 60);
}

void CUiTimeLimitedGraphics::SetTime(int minutes, int seconds) {
    timeMinutes = minutes;
    timeSeconds = seconds;
    timerText->SetText(Format("{0:D2}:{1:D2}", minutes, seconds));
    if (minutes > 0 || seconds > LAST_SECONDS_ANIMATION)
        return;
    CSoundEngine::PlaySound(UiSounds::tick, &GetObject()); // the player watches the fight, not the clock
    if (tweener)
        tweener->Tween();
}

void CUiTimeLimitedGraphics::ShowEndGraphics() {
    // The run must end once, however often this is called; Init clears the flag.
    if (endGraphicsLoaded)
        return;
    endGraphicsLoaded = true;
    // Both blockers stay until the player leaves the run.
    Level().AddMissionEndBlocker(missionEnd);
    CBaseGame::Instance()->TimeHandler().AddBlocker(time);
    Game().EndRun();
    timeLimitedEndGraphics->SetActive(true);
    endGraphicsTweener->Tween([this] {
        // Fades in real time, as the time blocker is still held.
        if (auto* words = timeLimitedEndGraphics->Get<CanvasGroup>()) // its labels would show through the end panel
            Tweens::Fade(words, 0, 0.2f).RealTime();
        Game().MenuManager()->ReplaceMenu(EMenuIngame::ArenaEndingScreen);
    });
}
