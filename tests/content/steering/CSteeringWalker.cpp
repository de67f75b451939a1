/*
 * Moves a figure by the stick, turns it where it goes and switches between two clips. A separate
 * handler adds footprints to the top-down renderer, left or right of the figure.
 */
#include "tests/content/steering/CSteeringWalker.h"
#include "battle/CGameController.h"
#include "battle/input/CInput.h"
#include "battle/view/CTopdownRender.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/physics/CharacterController.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CSteeringWalker, Component)
    HANDLERS(anim_DoFootstep)
END

constexpr float pace = 8;

void CSteeringWalker::OnUpdate() {
    Vec2 thumb = CInput::GetAxis(EInputAxis::Move)->Value();
    // The stick's y becomes z on the ground: a value of (0, 0.5) gives 4 units per second along z.
    Vec3 way = Vec3{thumb.x, 0, thumb.y} * pace;
    Get<CharacterController>()->Move(way * Time::Delta());
    bool walks = way != Vec3{};
    // At rest there is no direction to take, so the figure keeps its last one.
    if (walks)
        GetTransform().SetForward(way);
    if (walks != isWalking)
        Get<ClipPlayer>()->Play(walks ? "Run" : "Idle");
    isWalking = walks;
}

void CSteeringWalker::anim_DoFootstep(int isLeft) {
    Vec3 side = GetTransform().Right() * (isLeft ? -0.35f : 0.35f);
    CGameController::Instance()->TopDownRenderer->AddFootstep(Position() + side,
                                                              AngleAxis(-GetTransform().Euler().y, {0, 0, 1}));
}
