#pragma once
#include "engine/CExtendedBehaviourBase.h"
#include "platform/scene/Task.h"

class CEventSystem;

// The first thing that runs: makes the game's root, and hands over to the connecting screen. Its scene comes again
// whenever the start is to begin anew; then the root stands already.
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
    static void WipeForTest();
    Routine DoStart();
    Routine MakeRoot();
    void Fail(std::string_view textKey);

    // authored
    Ref<CEventSystem> eventSystemTemplate;
    Ref<SceneObject> fakeLoadingScreen; // the first picture
    Ref<SceneObject> failure;           // a plain sheet that needs nothing of the root
};
