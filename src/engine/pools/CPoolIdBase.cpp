/*
 * Collects the IPoolable parts of an object and passes the pool's events on to them. The pool
 * calls Init when it creates a copy; OnStart calls it only for objects that were not initialised
 * before.
 */
#include "engine/pools/CPoolIdBase.h"
#include "engine/pools/CPoolControllerBase.h"

DESCRIBE(CPoolIdBase, CExtendedBehaviour)
    FIELDS(poolSize, canReinit)
END

void CPoolIdBase::OnStart() {
    if (!isInited)
        Init();
}

void CPoolIdBase::Init() {
    // Without this, a repeated Init would list each part twice and double its events.
    poolables.clear();
    for (IPoolable* part : AllInChildren<IPoolable>(true))
        poolables.push_back(part);
    for (const Ref<IPoolable>& part : poolables)
        if (part)
            part->OnPoolInit();
    isInited = true;
}

void CPoolIdBase::OnGetFromPool() {
    // Parts can be destroyed after Init collected them, so each reference is tested before use.
    for (const Ref<IPoolable>& part : poolables)
        if (part)
            part->OnGetFromPool();
}

void CPoolIdBase::OnReturnToPool() {
    for (const Ref<IPoolable>& part : poolables)
        if (part)
            part->OnReturnToPool();
}

void CPoolIdBase::ReturnToPool(bool reparent) {
    // Without a controller nothing happens and the object stays in use.
    if (CPoolControllerBase* controller = GetPoolController())
        controller->Return(this, reparent);
}
