#pragma once
#include "data/ids/ERoomEncounterId.h"
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviour.h"
#include "engine/pools/IPoolable.h"
#include <functional>

class CMenuBase;
enum class EMenuIngame : int32_t;

// A person or an object in a room that opens its menu when the hero comes near. Pooled.
class CRoomEncounterBase : public CExtendedBehaviour, public IPoolable {
    DESCRIBED(CRoomEncounterBase)

public:
    void OnPoolInit() override {}
    void OnReturnToPool() override;
    void OnGetFromPool() override;

    virtual ERoomEncounterId EncounterId() const = 0;
    bool HasMenu() const; // false: it has nothing to offer
    virtual void Init(Vec3 position, Quat rotation, Delegate<CRoomEncounterBase*> listener);
    virtual void OnPlayerCollison();
    void OnPurposeCompleted();
    void ReturnToPool();

protected:
    void OnUpdate() override;
    virtual EMenuIngame MenuId() const = 0;
    virtual bool RollOffer() { return true; } // false: there is nothing to offer, so no menu opens
    virtual void InitMenu(CMenuBase& menu) = 0;
    // Callback for menus that report when they are closed.
    std::function<void()> Dismiss();

private:
    float radius = 3; // authored
    bool collided = false;
    bool isActive = false;
    CEvent<CRoomEncounterBase*> onPurposeCompleted;
};
