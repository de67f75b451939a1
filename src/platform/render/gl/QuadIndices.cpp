/*
 * Keeps one index buffer for drawing quads and refills it only when more quads are needed or the
 * context has changed.
 */
#include "platform/render/gl/QuadIndices.h"

void BindQuadIndices(size_t quads) {
    static Gl::Name buffer;
    static size_t made = 0;
    if (!buffer.IsAlive()) {
        GLuint name = 0;
        glGenBuffers(1, &name);
        buffer.Take(name);
        made = 0;
    }
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffer.name);
    if (quads <= made)
        return;
    // Doubles the demand, so that refills stay rare: 1500 quads reserve 3000. Quad 1 gets 4, 5, 6,
    // 4, 6, 7.
    made = std::max<size_t>(quads * 2, 1024);
    std::vector<uint32_t> indices;
    indices.reserve(made * 6);
    for (uint32_t quad = 0; quad < made; quad++)
        for (uint32_t corner : {0u, 1u, 2u, 0u, 2u, 3u})
            indices.push_back(quad * 4 + corner);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * 4), indices.data(), GL_STATIC_DRAW);
}
