#pragma once
#include "platform/render/gl/Gl.h"

// Two triangles for each four corners, for as many quads as anybody ever drew at once. Bound to the current array.
void BindQuadIndices(size_t quads);
