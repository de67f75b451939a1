#pragma once
#include "platform/render/gl/Gl.h"
#include <initializer_list>

// One input of a shader, in the order of their places: what it is made of, and where it stands in a vertex.
struct VertexPart {
    enum Kind : uint8_t { Float, Unorm8, Snorm8, Uint8, Uint32 }; // Unorm8: bytes read as 0..1, Snorm8: as -1..1
    Kind kind;
    GLint count;
    size_t offset;
};

// Tells the bound array how to read the bound buffer.
void ReadVertices(size_t vertexSize, std::initializer_list<VertexPart> parts);

// Vertices that are filled anew for each picture.
class Vertices {
public:
    Vertices(size_t vertexSize, std::initializer_list<VertexPart> parts) : vertexSize(vertexSize), parts(parts) {}

    void Bind();
    void Fill(const void* data, size_t bytes); // and binds them

private:
    size_t vertexSize;
    std::vector<VertexPart> parts;
    Gl::Stream stream{GL_ARRAY_BUFFER};
    Gl::Name array;
};
