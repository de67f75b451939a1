/*
 * Moves to a random point and adds up the distance covered on each update. When the distance is
 * reached or the motor has arrived, the state either starts another movement or ends. The sum
 * spans all movements of one run, so several short ones can make up the desired distance.
 */
#include "ai/states/CEnemyStateRandomMove.h"
#include "ai/CAgentAi.h"
#include "ai/motors/CEnemyMotorBase.h"
#include "battle/Battle.h"
#include "battle/grid/CRoomGrid.h"
#include "battle/rooms/ECustomRoomDataType.h"
#include "platform/core/Log.h"
#include "platform/maths/Random.h"
#include "platform/navigation/Navigation.h"
#include "platform/scene/Transform.h"
#include "platform/text/Format.h"
#include <utility>

DESCRIBE(CEnemyStateRandomMove, CAiStateBase)
    FIELDS(moveRadius, animSpeedMod, moveSpeed, nextState, chanceToRepatState)
END

void CEnemyStateRandomMove::OnStateStart() {
    CAiStateBase::OnStateStart();
    traveledDistance = 0;
    // Without this, the first update would add the way from where the previous run ended.
    prevPos = owner->Position();
    owner->Motor->SetMoveSpeed(moveSpeed);
    desiredDistance = moveRadius.Value();
    DoRandomMove();
}

void CEnemyStateRandomMove::DoRandomMove() {
    // If there is no walkable ground within 10 of the point, the state gives up instead of waiting
    // for a movement that never starts.
    if (auto ground = Navigation::Nearest(GetRandomPintInRoom(), 10))
        StartAction(CAgentActionMoveAi::Get(owner.Get(), *ground, animSpeedMod));
    else
        GoToState(nextState);
}

void CEnemyStateRandomMove::OnStateUpdate(int) {
    traveledDistance += Distance(std::exchange(prevPos, owner->Position()), owner->Position());
    if (traveledDistance < desiredDistance && !owner->Motor->IsInTargetDestination())
        return;
    // With a desired distance of 4, arriving after 2.5 starts another movement, since 2.5 is below
    // 2.8; arriving after 3 ends the state.
    if (traveledDistance <= 0.7f * desiredDistance)
        DoRandomMove();
    else
        GoToState(Random::Value() < chanceToRepatState ? EEnemyStateId::Move : nextState);
}

Vec3 CEnemyStateRandomMove::RandomPointNearby() const {
    CRoomGrid* room = CurrentBattle::Grid();
    Log::Error(Format("V roomu {0} neni {1}", room ? room->Name() : "?", ECustomRoomDataType::MiddleSquare), room);
    return owner->Position() + Random::InDisc() * desiredDistance;
}

Vec3 CEnemyStateRandomMove::GetRandomPintInRoom() {
    std::optional<Vec3> position = CurrentBattle::PositionInMiddle(owner->Position(), moveRadius.Value());
    return position ? *position : RandomPointNearby();
}

void CEnemyStateRandomMove::AddNextStates(std::vector<EEnemyStateId>& next) const {
    next.push_back(nextState);
    // With a chance of 0 the roll can't choose Move, so it isn't listed.
    if (chanceToRepatState > 0)
        next.push_back(EEnemyStateId::Move);
}
