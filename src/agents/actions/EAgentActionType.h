#pragma once
#include "platform/core/Enum.h"

// Everything that can happen to a fighter.
ENUM(EAgentActionType, int32_t, None = 0, Idle = 1, Respawn = 2, Pain = 3, Attack = 4, Die = 5, Rotate = 6, Fire = 7,
     Move = 8, Teleport = 9, Heal = 10, MoveAi = 11, ChaseAi = 12, RootMotionAttackAi = 13, IdleAi = 14,
     FireMeleeAi = 15, FireAi = 16, Freeze = 17, Revive = 18, LookAtAi = 19, Reload = 20, PlayAnim = 21, ChargeAi = 22,
     PlaySound = 23, PlayerHealthUpdate = 24, SetAnimValue = 25, PlayAnimAtIndex = 26, UseSuperItem = 27,
     FireLaserAi = 28, PlayParticle = 29, PlayMuzzle = 30, FireMeleeAiInAngle = 31, FireThreeRocketsAbility = 32,
     JumpAi = 33, CameraShake = 34, FireGrenadeMadnessAbility = 35, ActivateSuperItem = 36, FireLoneWolf = 37,
     FireCloseAirSupport = 38, FireSamuraiStorm = 39)
