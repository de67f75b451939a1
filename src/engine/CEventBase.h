#pragma once

// Non-template part of all events.
class CEventBase {
public:
    CEventBase() = default;
    CEventBase(const CEventBase&) = delete;
    CEventBase& operator=(const CEventBase&) = delete;
    virtual ~CEventBase() = default;

    virtual void RemoveAllListeners() = 0;
    // Removes all listeners. Only the first call has an effect.
    void Dispose() {
        if (!disposed)
            RemoveAllListeners();
        disposed = true;
    }

private:
    bool disposed = false;
};
