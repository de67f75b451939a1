/*
 * Grows a ring from nothing, turns it and tests the hero against it in each frame. Init must come
 * first, as it sets the speeds, the end time and the materials; then OnUpdate moves, draws and
 * tests, and DestroySelf hands over to the FadeOut routine, which removes the object. The scale of
 * circleTrans is the ring's diameter, shared by drawing and the hit test.
 */
#include "ai/bosses/CBossDamageCircle.h"
#include "agents/CAgent.h"
#include "battle/Battle.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Renderer.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CBossDamageCircle, CExtendedBehaviour)
    FIELDS(circleTrans, leftBoundsDir, rightBoundsDir, circleRenderers)
    ATTRIBUTES(NEEDED(circleTrans, leftBoundsDir, rightBoundsDir))
END

constexpr float bandHalf = 1;
constexpr float fadeTime = 0.4f; // seconds

void CBossDamageCircle::Init(Vec3 position, Vec3 leftBottomCorner, Vec3 rightTopCorner, float newScaleSpeed,
                             float newRotationSpeed, Vec3 forwardDir, float newDestroyTime, float newDamage) {
    didHitPlayer = isDestroying = false;
    GetTransform().SetPosition(position);
    GetTransform().SetForward(forwardDir);
    scaleSpeed = newScaleSpeed;
    rotationSpeed = newRotationSpeed;
    destroyTime = newDestroyTime;
    damage = newDamage;
    circleTrans->SetLocalRotation({});
    // Diameter 0; the height stays at 1, as OnUpdate only adds to x and z.
    circleTrans->SetLocalScale({0, 1, 0});
    for (const Ref<Renderer>& renderer : circleRenderers) {
        Material* material = renderer->OwnMaterial();
        material->Set(Hash("_LeftBottomCorner"), leftBottomCorner);
        material->Set(Hash("_RightTopCorner"), rightTopCorner);
        material->Set(Hash("_BlendOutAlpha"), 1.0f);
    }
    Draw();
}

void CBossDamageCircle::Draw() {
    Vec3 middle = circleTrans->Position();
    for (const Ref<Renderer>& renderer : circleRenderers) {
        Material* material = renderer->OwnMaterial();
        // Half the scale is the radius. WillHurt uses bandHalf too, so the drawn and the hurting
        // width change together.
        material->Set(Hash("_Ring"), Vec4{middle.x, middle.z, circleTrans->LocalScale().x / 2, bandHalf});
        material->Set(Hash("_Front"), circleTrans->Forward());
    }
}

// Positive to the right.
static float SignedAngle(Vec3 from, Vec3 to) {
    return Angle(from, to) * (from.z * to.x - from.x * to.z < 0 ? -1.0f : 1.0f);
}

bool CBossDamageCircle::WillHurt(Vec3 position, float seconds) const {
    Vec3 offset = position - Position();
    // A diameter of 10 that grows by 6 per second is a radius of 8 after one second, which hits
    // between 7 and 9 units from the middle.
    float radius = (circleTrans->LocalScale().x + scaleSpeed * seconds) / 2;
    if (didHitPlayer || isDestroying || std::abs(Length(offset) - radius) >= bandHalf)
        return false;
    // Instead of turning the gap forwards, the point is turned back by the same angle, so the
    // present side vectors can be used.
    Vec3 direction = RotateY(Normalized(offset), -rotationSpeed * seconds); // relative to the gap, which rotates
    Vec3 left = leftBoundsDir->Forward();
    return Dot(direction, left) < 0 ||
           (SignedAngle(left, direction) < 0 && SignedAngle(rightBoundsDir->Forward(), direction) < 0);
}

void CBossDamageCircle::OnUpdate() {
    float grown = scaleSpeed * Time::Delta();
    circleTrans->SetLocalScale(circleTrans->LocalScale() + Vec3{grown, 0, grown});
    circleTrans->Turn({0, rotationSpeed * Time::Delta(), 0});
    Draw();
    CAgent* hero = CurrentBattle::Hero();
    if (hero && WillHurt(hero->Position(), 0)) {
        hero->DoExternalDamage(Ceil(damage));
        // The ring lives on after a hit, but WillHurt is false from now on.
        didHitPlayer = true;
    } else if (!isDestroying && Time::SinceLevelLoad() > destroyTime) {
        DestroySelf();
    }
}

void CBossDamageCircle::DestroySelf() {
    // Set before the fade, since OnUpdate keeps running during it and must neither hurt nor start
    // another fade.
    isDestroying = true;
    StartRoutine(FadeOut());
}

Routine CBossDamageCircle::FadeOut() {
    for (float passed = 0; passed < fadeTime; passed += Time::Delta()) {
        for (const Ref<Renderer>& renderer : circleRenderers)
            renderer->OwnMaterial()->Set(Hash("_BlendOutAlpha"), 1 - passed / fadeTime);
        co_await NextFrame();
    }
    Destroy(&GetObject());
}
