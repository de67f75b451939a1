#pragma once
#include "engine/pools/CPoolIdBase.h"

// The copies of one template. The copy that came back first goes out first; when none is free, one more is made.
class CResourcesPool {
public:
    CResourcesPool(CPoolIdBase* original, Transform* parentSingleton, const EnumType* enumType, int poolId,
                   bool debugMode);

    void CreateResources(int count);
    // Null when there is no template.
    SceneObject* Get(bool setActive = true);
    // The copy's component T. A copy without one stays taken, until Reset.
    template <class T> T* Get(bool setActive = true) {
        CPoolIdBase* copy = Take(setActive);
        T* found = copy ? copy->template Get<T>() : nullptr;
        if (copy && !found)
            ReportMissing(*copy, TypeNameOf<T>());
        return found;
    }
    void Return(CPoolIdBase* copy, bool reparent = false);
    void Reset();      // every copy back, under the pool's own object
    void DropExcess(); // of those that wait: what a single wild fight has asked for
    void ReInit();     // and as many as the template now asks for
    void CleanupInstance();

    int InitialCacheSize() const { return initialCacheSize; }
    int CopyCount() const { return static_cast<int>(allObjects.size()); }

private:
    template <class T> static std::string_view TypeNameOf() {
        if constexpr (IsDescribed<T>)
            return TypeOf<T>().Name();
        else
            return typeid(T).name();
    }
    CPoolIdBase* Take(bool setActive);
    CPoolIdBase* TakeFree();
    void PutFree(CPoolIdBase& copy);
    void DropTaken();
    void ForgetLost();
    static void ReportMissing(const CPoolIdBase& copy, std::string_view type);

    Ref<CPoolIdBase> Template;
    int initialCacheSize = 0;
    Ref<Transform> ParentObject;
    bool debugMode = false;

    std::vector<Ref<CPoolIdBase>> freeObjects; // from firstFree on, oldest return first
    size_t firstFree = 0;
    std::vector<Ref<CPoolIdBase>> allObjects; // in order of creation
};
