/*
 * Brings a companion back to the hero and then hands over to the ranged attack. On start it picks
 * a random walkable point around the hero and starts a move action towards it, or goes to idle if
 * there is no such point. Each update then checks whether the move is over, the companion has
 * arrived, or an enemy is in view after the first second.
 */
#include "ai/states/CAliesStateFollowPlayer.h"
#include "agents/targets/CEnemyTargetSensor.h"
#include "ai/CAgentAlies.h"
#include "ai/motors/CEnemyMotorBase.h"
#include "engine/CUtils.h"
#include "platform/maths/Random.h"
#include "platform/navigation/NavAgent.h"
#include "run/CMinionInfo.h"

DESCRIBE(CAliesStateFollowPlayer, CEnemyStateWithTimer)
    FIELDS(stoppingDistance, animSpeedMod, radiusAroundPlayer)
END

void CAliesStateFollowPlayer::Init(CAgentAi* newOwner) {
    CEnemyStateWithTimer::Init(newOwner);
    // Holds the square of the distance, which HasArrived compares with a squared length to avoid a
    // root.
    stoppingDistanceSqrt = stoppingDistance * stoppingDistance;
}

void CAliesStateFollowPlayer::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    owner->Motor->SetMoveSpeed(CAgentAlies::InfoOf(*owner).MoveSpeed);
    if (std::optional<Vec3> position = GetPointAround(Player().Position()))
        StartAction(CAgentActionMoveAi::Get(owner.Get(), *position, animSpeedMod));
    else
        GoToState(EEnemyStateId::Idle);
}

void CAliesStateFollowPlayer::OnStateUpdate(int frame) {
    CEnemyStateWithTimer::OnStateUpdate(frame);
    // The test of move has to come first, because HasArrived reads its target. The one-second wait
    // keeps an enemy in view from ending the walk as soon as it begins.
    if (!move || HasArrived() || (stateTime > 1 && SeesAnEnemy()))
        GoNextState();
}

bool CAliesStateFollowPlayer::HasArrived() const {
    // Height is ignored, so a target point above or below the companion's own position still
    // counts as reached.
    return SqrLength(CUtils::HorizontalVec3(move->TargetPos - owner->Position())) < stoppingDistanceSqrt ||
           owner->Motor->IsInTargetDestination();
}

bool CAliesStateFollowPlayer::SeesAnEnemy() const {
    return CEnemyTargetSensor::GetClosestVisibleEnemy(owner->Position(), {}, owner.Get(), true);
}

void CAliesStateFollowPlayer::GoNextState() { GoToState(EEnemyStateId::RangedAttack); }

// A point that is as far from the hero along the walkable path, so that it is never behind a wall.
std::optional<Vec3> CAliesStateFollowPlayer::GetPointAround(Vec3 point) const {
    constexpr float anywhere = 1000;
    // Shared by all calls to reuse its memory. The content matters only within one call, so calls
    // must not overlap.
    static std::vector<Vec3> corners;
    auto* feet = owner->Get<NavAgent>();
    uint32_t areas = feet ? feet->Areas() : Navigation::All;
    float radius = radiusAroundPlayer.Value();
    // Normalizing puts the point on the circle itself instead of somewhere inside it.
    Vec3 offset = Normalized(Random::InDisc()) * radius;
    std::optional<Vec3> ground = Navigation::Nearest(point + offset, anywhere, areas);
    // The path starts at the hero, not at the companion, because the distance walked is measured
    // from the hero.
    if (!ground || !Navigation::FindPath(point, *ground, areas, corners) || corners.empty())
        return {};
    float walked = 0;
    Vec3 last = point;
    for (Vec3 corner : corners) {
        walked += Distance(last, corner);
        last = corner;
        // Ends a long detour early. With a radius of 3 and corners 2, 5 and 9 units along the
        // path, the result is the corner at 5.
        if (walked > radius)
            break;
    }
    return last;
}

void CAliesStateFollowPlayer::AddNextStates(std::vector<EEnemyStateId>& next) const {
    next.insert(next.end(), {EEnemyStateId::RangedAttack, EEnemyStateId::Idle});
}
