#pragma once

// What all events share, whatever they tell.
class CEventBase {
public:
    CEventBase() = default;
    CEventBase(const CEventBase&) = delete;
    CEventBase& operator=(const CEventBase&) = delete;
    virtual ~CEventBase() = default;

    virtual void RemoveAllListeners() = 0;
    // Drops all listeners, once.
    void Dispose() {
        if (!disposed)
            RemoveAllListeners();
        disposed = true;
    }

private:
    bool disposed = false;
};
