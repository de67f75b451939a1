#pragma once
#include "platform/render/LitPlace.h"
#include "platform/render/Renderer.h"
#include "platform/render/figures/RecipeBook.h"

struct FigureModel;
struct RoomModel;

ENUM(DoorKind, uint8_t, None, Portal, PortalBoss, PortalExtra)

// The soft shadow of something that stands in a room and is drawn by itself.
struct SceneryShadow {
    DESCRIBED(SceneryShadow)
    Vec2 at, size; // on the floor, from the middle of the near end
    float turn = 0, height = 0;
};

// How a room looks: its floor, walls and door, dressed by a recipe in the colours of its chapter. It stands with the
// middle of its near end at the object's place, and gives the room's lights and shadows their map.
class Scenery final : public Renderer, public LitPlace {
    DESCRIBED(Scenery)

public:
    const std::string& Room() const { return room; }
    void SetRoom(std::string_view recipe);
    float Depth() const;
    void Prepare() const; // all that would else be made when it is first seen
    void SetShadows(std::vector<SceneryShadow> all) { shadows = std::move(all); }
    bool IsOpen() const { return isOpen; } // the wings of its door
    void SetOpen(bool open);
    // The share of its light that the floor loses; what stands on it stays bright.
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
    std::string room = "Churchyard";
    std::string chapter; // none: the room's own name
    float width = 24;
    float depth = 0; // 0: as the recipe says
    int seed = 1;
    bool hasThings = false; // those of the recipe as well; a room that one plays in brings its own
    bool hasWalls = true;   // else somebody else stands around it
    bool takesGameShadows = true;
    std::vector<std::string> ground; // s sand, i ice, w water, as a room's tile map has them
    std::vector<SceneryShadow> shadows;
    DoorKind door = DoorKind::Portal;
    bool isOpen = false;

    float darkness = 0;
    mutable std::shared_ptr<const RoomModel> model;
    mutable std::shared_ptr<const FigureModel> doorModel;
    std::vector<Mat4> doorBones; // of the open or the shut one
};
