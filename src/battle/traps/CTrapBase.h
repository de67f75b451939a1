#pragma once
#include "battle/grid/CGridEntry.h"
#include "battle/rooms/IRoomListener.h"
#include "engine/CExtendedBehaviour.h"
#include "engine/pools/IPoolable.h"

class ClipPlayer;
class IIHaveCollider;

// Base of all traps that damage on contact. A trap is active while its room is. The hero decides how much damage he
// takes.
class CTrapBase : public CExtendedBehaviour, public IRoomListener, public IPoolable {
    DESCRIBED(CTrapBase)

public:
    CTrapBase();

    float Damage() const { return damage; }
    float Force() const { return force; }
    virtual IIHaveCollider& Collider() = 0; // itself, as a collider

    void OnRoomActivate(bool state) override;
    void OnRoomInited() override {}
    void OnRoomComplete() override;

    void OnPoolInit() override {}
    void OnGetFromPool() override {}
    void OnReturnToPool() override;

protected:
    void OnCreate() override;
    void OnDestroy() override;

    void SetDangerous(bool state); // enables or disables its collider
    void UpdateGridEntry(Vec3 position);
    void SetActiveAnim(bool state);
    void SetAnimSpeed(float speed);
    void SetObjectsActive(bool state);

    // authored
    float collisionRadius = 1;                              // for boxes: the length of a side
    int collisionRadiusInNodes = 1;                         // how far it searches around itself
    LayerMask collisionMask;                                // layers that it damages
    float damage = 5;                                       // on first contact, then every two seconds
    float force = 5;                                        // of the knockback, every half second
    bool handleAnimSpeed = false;                           // animations slow down to a stop when the room is completed
    std::vector<Ref<SceneObject>> objectsToDisableOnActive; // active while the trap is dangerous

    const int collisionHashCode;

private:
    Routine SlowDown();

    std::vector<Ref<ClipPlayer>> anims;
    std::unique_ptr<CGridEntry> gridEntry;
};
