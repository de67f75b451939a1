#pragma once
#include "data/ids/EErrorState.h"
#include "data/ids/ESceneId.h"
#include "engine/CExtendedBehaviourBase.h"
#include <memory>
#include <optional>

class CEndBattleRequest;
class CUiConnectingScreen;
class SceneLoad;
enum class ELoginService : int32_t;

// Leads from the game's root, fresh or not, to a scene that one can play: to the server and to the account, past the
// privacy statement, through the content that has to be here, back into a run that was cut off. Whatever goes wrong
// asks, and the answer begins anew.
class CConnectingScreen final : public CExtendedBehaviourBase {
    DESCRIBED(CConnectingScreen)

public:
    static constexpr float BUNDLE_LOADING_PROGRESS_SLICE = 0.6f;
    static constexpr float SCENE_LOADING_PROGRESS_SLICE = 0.4f;

    void Init();
    void SetActive(bool state);
    void TryConnect(bool newIsAppFirstRun); // ends the pass that still runs
    void Reset();                           // the same without a new one
    CUiConnectingScreen& Ui() const { return *ui; }
    // Of a run that was over when the game ended. `told` hears whether the account has it now: a server that won't have
    // it doesn't keep him out for ever.
    void ReportRunEnd(const CEndBattleRequest& end, std::function<void(bool isCredited)> told);

private:
    // To the account: CConnectingScreen.cpp
    Routine DoConnect();
    bool OnServerIp(EErrorState state); // false: a dialog leads on
    void OnIpDownloadError();
    void OnAuthError(ELoginService service);
    Routine TryAuthorizate();
    Routine ConnectToServer();
    Routine AcceptPrivacy();
    Routine GoOn();
    void LeaveTutorial();

    // To a scene: ProcessLoad.cpp
    Routine ProcessLoad(bool loadTutorial);
    Routine LoadBundles(bool loadTutorial);
    Routine TakeTutorialDownload();
    Routine WaitForStore();
    Routine ProcessSave();
    Routine SendEnd(CEndBattleRequest end);
    Routine SendIngamePurchases();
    Routine ShowSceneLoad(SceneLoad load);
    void ShowDownload(float progress, float megabytes);
    void ShowBundleError(int64_t kilobytes);

    Ref<CUiConnectingScreen> ui; // authored

    std::optional<bool> isAppFirstRun; // fixed by the first pass since the app started
    int endRefusals = 0;               // of one run's end, in however many passes
};
