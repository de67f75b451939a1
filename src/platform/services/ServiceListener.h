#pragma once
#include <memory>

// Receives events of a service. It may be destroyed at any time and then gets no more events.
class ServiceListener {
public:
    ServiceListener() = default;
    ServiceListener(const ServiceListener&) {} // a copy must register itself
    ServiceListener& operator=(const ServiceListener&) { return *this; }

protected:
    ~ServiceListener() = default;

private:
    template <class L> friend class ListenerRef;
    std::shared_ptr<char> life = std::make_shared<char>();
};

// A service's reference to its listener: empty after the listener was destroyed.
template <class L> class ListenerRef {
public:
    ListenerRef() = default;
    ListenerRef(L& listener) : listener(&listener), life(listener.life) {}
    L* Get() const { return life.expired() ? nullptr : listener; }

private:
    L* listener = nullptr;
    std::weak_ptr<char> life;
};
