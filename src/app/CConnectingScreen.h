#pragma once
#include "data/ids/EErrorState.h"
#include "data/ids/ESceneId.h"
#include "engine/CExtendedBehaviourBase.h"
#include <memory>
#include <optional>

class CEndBattleRequest;
class CUiConnectingScreen;
class SceneLoad;
enum class EFirstStartTechnicalFlow : int32_t;
enum class ELoginService : int32_t;

// The start of the game, from the created root to the first playable scene: connects to the server, loads the account,
// asks for the privacy consent, loads the required content and resumes an interrupted run. Each error opens a dialog,
// which starts a new attempt.
class CConnectingScreen final : public CExtendedBehaviourBase {
    DESCRIBED(CConnectingScreen)

public:
    static constexpr float BUNDLE_LOADING_PROGRESS_SLICE = 0.6f;
    static constexpr float SCENE_LOADING_PROGRESS_SLICE = 0.4f;

    void Init();
    void SetActive(bool state);
    void TryConnect(bool newIsAppFirstRun); // stops the running attempt
    void Reset();                           // stops the running attempt
    CUiConnectingScreen& Ui() const { return *ui; }
    // Reports a run that had ended before the game was closed. `onReported` receives whether the server has credited
    // it. If the server refuses repeatedly, the game continues without.
    void ReportRunEnd(const CEndBattleRequest& end, std::function<void(bool isCredited)> onReported);

private:
    static void LogStep(EFirstStartTechnicalFlow step);

    // Up to the account: CConnectingScreen.cpp
    Routine DoConnect();
    bool OnServerIp(EErrorState state); // false: a dialog is open
    void OnIpDownloadError();
    void OnAuthError(ELoginService service);
    Routine TryAuthorizate();
    Routine ConnectToServer();
    Routine AcceptPrivacy();
    Routine LoadMenuOrTutorial();
    void LeaveTutorial();

    // Up to the scene: ProcessLoad.cpp
    Routine ProcessLoad(bool loadTutorial);
    Routine LoadBundles(bool loadTutorial);
    Routine FinishTutorialDownload();
    Routine WaitForStore();
    Routine ShowSceneLoad(SceneLoad load); // closes this screen at the end, which also stops the calling routine
    void ShowDownload(float progress, float megabytes);
    void ShowBundleError(int64_t missingKilobytes);

    // Interrupted run: ResumeRun.cpp
    Routine ProcessSave();
    Routine SendRunEnd(CEndBattleRequest end);
    Routine SendIngamePurchases();

    Ref<CUiConnectingScreen> ui; // authored

    std::optional<bool> isAppFirstRun; // set by the first attempt since the app started
    int endRefusals = 0;               // how often the server has refused the end of this run
};
