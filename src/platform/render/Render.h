#pragma once
#include "platform/render/Material.h"
#include "platform/render/Painter.h"

class Mesh;
class RenderTexture;
class SceneObject;

struct QuadCorner {
    Vec3 position; // in the target, 0..1
    Vec2 coordinates;
    Color color;
};
using Quad = std::array<QuadCorner, 4>; // lower left, upper left, upper right, lower right

// General rendering functions. Without a window, settings are stored and nothing is drawn.
namespace Render {
bool HasWindow();

void DebugLine(Vec3 a, Vec3 b, Color color, float seconds = 0);

void SetTarget(RenderTexture* target, std::optional<Color> clear); // null: the screen; depth is always cleared
void EndTarget();                                                  // back to the screen, which stays as it is
void DrawMesh(Mesh& mesh, Material& material, int pass, const Mat4& toClip);
void DrawQuads(Material& material, std::span<const Quad> quads);

template <class T> void SetGlobal(int id, const T& value);
void PutGlobal(int id, const ShaderValue& value);
void SetKeyword(std::string_view name, bool on);
bool HasKeyword(std::string_view name);

void SetQuality(int quality); // 0..4, like EQuality; only the highest has real shadows
int Quality();
void SetPixelLights(int most);
float ShadowDistance();
void SetShadowDistance(float distance);
Vec2 Fog();
void SetFog(float start, float end);

void MergeStatic(std::span<SceneObject* const> objects, SceneObject& root);
bool SaveScreenshot(std::string_view path); // saves the last frame as PNG

// Sets the function that paints the canvases after the cameras in each frame. Returns the previous one.
std::function<void(Painter&)> SetInterface(std::function<void(Painter&)> paint);

void DrawInterface(Painter& painter);

template <class T> void SetGlobal(int id, const T& value) { PutGlobal(id, ToShaderValue(value)); }
} // namespace Render
