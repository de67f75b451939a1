#pragma once
#include "engine/CExtendedBehaviour.h"

class Camera;
class CCameraShakerBase;
class Clip;
class ClipPlayer;

// Looks down on the room, follows the hero, and never leaves the room's border. It moves itself; the camera hangs
// below.
class CCameraController final : public CExtendedBehaviour {
    DESCRIBED(CCameraController)

public:
    void Init();
    void RecalculatePos(); // the same width of the room on every screen
    void SetTarget(Transform* newTarget);
    void OnTeleport(); // jumps after him
    Vec3 GetClampedPos(Vec3 place) const;
    void SetCamPos(Vec3 place);
    void PlayAnimation(Clip* clip);

    CCameraShakerBase* Shaker() const { return shaker.Get(); }
    CCameraShakerBase* SecondaryShaker() const { return secondaryShaker.Get(); } // of blasts
    ::Camera* Camera() const { return cam.Get(); }
    Transform* CamRoot() const { return camRoot.Get(); } // what travels with the camera hangs here

protected:
    void OnLateUpdate() override;

private:
    static constexpr float floorBelow = 9; // units in the picture: a hero at the door, and his magazine below him

    // authored
    Ref<Transform> camRoot;
    Ref<::Camera> cam;
    Ref<ClipPlayer> rootAnimation;
    Ref<CCameraShakerBase> shaker;
    Ref<CCameraShakerBase> secondaryShaker;
    float camFrustrumWidth = 92.6f; // units, where the hero stands
    float camSmooth = 0.2f;         // of the way in a second

    Ref<Transform> target;
    Vec3 currentCamPos;
    Vec3 offset; // of the camera from here, before the first shake
    float aspect = 0;
    float back = 0; // how much less it looks ahead
};
