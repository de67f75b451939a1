#pragma once
#include "engine/CSingletonBase.h"

// A service of the scene: a component that exists at most once and comes into being when it is first asked for, from
// the scene, from the template that its `singleton` attribute names, or on a bare object.
//
//     class CGameController final : public CSingleton<CGameController> {
//         DESCRIBED(CGameController)
//     public:
//         static constexpr CSingletonAttribute singleton{"Singletons/_GameController", false};
//     ...
//     DESCRIBE(CGameController, CSingleton<CGameController>)
//
// Main thread only.
template <class T> class CSingleton : public CSingletonBase {
    DESCRIBED_TEMPLATE(CSingleton, CSingletonBase)

public:
    // Null when it could not be made and when the game is quitting.
    static T* Instance() { return static_cast<T*>(core.Instance()); }
    // Never makes one: for whoever may run after the service is gone.
    static bool IsNull() { return !core.instance; }
    static void CreateInstance() { core.Create(); }

    static bool Instantiated() { return core.instantiated; }
    static bool IsInitialized() { return core.initialized; }
    static bool Destroyed() { return core.destroyed; }
    static void SetDestroyed(bool state) { core.destroyed = state; }

protected:
    Core& GetCore() const final { return core; }

private:
    static const CSingletonAttribute* Attribute() {
        static_assert(sizeof(T) > 0);
        if constexpr (requires { T::singleton; })
            return &T::singleton;
        else
            return nullptr;
    }
    static inline Core core{&TypeOf<T>, Attribute()};
};
