// Adds objects to a scene while the content is built.
#pragma once
#include "platform/scene/Transform.h"
#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

class BuildContext;

namespace SceneBuilder {
SceneObject& Add(SceneObject& parent, std::string_view name, Vec3 position = {}, float turn = 0);
// A copy of a template, under its own name.
SceneObject* AddCopy(SceneObject& parent, std::string_view path, Vec3 position, float turn, BuildContext& context);
// A static object or wall piece, which the mesh baker merges. Its mesh defines its size.
SceneObject* AddModel(SceneObject& parent, std::string_view look, std::string_view recipe, Vec3 position, float turn,
                      BuildContext& context);
// The light of a candle or a coloured window, which also lights the floor. Its name is that of its colour.
void AddLight(SceneObject& parent, std::string_view name, Vec3 position, float range, const Color& color,
              float strength, float glow);
void AddCandle(SceneObject& parent, std::string_view look, Vec3 position);
// Blocks fighters and projectiles.
void AddWall(SceneObject& parent, std::string_view name, Vec3 center, Vec3 size);
// Sets fields from text, as in content files. References are resolved within `tree`.
using Fields = std::initializer_list<std::pair<std::string_view, std::string>>;
void Set(Component& component, SceneObject& tree, Fields fields, BuildContext& context);
std::string Quoted(std::string_view text);
std::string List(const std::vector<std::string>& texts); // each quoted
} // namespace SceneBuilder
