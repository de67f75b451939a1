#pragma once
#include "engine/CExtendedBehaviourBase.h"
#include "platform/scene/Task.h"

class CEventSystem;

// The first script of the game: creates the root and starts the connecting screen. Its scene is loaded again when the
// game restarts; the root already exists then.
class CGameStarter final : public CExtendedBehaviourBase {
    DESCRIBED(CGameStarter)

public:
    void button_TryAgain();
    void button_Leave();

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    static void TryCreateEventSystem(const Ref<CEventSystem>& eventSystemTemplate);
    static void DeletePlayerForTest();
    Routine DoStart();
    Routine CreateRoot();
    void Fail(std::string_view textKey);

    // authored
    Ref<CEventSystem> eventSystemTemplate;
    Ref<SceneObject> fakeLoadingScreen; // the first visible image
    Ref<SceneObject> failure;           // an error panel that works without the root
};
