#pragma once

class IObserver;

// Something that observers watch.
class ISubject {
public:
    virtual ~ISubject() = default;
    virtual void Attach(IObserver* observer) = 0;
};
