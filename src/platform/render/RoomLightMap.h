#pragma once
#include "platform/render/Painter.h"

class Camera;

// One map of the room seen from above: every candle's light, and every round shadow. Floor, things and figures read it.
class RoomLightMap {
public:
    static RoomLightMap& Instance();

    // Gathers what shines and what casts shadows where the camera looks, and draws the map anew.
    void Draw(const Camera& camera);

    void AddLight(Vec2 center, float width, const Color& color, float strength);
    void AddShadow(Vec2 center, float width, float strength);
    // A soft-edged rectangle along its own axis. Light when the colour is given, else shadow.
    void AddRectangle(Vec2 center, Vec2 size, float turn, float edge, float strength, std::optional<Color> color = {});

    void AddCandle(Vec2 center, const Color& color) { AddLight(center, 17, color, 0.6f); }
    void AddMoonlight(Vec2 center, float width);
    // The shadow of a box that stands on the floor, cast to the right and away from the camera.
    void AddBoxShadow(Vec2 center, Vec2 size, float turn, float height);

    // The game draws round shadows of its own into `_TopDownShadowsTex`.
    bool HasOwnShadows() const;
    static bool HasRealShadows(); // at the highest quality

    bool IsLit() const { return isLit; }
    const Rect& Room() const { return room; } // x and z
    const Rect& Area() const { return area; } // with what lies around it
    const Vec3& Ambient() const { return ambient; }
    float Floor() const { return floor; }
    unsigned Handle() const;

private:
    struct Corner {
        Vec2 position, coordinates; // 0..1 over the map; -1..1 over the quad
        Vec2 edge;                  // the soft part of it; 0: a round one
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
