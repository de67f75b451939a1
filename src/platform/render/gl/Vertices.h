#pragma once
#include "platform/render/gl/Gl.h"
#include <initializer_list>

// Type and position of one vertex attribute. Attributes are listed in the order of their locations.
struct VertexPart {
    enum Kind : uint8_t { Float, Unorm8, Snorm8, Uint8, Uint32 }; // Unorm8: bytes as 0..1; Snorm8: bytes as -1..1
    Kind kind;
    GLint count;
    size_t offset;
};

// Describes the bound vertex buffer to the bound vertex array.
void ReadVertices(size_t vertexSize, std::initializer_list<VertexPart> parts);

// Vertices that are refilled in each frame.
class Vertices {
public:
    Vertices(size_t vertexSize, std::initializer_list<VertexPart> parts) : vertexSize(vertexSize), parts(parts) {}

    void Bind();
    void Fill(const void* data, size_t bytes); // also binds them

private:
    size_t vertexSize;
    std::vector<VertexPart> parts;
    Gl::Stream stream{GL_ARRAY_BUFFER};
    Gl::Name array;
};
