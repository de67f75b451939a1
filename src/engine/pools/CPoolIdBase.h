#pragma once
#include "engine/CExtendedBehaviour.h"
#include "engine/pools/IPoolable.h"

class CPoolControllerBase;

// Stands on the top object of a pooled template and of each copy: says which pool it belongs to and hands the pool's
// news on to the parts of its object.
class CPoolIdBase : public CExtendedBehaviour {
    DESCRIBED(CPoolIdBase)

public:
    virtual int GetPoolSize() const { return poolSize; }
    virtual int GetId() const = 0;
    virtual CPoolControllerBase* GetPoolController() const = 0;
    // The enumeration whose name for the id the pool carries; null: the pool is named by its digits.
    virtual const EnumType* GetEnumType() const { return nullptr; }

    void Init();
    void OnGetFromPool();
    void OnReturnToPool();
    void ReturnToPool(bool reparent = false);

    bool IsInited() const { return isInited; }
    bool IsActive() const { return isActive; } // handed out
    void SetIsActive(bool state) { isActive = state; }
    bool CanReinit() const { return canReinit; }

protected:
    void OnStart() override;

    // authored
    int poolSize = 1; // copies made when the pool is set up
    bool canReinit = false;

private:
    friend class CResourcesPool;
    std::vector<Ref<IPoolable>> poolables;
    bool isInited = false;
    bool isActive = false;
    bool isFree = false; // stands in the pool's free list
};
