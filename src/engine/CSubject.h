#pragma once
#include "engine/IObserver.h"
#include "engine/ISubject.h"
#include "platform/scene/Component.h"

// Tells its observers to refresh, in the order in which they came. Who comes or goes meanwhile waits until the end.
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
