#pragma once

class IObserver;

// Can be observed.
class ISubject {
public:
    virtual ~ISubject() = default;
    virtual void Attach(IObserver* observer) = 0;
};
