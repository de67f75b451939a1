#pragma once
#include "platform/scene/Component.h"
#include "services/CMainThreadActions.h"
#include <memory>

// Runs actions of other threads on the main thread, once per frame.
class CRunOnMainThread final : public Component {
    DESCRIBED(CRunOnMainThread)

public:
    void AddAction(std::function<void()> action) { actions->AddAction(std::move(action)); } // thread-safe
    // For callbacks that may arrive after this component was destroyed.
    std::shared_ptr<CMainThreadActions> Actions() const { return actions; }

protected:
    void OnUpdate() override { actions->Run(); }

private:
    std::shared_ptr<CMainThreadActions> actions = std::make_shared<CMainThreadActions>();
};
