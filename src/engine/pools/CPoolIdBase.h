#pragma once
#include "engine/CExtendedBehaviour.h"
#include "engine/pools/IPoolable.h"

class CPoolControllerBase;

// Component on the top object of a pooled template and its copies. It names the pool, and passes the pool's events on
// to the IPoolable components of its object.
class CPoolIdBase : public CExtendedBehaviour {
    DESCRIBED(CPoolIdBase)

public:
    virtual int GetPoolSize() const { return poolSize; }
    virtual int GetId() const = 0;
    virtual CPoolControllerBase* GetPoolController() const = 0;
    // The enumeration that names the pool's object; null: the id is its name.
    virtual const EnumType* GetEnumType() const { return nullptr; }

    void Init();
    void OnGetFromPool();
    void OnReturnToPool();
    void ReturnToPool(bool reparent = false);

    bool IsInited() const { return isInited; }
    bool IsActive() const { return isActive; } // taken from the pool
    void SetIsActive(bool state) { isActive = state; }
    bool CanReinit() const { return canReinit; }

protected:
    void OnStart() override;

    // authored
    int poolSize = 1; // copies created with the pool
    bool canReinit = false;

private:
    friend class CResourcesPool;
    std::vector<Ref<IPoolable>> poolables;
    bool isInited = false;
    bool isActive = false;
    bool isFree = false; // in the pool's list of free copies
};
