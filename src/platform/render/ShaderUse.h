#pragma once
#include "platform/core/Enum.h"

// What a shader's surface is laid over.
ENUM(ShaderUse, uint8_t,
     Volume,    // meshes
     Line,      // the line around them
     StateLine, // the wider one of a state
     Depth,     // as the sun sees them
     Soft,      // bands, sparks and shines
     Paint,     // interface elements
     Quad,      // quads over 0..1 of a target
     Place)     // one mesh at a time, by its matrix
