#pragma once
#include "platform/render/Painter.h"

class Camera;

// Light map of the room, seen from above: all lights and soft shadows. Everything in the room is lit by it.
class RoomLightMap {
public:
    static RoomLightMap& Instance();

    // Redraws the map for the floor that the camera looks at.
    void Draw(const Camera& camera);

    void AddLight(Vec2 center, float width, const Color& color, float strength);
    void AddShadow(Vec2 center, float width, float strength);
    // A soft-edged rectangle, rotated by `turn` degrees. With a colour it is light, otherwise shadow.
    void AddRectangle(Vec2 center, Vec2 size, float turn, float edge, float strength, std::optional<Color> color = {});

    void AddCandle(Vec2 center, const Color& color) { AddLight(center, 17, color, 0.6f); }
    void AddMoonlight(Vec2 center, float width);
    // Soft shadow of a box on the floor.
    void AddBoxShadow(Vec2 center, Vec2 size, float turn, float height);

    // True if the battle draws its own shadows, into `_TopDownShadowsTex`.
    bool HasOwnShadows() const;
    static bool HasRealShadows(); // only at the highest quality

    bool IsLit() const { return isLit; }
    const Rect& Room() const { return room; } // x and z
    const Rect& Area() const { return area; } // the room with a margin
    const Vec3& Ambient() const { return ambient; }
    float Floor() const { return floor; }
    unsigned Handle() const;

private:
    struct Corner {
        Vec2 position, coordinates; // in the map, 0..1; on the quad, -1..1
        Vec2 edge;                  // size of the soft edge, 0..1; 0: round
        Color32 color;
    };
    void AddQuad(Vec2 center, Vec2 size, float turn, Vec2 edge, Color32 color);
    void Upload();

    std::vector<Corner> corners;
    Rect room, area;
    Vec3 ambient{1, 1, 1};
    float floor = 0;
    bool isLit = false, takesGameShadows = true;
    unsigned texture = 0, frame = 0;
    Size size;
    int context = 0;
};
