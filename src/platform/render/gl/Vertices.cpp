/*
 * Tells OpenGL how vertices are laid out in a buffer, and keeps a vertex array and a stream buffer
 * for vertices that change often. An attribute's location is its position in the list of parts.
 */
#include "platform/render/gl/Vertices.h"

static void ReadPart(GLuint location, size_t vertexSize, const VertexPart& part) {
    auto stride = static_cast<GLsizei>(vertexSize);
    const void* from = reinterpret_cast<const void*>(part.offset);
    glEnableVertexAttribArray(location);
    switch (part.kind) {
    case VertexPart::Float:
        // Floats and normalized bytes arrive in the shader as floats, so an Unorm8 of 255 reads as
        // 1.0. The glVertexAttribIPointer calls below keep integers as integers.
        return glVertexAttribPointer(location, part.count, GL_FLOAT, false, stride, from);
    case VertexPart::Unorm8:
        return glVertexAttribPointer(location, part.count, GL_UNSIGNED_BYTE, true, stride, from);
    case VertexPart::Snorm8:
        return glVertexAttribPointer(location, part.count, GL_BYTE, true, stride, from);
    case VertexPart::Uint8:
        return glVertexAttribIPointer(location, part.count, GL_UNSIGNED_BYTE, stride, from);
    case VertexPart::Uint32:
        return glVertexAttribIPointer(location, part.count, GL_UNSIGNED_INT, stride, from);
    }
}

void ReadVertices(size_t vertexSize, std::initializer_list<VertexPart> parts) {
    GLuint location = 0;
    for (const VertexPart& part : parts)
        ReadPart(location++, vertexSize, part);
}

void Vertices::Bind() {
    if (!array.IsAlive()) {
        GLuint made = 0;
        glGenVertexArrays(1, &made);
        array.Take(made);
    }
    glBindVertexArray(array.name);
}

// The vertex array is bound first because it records the attributes. Each attribute also records
// the buffer bound at that moment, so they are described after the stream is filled.
void Vertices::Fill(const void* data, size_t bytes) {
    Bind();
    stream.Fill(data, bytes);
    for (size_t location = 0; location < parts.size(); location++)
        ReadPart(static_cast<GLuint>(location), vertexSize, parts[location]);
}
