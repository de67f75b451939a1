#pragma once
#include "engine/pools/CResourcesPool.h"

// A pool for each kind of thing that a battle needs again and again, by the id of its template. A field of its owner.
class CPoolControllerBase {
    DESCRIBED(CPoolControllerBase)

public:
    CPoolControllerBase() = default;
    CPoolControllerBase(const CPoolControllerBase&) = delete;
    CPoolControllerBase& operator=(const CPoolControllerBase&) = delete;
    virtual ~CPoolControllerBase() = default;

    // Makes or refreshes the pools of the authored templates and of these. With `removeExcess` all others go.
    virtual void Init(const std::vector<CPoolIdBase*>& templates = {}, bool removeExcess = false);

    // Null, and an error line, for an id without a pool.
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
    void Reset(); // a quiet moment: whatever is out comes back, and what a wild fight has made beyond reason goes

    // Under it hang all pools. It survives every change of scene.
    Transform& Holder();

protected:
    CResourcesPool* Find(int id);
    void Remove(int id); // with all its copies

    // authored
    std::vector<Ref<CPoolIdBase>> templates;
    Ref<Transform> poolHolder; // names the controller in error lines
    bool debugMode = false;    // warns when a pool grows

private:
    void ReportUnknown(int id) const;

    Ref<Transform> holder;
    OrderedMap<int, std::unique_ptr<CResourcesPool>> poolDatabase;
};
