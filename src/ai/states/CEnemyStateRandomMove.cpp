#include "ai/states/CEnemyStateRandomMove.h"
#include "ai/CAgentAi.h"
#include "ai/motors/CEnemyMotorBase.h"
#include "battle/grid/CRoomGrid.h"
#include "battle/rooms/CCustomRoomDataMiddleSquare.h"
#include "battle/rooms/CRoomControllerBase.h"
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
    prevPos = owner->Position();
    owner->Motor->SetMoveSpeed(moveSpeed);
    desiredDistance = moveRadius.Value();
    DoRandomMove();
}

void CEnemyStateRandomMove::DoRandomMove() {
    if (auto ground = Navigation::Nearest(GetRandomPintInRoom(), 10))
        Do(CAgentActionMoveAi::Get(owner.Get(), *ground, animSpeedMod));
    else
        GoToState(nextState);
}

void CEnemyStateRandomMove::OnStateUpdate(int) {
    traveledDistance += Distance(std::exchange(prevPos, owner->Position()), owner->Position());
    if (traveledDistance < desiredDistance && !owner->Motor->IsInTargetDestination())
        return;
    if (traveledDistance <= 0.7f * desiredDistance)
        DoRandomMove();
    else
        GoToState(Random::Value() < chanceToRepatState ? EEnemyStateId::Move : nextState);
}

CCustomRoomDataMiddleSquare* CEnemyStateRandomMove::MiddleSquare() const {
    CRoomGrid* grid = CRoomGrid::Current();
    auto* room = grid ? grid->InParents<CRoomControllerBase>(true) : nullptr;
    auto* data = room ? room->GetCustomData<CCustomRoomDataMiddleSquare>(ECustomRoomDataType::MiddleSquare) : nullptr;
    if (!data)
        Log::Error(Format("V roomu {0} neni {1}", room ? room->Name() : "?", ECustomRoomDataType::MiddleSquare), room);
    return data;
}

Vec3 CEnemyStateRandomMove::AnywhereNear() const {
    Vec2 beside = Random::InDisc();
    return owner->Position() + Vec3{beside.x * desiredDistance, 0, beside.y * desiredDistance};
}

Vec3 CEnemyStateRandomMove::GetRandomPintInRoom() {
    auto* data = MiddleSquare();
    return data ? data->GetRandomPoint(owner->Position(), moveRadius.Value()) : AnywhereNear();
}

void CEnemyStateRandomMove::AddNextStates(std::vector<EEnemyStateId>& next) const {
    next.push_back(nextState);
    if (chanceToRepatState > 0)
        next.push_back(EEnemyStateId::Move);
}
