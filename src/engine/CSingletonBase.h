#pragma once
#include "engine/CExtendedBehaviour.h"
#include "engine/CSingletonAttribute.h"

// What all services of the scene have in common. CSingleton<T> is their face.
class CSingletonBase : public CExtendedBehaviour {
    DESCRIBED(CSingletonBase)

public:
    // As in a fresh start: no service is known, none is refused, nothing is quitting. For tests.
    static void ForgetAll();

protected:
    // Both run once for each instance, first OnInstanceCreated, then Init. They may read Instance.
    virtual void Init() {}
    virtual void OnInstanceCreated() {}

    // Who overrides one of these calls it, too.
    void OnCreate() override;
    void OnDestroy() override;
    void OnQuit() override;

    // What is known of one class of services.
    class Core {
    public:
        Core(const Type& (*type)(), const CSingletonAttribute* attribute);
        CSingletonBase* Instance() {
            if (!instantiated && !destroyed)
                Create();
            return instance.Get();
        }
        void Create();
        void Forget();

        Ref<CSingletonBase> instance;
        bool instantiated = false;
        bool initialized = false;
        bool destroyed = false; // the game is quitting: none comes into being

    private:
        friend class CSingletonBase;
        CSingletonBase* Adopt() const;
        SceneObject* Make() const;
        bool IsBanned() const;
        CSingletonBase* On(SceneObject& object) const;

        const Type& (*type)();
        const CSingletonAttribute* attribute;
        Core* next;
    };
    virtual Core& GetCore() const = 0;

private:
    static Core* newest; // all of them, linked
};
