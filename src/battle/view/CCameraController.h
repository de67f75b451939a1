#pragma once
#include "engine/CExtendedBehaviour.h"

class Camera;
class CCameraShakerBase;
class Clip;
class ClipPlayer;

// Looks down on the room and follows the hero within the room's border. The camera is a child of this object.
class CCameraController final : public CExtendedBehaviour {
    DESCRIBED(CCameraController)

public:
    void Init();
    void RecalculatePos(); // keeps the visible width of the room the same on every screen
    void SetTarget(Transform* newTarget);
    void OnTeleport(); // moves to the hero immediately
    void ShowRoom();   // shows more of the room for a moment; the usual view remains part of it
    Vec3 GetClampedPos(Vec3 position) const;
    void SetCamPos(Vec3 position);
    void PlayAnimation(Clip* clip);

    CCameraShakerBase* Shaker() const { return shaker.Get(); }
    CCameraShakerBase* SecondaryShaker() const { return secondaryShaker.Get(); } // for explosions
    ::Camera* Camera() const { return cam.Get(); }
    Transform* CamRoot() const { return camRoot.Get(); } // parent of objects that move with the camera

protected:
    void OnLateUpdate() override;

private:
    // Visible floor below the view's centre: a hero at the entrance and the ammo display below him.
    static constexpr float floorBelow = 9;
    static constexpr float overviewSeconds = 1.8f, overviewWidth = 1.4f; // factor of the visible width

    float Slope() const;
    void SetFieldOfView();

    // authored
    Ref<Transform> camRoot;
    Ref<::Camera> cam;
    Ref<ClipPlayer> rootAnimation;
    Ref<CCameraShakerBase> shaker;
    Ref<CCameraShakerBase> secondaryShaker;
    float camFrustrumWidth = 92.6f; // visible width at the hero's position, in units
    float camSmooth = 0.2f;         // share of the distance covered per second

    Ref<Transform> target;
    Vec3 currentCamPos;
    Vec3 offset; // from this object to the camera, without shaking
    float aspect = 0;
    float back = 0;     // how far the camera was moved back for wide screens
    float overview = 0; // remaining part of its time
};
