#pragma once
#include "engine/CExtendedBehaviour.h"
#include "engine/CSingletonAttribute.h"

// Non-template part of CSingleton<T>.
class CSingletonBase : public CExtendedBehaviour {
    DESCRIBED(CSingletonBase)

public:
    // For tests: resets all singletons to their state at start-up.
    static void ForgetAll();

protected:
    // Called once for each instance: first OnInstanceCreated, then Init. Both may use Instance().
    virtual void Init() {}
    virtual void OnInstanceCreated() {}

    // Overrides of these must call the base function.
    void OnCreate() override;
    void OnDestroy() override;
    void OnQuit() override;

    // The state of one singleton class.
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
        bool destroyed = false; // the game is quitting: no new instance is created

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
    static Core* newest; // linked list of all singleton classes
};
