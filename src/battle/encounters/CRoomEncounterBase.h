#pragma once
#include "data/ids/ERoomEncounterId.h"
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviour.h"
#include "engine/pools/IPoolable.h"
#include <functional>

class CMenuBase;
enum class EMenuIngame : int32_t;

// Somebody or something that waits in a room: whoever comes near gets its menu. Comes from a pool and returns there.
class CRoomEncounterBase : public CExtendedBehaviour, public IPoolable {
    DESCRIBED(CRoomEncounterBase)

public:
    void OnPoolInit() override {}
    void OnReturnToPool() override;
    void OnGetFromPool() override;

    virtual ERoomEncounterId EncounterId() const = 0;
    bool HasMenu() const; // somebody without one has nothing to offer
    virtual void Init(Vec3 position, Quat rotation, Delegate<CRoomEncounterBase*> listener);
    virtual void OnPlayerCollison();
    void OnPurposeCompleted();
    void ReturnToPool();

protected:
    void OnUpdate() override;
    virtual EMenuIngame MenuId() const = 0;
    virtual bool RollOffer() { return true; } // false: there is nothing to open a menu for
    virtual void InitMenu(CMenuBase& menu) = 0;
    // For menus that report their own end.
    std::function<void()> Dismiss();

private:
    float radius = 3; // authored
    bool collided = false;
    bool isActive = false;
    CEvent<CRoomEncounterBase*> onPurposeCompleted;
};
