#include "agents/player/CPlayerMotor.h"
#include "agents/player/CPlayer.h"
#include "battle/CMovingPlatformBase.h"
#include "platform/physics/Walker.h"

DESCRIBE(CPlayerMotor, CExtendedBehaviour)
END

void CPlayerMotor::Init(CPlayer& newOwner) {
    owner = &newOwner;
    charController = Get<Walker>();
}
void CPlayerMotor::AddForce(Vec3) {}
float CPlayerMotor::MoveSpeed() const { return 0; }
Vec3 CPlayerMotor::Velocity() const { return charController ? charController->Velocity() : Vec3{}; }
void CPlayerMotor::OnUpdate() {}
