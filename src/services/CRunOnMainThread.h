#pragma once
#include "platform/scene/Component.h"
#include "services/CMainThreadActions.h"
#include <memory>

// Runs in each frame what other threads have left for the main thread.
class CRunOnMainThread final : public Component {
    DESCRIBED(CRunOnMainThread)

public:
    void AddAction(std::function<void()> action) { actions->AddAction(std::move(action)); } // any thread
    // For whoever may answer after the game's end.
    std::shared_ptr<CMainThreadActions> Actions() const { return actions; }

protected:
    void OnUpdate() override { actions->Run(); }

private:
    std::shared_ptr<CMainThreadActions> actions = std::make_shared<CMainThreadActions>();
};
