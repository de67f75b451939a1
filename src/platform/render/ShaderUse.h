#pragma once
#include "platform/core/Enum.h"

// What a shader is applied to.
ENUM(ShaderUse, uint8_t,
     Volume,    // meshes
     Line,      // their outlines
     StateLine, // wide outlines that show a state
     Depth,     // shadow map
     Soft,      // transparent quads: ribbons, particles, glows
     Paint,     // interface elements
     Quad,      // quads in target coordinates, 0..1
     Place)     // single meshes with their own matrix
