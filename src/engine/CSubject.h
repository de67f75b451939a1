#pragma once
#include "engine/IObserver.h"
#include "engine/ISubject.h"
#include "platform/scene/Component.h"

// Refreshes its observers in the order of attachment. Observers that are attached or detached during a refresh have to
// wait for its end.
class CSubject : public Component, public ISubject {
    DESCRIBED(CSubject)

public:
    void Attach(IObserver* observer) override;
    virtual void Detach(IObserver* observer);
    virtual void RefreshAll();

private:
    std::vector<Ref<IObserver>> observers;
    std::vector<Ref<IObserver>> attachWaitingList;
    std::vector<Ref<IObserver>> detachWaitingList;
    bool isRefreshing = false;
};
