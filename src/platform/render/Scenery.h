#pragma once
#include "platform/render/LitFloor.h"
#include "platform/render/Renderer.h"
#include "platform/render/figures/RecipeBook.h"

struct FigureModel;
struct RoomModel;

ENUM(DoorKind, uint8_t, None, Portal, PortalBoss, PortalExtra)

// The soft shadow of an object in the room. The object itself isn't part of the scenery.
struct SceneryShadow {
    DESCRIBED(SceneryShadow)
    Vec2 at, size; // on the floor, relative to the middle of the near end
    float turn = 0, height = 0;
};

// Floor, walls and door of a room. The object's position is the middle of the near end. It also defines the room's
// lights and shadows.
class Scenery final : public Renderer, public LitFloor {
    DESCRIBED(Scenery)

public:
    const std::string& Look() const { return look; }
    void SetLook(std::string_view name);
    float Depth() const;
    void Prepare() const; // builds everything now instead of at the first frame
    void SetShadows(std::vector<SceneryShadow> all) { shadows = std::move(all); }
    // How much light the floor loses, 0..1. What stands on it stays bright.
    void SetDarkness(float share) { darkness = share; }

    const Object& Self() const override { return *this; }
    Rect Area() const override;
    float Floor() const override;
    Vec3 Ambient() const override;
    bool TakesGameShadows() const override { return takesGameShadows; }
    void Illuminate(RoomLightMap& map) const override;
    void Collect(DrawList& list) override;

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnFields() override;

private:
    const RoomModel& Model() const;
    const FigureModel* DoorModel() const;

    // authored
    std::string look = "Churchyard";
    float width = 24;
    float depth = 0; // 0: from the recipe
    int seed = 1;
    bool hasThings = false; // include the recipe's props; battle rooms have their own
    bool hasWalls = true;   // false if something else surrounds it
    bool takesGameShadows = true;
    std::vector<std::string> ground; // tile rows: s sand, i ice, w water
    std::vector<SceneryShadow> shadows;
    DoorKind door = DoorKind::Portal;
    bool isOpen = false;

    float darkness = 0;
    mutable std::shared_ptr<const RoomModel> model;
    mutable std::shared_ptr<const FigureModel> doorModel;
    std::vector<Mat4> doorBones; // for the door's current state
};
