#pragma once
#include <string_view>

// The shaders that every picture needs. The game's own stand under content/shaders and have only a `Surface`.
namespace ShaderSources {
extern const std::string_view vertex;   // for every use
extern const std::string_view fragment; // how a surface becomes a pixel
std::string_view BuiltIn(std::string_view name);
} // namespace ShaderSources
