#pragma once
#include "engine/pools/CResourcesPool.h"

// Object pools by the id of their template. Use it as a field of the pools' owner.
class CPoolControllerBase {
    DESCRIBED(CPoolControllerBase)

public:
    CPoolControllerBase() = default;
    CPoolControllerBase(const CPoolControllerBase&) = delete;
    CPoolControllerBase& operator=(const CPoolControllerBase&) = delete;
    virtual ~CPoolControllerBase() = default;

    // Creates or resets the pools of the authored templates and of these. `removeExcess` removes all others.
    virtual void Init(const std::vector<CPoolIdBase*>& templates = {}, bool removeExcess = false);

    // Null, with an error in the log, if the id has no pool.
    SceneObject* Get(int id, bool setActive = true);
    template <class T> T* Get(int id, bool setActive = true) {
        CResourcesPool* pool = Find(id);
        if (!pool) {
            ReportUnknown(id);
            return nullptr;
        }
        T* copy = pool->template Get<T>(setActive);
        if (copy)
            copy->template Get<CPoolIdBase>()->OnGetFromPool();
        return copy;
    }
    void Return(SceneObject* target, bool reparent = false);
    void Return(CPoolIdBase* poolId, bool reparent = false);
    void Reset(); // returns all objects and destroys those that exceed the pools' usual size; call it between fights

    // Parent of all pools. Survives scene changes.
    Transform& Holder();

protected:
    CResourcesPool* Find(int id);
    void Remove(int id); // with its copies

    // authored
    std::vector<Ref<CPoolIdBase>> templates;
    Ref<Transform> poolHolder; // its name appears in errors
    bool debugMode = false;    // logs when a pool grows

private:
    void ReportUnknown(int id) const;

    Ref<Transform> holder;
    OrderedMap<int, std::unique_ptr<CResourcesPool>> poolDatabase;
};
