#pragma once
#include "platform/core/Object.h"
#include <exception>
#include <functional>
#include <memory>
#include <string>
#include <variant>
#include <vector>

// What content passes to a handler: nothing, or one value.
using Argument = std::variant<std::monostate, bool, int, float, std::string, Ref<Object>>;

// A method that content can name.
struct Handler {
    const char* name;
    void (*call)(Object*, const Argument&);
};

// An object and a method to call on it. Two can be compared; once the object is destroyed, calls do nothing.
template <class... A> class Delegate {
public:
    Delegate() = default;

    void operator()(A... arguments) const {
        if (call && IsAlive())
            call(*this, std::forward<A>(arguments)...);
    }
    explicit operator bool() const { return call && IsAlive(); }
    bool IsAlive() const { return !owned || owner.Get() != nullptr; }
    bool operator==(const Delegate& other) const {
        return call == other.call && target == other.target && owner == other.owner && function == other.function;
    }

    using Call = void (*)(const Delegate&, A...);
    void* target = nullptr;
    Ref<Object> owner;
    bool owned = false; // false: the target isn't an Object, so its end isn't noticed
    Call call = nullptr;
    std::shared_ptr<std::function<void(A...)>> function;
};

namespace Delegates {
template <class M> struct Method;
template <class C, class... A> struct Method<void (C::*)(A...)> {
    using Class = C;
    using Made = Delegate<A...>;
};
template <class C, class... A> struct Method<void (C::*)(A...) const> : Method<void (C::*)(A...)> {};
template <class C, class R, class... A> struct Method<R (C::*)(A...)> : Method<void (C::*)(A...)> {};
template <class C, class R, class... A> struct Method<R (C::*)(A...) const> : Method<void (C::*)(A...)> {};

template <auto M, class C, class... A> void CallMethod(const Delegate<A...>& delegate, A... arguments) {
    (static_cast<C*>(delegate.target)->*M)(std::forward<A>(arguments)...);
}
template <auto M, class C, class... A> Delegate<A...> Make(C* target, Delegate<A...> made) {
    made.target = target;
    made.call = &CallMethod<M, C, A...>;
    if constexpr (std::is_polymorphic_v<C>) {
        if (auto* object = const_cast<Object*>(ObjectSlots::ObjectOf(target))) {
            made.owner = object;
            made.owned = true;
        }
    }
    return made;
}
} // namespace Delegates

// Bind<&CHud::OnCoins>(this). Two results are equal if object and method are. Not for overloaded methods.
template <auto M, class T> auto Bind(T* target) {
    using Method = Delegates::Method<decltype(M)>;
    return Delegates::Make<M>(static_cast<typename Method::Class*>(target), typename Method::Made());
}

// Equal only to its own copies. Does nothing once the owner is destroyed; without an owner it always runs.
template <class... A> Delegate<A...> Bind(Object* owner, std::function<void(A...)> function) {
    Delegate<A...> made;
    made.owner = owner;
    made.owned = owner != nullptr;
    made.function = std::make_shared<std::function<void(A...)>>(std::move(function));
    made.call = [](const Delegate<A...>& self, A... arguments) {
        auto keep = self.function; // the call may delete the delegate
        (*keep)(std::forward<A>(arguments)...);
    };
    return made;
}
template <class F>
requires(!std::is_same_v<F, decltype(std::function{std::declval<F>()})>) auto Bind(Object* owner, F function) {
    return Bind(owner, std::function{std::move(function)});
}

namespace Log {
void Exception(const std::exception& exception, const Object* about);
void Exception(std::exception_ptr exception, const Object* about);
} // namespace Log

// A list of delegates, filled by content and by code. If one throws, the exception is logged and the next one runs.
template <class... A> class Listeners {
public:
    Listeners() = default;
    Listeners(Listeners&&) = default;
    Listeners& operator=(Listeners&&) = default;
    Listeners(const Listeners& other) : list(other.list ? std::make_shared<List>(*other.list) : nullptr) {}
    Listeners& operator=(const Listeners& other) {
        list = other.list ? std::make_shared<List>(*other.list) : nullptr;
        return *this;
    }

    void Add(Delegate<A...> delegate) { Own().push_back({std::move(delegate), {}, nullptr, {}}); }

    // Removes the last one that is equal.
    void Remove(const Delegate<A...>& delegate) {
        if (!list)
            return;
        for (size_t i = list->size(); i-- > 0;)
            if (!(*list)[i].handler && (*list)[i].delegate == delegate) {
                List& own = Own();
                own.erase(own.begin() + static_cast<std::ptrdiff_t>(i));
                return;
            }
    }

    // Removes the delegates that code added; those from content stay.
    void Clear() {
        if (list && !list->empty())
            std::erase_if(Own(), [](const Entry& entry) { return !entry.handler; });
    }

    void operator()(A... arguments) const {
        auto fixed = list; // changing the list during the call creates a new one
        if (!fixed)
            return;
        for (const Entry& entry : *fixed) {
            try {
                if (entry.handler)
                    entry.Fire(arguments...);
                else
                    entry.delegate(arguments...);
            } catch (...) {
                Log::Exception(std::current_exception(), (entry.handler ? entry.target : entry.delegate.owner).Get());
            }
        }
    }

    bool IsEmpty() const { return !list || list->empty(); }

    // A delegate from code, or a handler that content named. A handler without an argument of its own gets the event's.
    struct Entry {
        Delegate<A...> delegate;
        Ref<Object> target;
        const Handler* handler;
        Argument argument;

        void Fire(const A&... arguments) const {
            Object* object = target.Get();
            if (!object)
                return;
            if constexpr (sizeof...(A) == 1 && (std::is_constructible_v<Argument, const A&> && ...))
                if (argument.index() == 0)
                    return handler->call(object, Argument(arguments...));
            handler->call(object, argument);
        }
    };
    using List = std::vector<Entry>;
    void Wire(Object* target, const Handler& handler, Argument argument = {}) {
        Own().push_back({{}, target, &handler, std::move(argument)});
    }
    // For copies of a tree and for the content build: the handlers from content.
    template <class F> void ForEachWired(const F& visit) {
        if (list)
            for (Entry& entry : Own())
                if (entry.handler)
                    visit(entry.target, *entry.handler, entry.argument);
    }

private:
    List& Own() {
        if (!list)
            list = std::make_shared<List>();
        else if (list.use_count() > 1)
            list = std::make_shared<List>(*list);
        return *list;
    }
    std::shared_ptr<List> list;
};
