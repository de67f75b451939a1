/*
 * Gives an object back once level time has passed a deadline. The pool's events drive it:
 * OnPoolInit looks up the CPoolIdBase, OnGetFromPool sets a new deadline, and OnUpdate compares
 * the time with it. The delay can be authored, set by code or derived from particles.
 */
#include "engine/pools/CReturnToPoolAfterTime.h"
#include "engine/pools/CPoolIdBase.h"
#include "platform/render/Particles.h"
#include "platform/scene/Time.h"
#include <algorithm>

DESCRIBE(CReturnToPoolAfterTime, CExtendedBehaviour)
    FIELDS(destroyDelay, returnToParent)
END

void CReturnToPoolAfterTime::Init() { destroyTime = Time::SinceLevelLoad() + destroyDelay.value_or(3.0f); }

void CReturnToPoolAfterTime::OnBuild(BuildContext&) {
    // An authored delay takes precedence over the length of the particles.
    if (!destroyDelay)
        RefreshDuration();
}

void CReturnToPoolAfterTime::OnPoolInit() { poolId = Get<CPoolIdBase>(); }

void CReturnToPoolAfterTime::OnGetFromPool() { Init(); }

// If the component was disabled during use, it would not count down the next time the copy is
// taken.
void CReturnToPoolAfterTime::OnReturnToPool() { SetEnabled(true); }

void CReturnToPoolAfterTime::OnUpdate() {
    // The deadline is 0 until Init runs, so an object that doesn't come from a pool needs its own
    // call of Init to get the delay.
    if (destroyTime < Time::SinceLevelLoad())
        DestroyObject();
}

void CReturnToPoolAfterTime::DestroyObject() {
    if (poolId)
        poolId->ReturnToPool(returnToParent);
    else
        Destroy(&GetObject());
}

void CReturnToPoolAfterTime::RefreshDuration() {
    std::vector<Particles*> all = AllInChildren<Particles>(true);
    // The delay stays as it was; if it is empty, Init uses 3 seconds.
    if (all.empty())
        return;
    float longest = 0;
    for (Particles* particles : all)
        longest = std::max(longest, particles->Length());
    destroyDelay = longest;
}
