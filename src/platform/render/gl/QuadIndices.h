#pragma once
#include "platform/render/gl/Gl.h"

// Binds an index buffer with two triangles for each four vertices. It grows to the largest number of quads ever drawn.
void BindQuadIndices(size_t quads);
