#pragma once
#include <memory>

// Somebody who waits for news of a service. It may end at any moment; the service is silent from then on.
class ServiceListener {
public:
    ServiceListener() = default;
    ServiceListener(const ServiceListener&) {} // a copy is somebody else
    ServiceListener& operator=(const ServiceListener&) { return *this; }

protected:
    ~ServiceListener() = default;

private:
    template <class L> friend class ListenerRef;
    std::shared_ptr<char> life = std::make_shared<char>();
};

// How a service remembers its listener.
template <class L> class ListenerRef {
public:
    ListenerRef() = default;
    ListenerRef(L& listener) : listener(&listener), life(listener.life) {}
    L* Get() const { return life.expired() ? nullptr : listener; }

private:
    L* listener = nullptr;
    std::weak_ptr<char> life;
};
