#pragma once
#include "battle/grid/SGridNode.h"
#include "engine/CExtendedBehaviour.h"

class CRoomGrid;

// The rectangle of a room to which the camera's target is limited.
class CCameraBorder final : public CExtendedBehaviour {
    DESCRIBED(CCameraBorder)

public:
    static constexpr Vec3 DefaultRoomBorderOffset{24, 0, 30};
    static constexpr Vec3 DefaultPossitionOffset{0, 0, -7};

    void Init();
    Vec3 GetSize() const;
    Vec3 Center() const;
    Vec3 Clamp(Vec3 position) const; // doesn't change the height

private:
    // authored
    bool overrideRoomSettings = false;
    SGridNode size; // only used with overrideRoomSettings; centred on this object

    Ref<CRoomGrid> grid;
    Vec3 position;
};
