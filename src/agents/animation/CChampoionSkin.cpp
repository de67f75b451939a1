#include "agents/animation/CChampoionSkin.h"
#include "platform/animation/Animator.h"
#include "platform/render/SkinRenderer.h"
#include "platform/scene/Transform.h"

DESCRIBE(CChampoionSkin, CExtendedBehaviour)
    FIELDS(weaponHolder, leftFeet, rightFeet, rend, anim)
END
