// How the room kit puts objects into a scene that is being built.
#pragma once
#include "platform/scene/Transform.h"
#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

class BuildReport;

namespace Furnish {
SceneObject& Add(SceneObject& parent, std::string_view name, Vec3 place = {}, float turn = 0);
// A copy of a template, under its own name.
SceneObject* AddCopy(SceneObject& parent, std::string_view path, Vec3 place, float turn, BuildReport& report);
// A stiff thing or piece of wall, which the mesh baker takes in. Its mesh tells how large it is.
SceneObject* AddModel(SceneObject& parent, std::string_view look, std::string_view recipe, Vec3 place, float turn,
                      BuildReport& report);
// A candle or a coloured window, seen and shining on the floor.
void AddLight(SceneObject& parent, Vec3 place, float range, const Color& color, float strength, float glow);
void AddCandle(SceneObject& parent, std::string_view look, Vec3 place);
// Solid for walkers and shots.
void AddWall(SceneObject& parent, std::string_view name, Vec3 center, Vec3 size, float turn = 0);
// Fills fields as an author would write them: each with its value's text. References lead into the tree.
using Fields = std::initializer_list<std::pair<std::string_view, std::string>>;
void Set(Component& component, SceneObject& tree, Fields fields, BuildReport& report);
std::string Quoted(std::string_view text);
std::string List(const std::vector<std::string>& texts); // each quoted
} // namespace Furnish
