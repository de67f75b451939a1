/*
 * Runs a level as the tutorial: Init reports the start to analytics and launches the background
 * download, and a routine later sends the loading time. OnUpdate keeps a running average of the
 * frame rate, while OnPause moves the time from which frames count again.
 */
#include "battle/CTutorialIngameController.h"
#include "app/CBaseGame.h"
#include "app/CTimeHandler.h"
#include "app/bundles/CTutorialBundleLoader.h"
#include "platform/scene/Time.h"
#include "services/CAnalytics.h"

DESCRIBE(CTutorialIngameController, CLevelController)
END

void CTutorialIngameController::Init() {
    CLevelController::Init();
    CAnalytics::InGameTutorialStart();
    CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress::TutorialGameStart);
    // Downloads the rest of the game in the background.
    CBaseGame::Instance()->TutorialBundleLoader().StartDownloading();
    StartRoutine(SendFirstLoadingTime());
    CAnalytics::FirstStartTechnicalFlow(EFirstStartTechnicalFlow::IngameTutorialFullyLoaded);
}

ERoomType CTutorialIngameController::GetRoomTypeAt(int round) {
    return round == 2 ? ERoomType::TutorialFirstFightRoom : CLevelController::GetRoomTypeAt(round);
}

// Waits ten frames before measuring, so the reported seconds since the game start include the
// first frames of the level.
Routine CTutorialIngameController::SendFirstLoadingTime() {
    for (int frame = 0; frame < 10; frame++)
        co_await NextFrame();
    auto passed = Time::UtcNow() - CBaseGame::Instance()->GameStartTime();
    CAnalytics::FirstLoadingTime(RoundHalfEven(std::chrono::duration<double>(passed).count()));
}

// Runs when a pause begins and when it ends, so the settling time counts from the later of the
// two.
void CTutorialIngameController::OnPause(bool paused) {
    CLevelController::OnPause(paused);
    pauseTime = Time::SinceLevelLoad();
}

// Ignores frames right after a start or a pause, which are slower.
void CTutorialIngameController::OnUpdate() {
    constexpr float settling = 5;
    CLevelController::OnUpdate();
    // pauseTime starts at 0, so the first five seconds of the level are skipped too. The check for
    // a positive frame time also protects the division below.
    if (!CurrentRoom || CurrentRound() < 3 || CBaseGame::Instance()->TimeHandler().IsBlocked() ||
        Time::SinceLevelLoad() < pauseTime + settling || Time::Delta() <= 0)
        return;
    qty++;
    // Incremental mean that needs no stored samples: after 60 and then 30 FPS it is 60 + (30 - 60)
    // / 2 = 45. Frames longer than a second count as 1 FPS.
    AverageFPS += (1 / std::min(Time::Delta(), 1.0f) - AverageFPS) / static_cast<float>(qty);
}
