#pragma once
#include "engine/CEventBase.h"
#include "platform/core/Delegate.h"
#include <algorithm>
#include <iterator>
#include <memory>
#include <mutex>
#include <vector>

// What components tell each other: `onOpened.AddListener(Bind<&CHud::OnOpened>(this))`.
//
// CEvent<> and CEvent<T1, T2> call in the order of adding, a listener as often as it was added; what changes during a
// call counts from the next one. Listeners may come and go on any thread.
// CEvent<T>, further down, keeps each listener once and calls the latest first.
// A listener whose owner has gone makes room for the next one: an event may outlive many menus.
//
// An exception in a listener leaves Invoke and skips the listeners after it.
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
    // Takes away the latest equal one.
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

    std::shared_ptr<const List> action; // never changed, only replaced
    mutable std::mutex mutex;
};

// Main thread only. A call works on a copy: a listener that is removed meanwhile is still called, a new one not yet.
template <class T> class CEvent<T> : public CEventBase {
public:
    void AddListener(Delegate<T> listener) {
        std::erase_if(actions, [](const Delegate<T>& one) { return !one.IsAlive(); });
        if (std::find(actions.begin(), actions.end(), listener) == actions.end())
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
    std::vector<Delegate<T>> tempActions; // kept, so that a warm call allocates nothing
};
