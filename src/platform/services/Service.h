// External services, such as store, ads and sign-in. Each is a small class.
//
//     Service<Store>().Buy("vandrel.small_gold_pack");
//
// Each has a local implementation that simulates it on this machine. Tests can replace it with their own.
// Results arrive in a later frame, never during the call, and never after the receiver was destroyed.
#pragma once
#include "platform/scene/Task.h"
#include <functional>
#include <memory>
#include <mutex>
#include <type_traits>

// Base of all services.
class ExternalService {
public:
    ExternalService() = default;
    ExternalService(const ExternalService&) = delete;
    virtual ~ExternalService() = default;

protected:
    // Wraps a callback so that it does nothing once this service has been replaced.
    template <class F> auto WhileAlive(F call) const {
        return [call = std::move(call), alive = std::weak_ptr<char>(life)](auto... values) {
            if (!alive.expired())
                call(values...);
        };
    }
    // Calls back in a later frame. Callable from any thread.
    void Later(std::function<void()> call) const;
    // Returns a task that `ask` completes in a later frame.
    template <class F> auto Answer(F ask) const {
        using Result = std::invoke_result_t<F>;
        Promise<Result> promise;
        Later([ask = std::move(ask), promise] {
            try {
                if constexpr (std::is_void_v<Result>) {
                    ask();
                    promise.Set();
                } else {
                    promise.Set(ask());
                }
            } catch (...) {
                promise.Fail(std::current_exception());
            }
        });
        return promise.GetTask();
    }

private:
    std::shared_ptr<char> life = std::make_shared<char>();
};

namespace Services {
void ForgetLater(void (*forget)()); // called by App::Reset
template <class S> struct Holder {
    static inline std::mutex mutex;
    static inline std::unique_ptr<S> service;
};
} // namespace Services

template <class S> void Replace(std::unique_ptr<S> other) {
    using Holder = Services::Holder<S>;
    std::lock_guard lock(Holder::mutex);
    Holder::service = std::move(other);
    Services::ForgetLater([] { Holder::service.reset(); });
}

// Returns the local implementation, unless Replace has set another one.
template <class S> S& Service() {
    using Holder = Services::Holder<S>;
    std::lock_guard lock(Holder::mutex);
    if (!Holder::service) {
        Holder::service = S::MakeLocal();
        Services::ForgetLater([] { Holder::service.reset(); });
    }
    return *Holder::service;
}
