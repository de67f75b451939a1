#pragma once

// Notified when its subject has changed.
class IObserver {
public:
    virtual ~IObserver() = default;
    virtual void Refresh() = 0;
};
