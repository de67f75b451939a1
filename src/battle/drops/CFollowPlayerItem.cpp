/*
 * Lets a pooled drop rest where it was placed, then moves it to the hero and runs its completion
 * callback. PlaceAt stores the callback and restarts the clock, OnUpdate does the flight, and
 * Collect can also be called earlier to credit the drop before it arrives.
 */
#include "battle/drops/CFollowPlayerItem.h"
#include "agents/CAgent.h"
#include "battle/Battle.h"
#include "engine/pools/CPoolIdBase.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CFollowPlayerItem, CExtendedBehaviour)
END

void CFollowPlayerItem::PlaceAt(Vec3 position, std::function<void()> newOnComplete) {
    onComplete = std::move(newOnComplete);
    GetTransform().SetPosition(position);
    startTime = Time::SinceLevelLoad();
}

void CFollowPlayerItem::OnUpdate() {
    constexpr float rest = 1.5f, speed = 25;
    const CAgent* hero = CurrentBattle::Hero();
    if (!hero || Time::SinceLevelLoad() - startTime < rest)
        return;
    GetTransform().SetPosition(MoveTowards(Position(), hero->Position(), speed * Time::Delta()));
    if (SqrLength(Position() - hero->Position()) >= 1)
        return;
    // Must come before the return to the pool, which clears the callback. After an early Collect
    // this call does nothing, and the drop just finishes its flight.
    Collect();
    Get<CPoolIdBase>()->ReturnToPool();
}

void CFollowPlayerItem::Collect() {
    // The callback is emptied before it runs, so even a call from inside it can't credit the drop
    // twice.
    if (auto done = std::exchange(onComplete, nullptr))
        done();
}
