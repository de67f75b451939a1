#pragma once
#include "battle/grid/SGridNode.h"
#include "engine/CExtendedBehaviour.h"

class CRoomGrid;

// The rectangle of a room in which the camera's aim may move.
class CCameraBorder final : public CExtendedBehaviour {
    DESCRIBED(CCameraBorder)

public:
    static constexpr Vec3 DefaultRoomBorderOffset{24, 0, 30};
    static constexpr Vec3 DefaultPossitionOffset{0, 0, -7};

    void Init();
    Vec3 GetSize() const;
    Vec3 Center() const;
    Vec3 Clamp(Vec3 place) const; // keeps its height

private:
    // authored
    bool overrideRoomSettings = false;
    SGridNode size; // used only then, around this object

    Ref<CRoomGrid> grid;
    Vec3 position;
};
