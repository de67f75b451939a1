#pragma once
#include "battle/grid/CGridEntry.h"
#include "battle/rooms/IRoomListener.h"
#include "engine/CExtendedBehaviour.h"
#include "engine/pools/IPoolable.h"

class ClipPlayer;
class IIHaveCollider;

// Something in a room that hurts whoever touches it. It lives with its room; what a touch costs is the hero's rule.
class CTrapBase : public CExtendedBehaviour, public IRoomListener, public IPoolable {
    DESCRIBED(CTrapBase)

public:
    CTrapBase();
    ~CTrapBase() override;

    float Damage() const { return damage; }
    float Force() const { return force; }
    virtual IIHaveCollider& Collider() = 0; // itself, in its shape

    void OnRoomActivate(bool state) override;
    void OnRoomInited() override {}
    void OnRoomComplete() override;

    void OnPoolInit() override {}
    void OnGetFromPool() override {}
    void OnReturnToPool() override;

protected:
    void OnCreate() override;
    void OnDestroy() override;

    void SetDangerous(bool state); // whether a touch counts
    void UpdateGridEntry(Vec3 place);
    void SetActiveAnim(bool state);
    void SetAnimSpeed(float speed);
    void SetObjectsActive(bool state);

    // authored
    float collisionRadius = 1;                              // of a square the whole side
    int collisionRadiusInNodes = 1;                         // how far it looks around itself
    LayerMask collisionMask;                                // whom it hurts
    float damage = 5;                                       // at first contact, then every two seconds
    float force = 5;                                        // of the push, every half second
    bool handleAnimSpeed = false;                           // it runs down when the room is done
    std::vector<Ref<SceneObject>> objectsToDisableOnActive; // there while it is dangerous

    const int collisionHashCode;

private:
    Routine SlowDown();

    std::vector<Ref<ClipPlayer>> anims;
    std::unique_ptr<CGridEntry> gridEntry;
};
