#include "battle/drops/CFollowPlayerItem.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "battle/CGameController.h"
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
    if (Time::SinceLevelLoad() - startTime < rest)
        return;
    Vec3 player = CGameController::Instance()->PlayerReference().Player->Position();
    GetTransform().SetPosition(MoveTowards(Position(), player, speed * Time::Delta()));
    if (SqrLength(Position() - player) >= 1)
        return;
    if (auto done = std::exchange(onComplete, nullptr))
        done();
    Get<CPoolIdBase>()->ReturnToPool();
}
