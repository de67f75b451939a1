#include "platform/render/gl/Vertices.h"

static void ReadPart(GLuint place, size_t vertexSize, const VertexPart& part) {
    auto stride = static_cast<GLsizei>(vertexSize);
    const void* from = reinterpret_cast<const void*>(part.offset);
    glEnableVertexAttribArray(place);
    switch (part.kind) {
    case VertexPart::Floats:
        return glVertexAttribPointer(place, part.count, GL_FLOAT, false, stride, from);
    case VertexPart::Shares:
        return glVertexAttribPointer(place, part.count, GL_UNSIGNED_BYTE, true, stride, from);
    case VertexPart::Signed:
        return glVertexAttribPointer(place, part.count, GL_BYTE, true, stride, from);
    case VertexPart::Bytes:
        return glVertexAttribIPointer(place, part.count, GL_UNSIGNED_BYTE, stride, from);
    case VertexPart::Whole:
        return glVertexAttribIPointer(place, part.count, GL_UNSIGNED_INT, stride, from);
    }
}

void ReadVertices(size_t vertexSize, std::initializer_list<VertexPart> parts) {
    GLuint place = 0;
    for (const VertexPart& part : parts)
        ReadPart(place++, vertexSize, part);
}

void Vertices::Bind() {
    if (!array.IsAlive()) {
        GLuint made = 0;
        glGenVertexArrays(1, &made);
        array.Take(made);
    }
    glBindVertexArray(array.name);
}

void Vertices::Fill(const void* data, size_t bytes) {
    Bind();
    stream.Fill(data, bytes);
    for (size_t place = 0; place < parts.size(); place++)
        ReadPart(static_cast<GLuint>(place), vertexSize, parts[place]);
}
