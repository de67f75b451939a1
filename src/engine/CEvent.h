#pragma once
#include "engine/CEventBase.h"
#include "platform/core/Delegate.h"
#include <algorithm>
#include <iterator>
#include <memory>
#include <mutex>
#include <vector>

// Events between components: `onOpened += Bind<&CHud::OnOpened>(this)`.
//
// CEvent<> and CEvent<T1, T2> call listeners in the order of subscription. A listener that was added twice is called
// twice. Changes during a call take effect in the next one. Thread-safe.
// CEvent<T>, further down, keeps each listener once and calls the latest first.
// Listeners whose owner was destroyed are removed when another one is added.
//
// If a listener throws, Invoke passes the exception on and skips the remaining listeners.
template <class... A> class CEvent : public CEventBase {
public:
    void AddListener(Delegate<A...> listener) {
        std::lock_guard lock(mutex);
        auto changed = std::make_shared<List>();
        if (action) {
            changed->reserve(action->size() + 1);
            std::ranges::copy_if(*action, std::back_inserter(*changed), &Delegate<A...>::IsAlive);
        }
        changed->push_back(std::move(listener));
        action = std::move(changed);
    }
    // Removes the latest equal listener.
    void RemoveListener(const Delegate<A...>& listener) {
        std::lock_guard lock(mutex);
        if (!action)
            return;
        auto latest = std::find(action->rbegin(), action->rend(), listener);
        if (latest == action->rend())
            return;
        auto changed = std::make_shared<List>(*action);
        changed->erase(changed->begin() + (action->rend() - latest - 1));
        action = std::move(changed);
    }
    void RemoveAllListeners() override {
        std::lock_guard lock(mutex);
        action = nullptr;
    }
    CEvent& operator+=(Delegate<A...> listener) {
        AddListener(std::move(listener));
        return *this;
    }
    CEvent& operator-=(const Delegate<A...>& listener) {
        RemoveListener(listener);
        return *this;
    }

    void Invoke(A... arguments) const {
        if (auto fixed = Listeners())
            for (const Delegate<A...>& listener : *fixed)
                listener(arguments...);
    }

private:
    using List = std::vector<Delegate<A...>>;
    std::shared_ptr<const List> Listeners() const {
        std::lock_guard lock(mutex);
        return action;
    }

    std::shared_ptr<const List> action; // never modified, only replaced
    mutable std::mutex mutex;
};

// Main thread only. Invoke works on a copy: a listener removed during a call is still called, a new one isn't yet.
template <class T> class CEvent<T> : public CEventBase {
public:
    void AddListener(Delegate<T> listener) {
        std::erase_if(actions, [](const Delegate<T>& one) { return !one.IsAlive(); });
        if (!Contains(actions, listener))
            actions.push_back(std::move(listener));
    }
    void RemoveListener(const Delegate<T>& listener) { std::erase(actions, listener); }
    void RemoveAllListeners() override { actions.clear(); }
    CEvent& operator+=(Delegate<T> listener) {
        AddListener(std::move(listener));
        return *this;
    }
    CEvent& operator-=(const Delegate<T>& listener) {
        RemoveListener(listener);
        return *this;
    }

    void Invoke(T value) {
        Require(tempActions.empty(), "An event was raised from inside its own call");
        struct Emptied {
            std::vector<Delegate<T>>& list;
            ~Emptied() { list.clear(); }
        } emptied{tempActions};
        tempActions = actions;
        for (size_t i = tempActions.size(); i-- > 0;)
            tempActions[i](value);
    }

private:
    std::vector<Delegate<T>> actions;
    std::vector<Delegate<T>> tempActions; // kept between calls, to avoid allocations
};
