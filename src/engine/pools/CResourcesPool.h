#pragma once
#include "engine/pools/CPoolIdBase.h"

// The copies of a template. The copy that was returned first is reused first. If none is free, another one is created.
class CResourcesPool {
public:
    CResourcesPool(CPoolIdBase* original, Transform* parentSingleton, const EnumType* enumType, int poolId,
                   bool debugMode);

    void CreateResources(int count);
    // Null if there is no template.
    SceneObject* Get(bool setActive = true);
    // Component T of a copy. If that is missing, the copy stays taken until Reset.
    template <class T> T* Get(bool setActive = true) {
        CPoolIdBase* copy = Take(setActive);
        T* found = copy ? copy->template Get<T>() : nullptr;
        if (copy && !found)
            ReportMissing(*copy, TypeNameOf<T>());
        return found;
    }
    void Return(CPoolIdBase* copy, bool reparent = false);
    void Reset();      // returns all copies and attaches them to the pool's object
    void DropExcess(); // destroys the copies beyond the usual number
    void ReInit();     // also adapts the number of copies to the template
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

    std::vector<Ref<CPoolIdBase>> freeObjects; // free copies start at firstFree; the first returned comes first
    size_t firstFree = 0;
    std::vector<Ref<CPoolIdBase>> allObjects; // in order of creation
};
