#pragma once
#include "engine/CSingletonBase.h"

// A scene component with a single instance. At the first access, it is found in the scene, or created from the template
// in its `singleton` attribute, or created on an empty object.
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
    // Null while the game is quitting, or if it couldn't be created.
    static T* Instance() { return static_cast<T*>(core.Instance()); }
    // Never creates the instance. For code that may run after its end.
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
