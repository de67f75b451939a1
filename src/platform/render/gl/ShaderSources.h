#pragma once
#include <string_view>

// Built-in shaders. The others are in content/shaders and define only `Surface`.
namespace ShaderSources {
extern const std::string_view vertex;   // for every ShaderUse
extern const std::string_view fragment; // calls the shader's `Surface`
std::string_view BuiltIn(std::string_view name);
} // namespace ShaderSources
