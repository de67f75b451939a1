#include "platform/render/gl/Gl.h"

void Gl::Stream::Fill(const void* data, size_t bytes) {
    now = (now + 1) % count;
    Name& buffer = buffers[now];
    if (!buffer.IsAlive()) {
        GLuint made = 0;
        glGenBuffers(1, &made);
        buffer.Take(made);
        sizes[now] = 0;
    }
    glBindBuffer(target, buffer.name);
    if (bytes > sizes[now]) {
        sizes[now] = bytes + bytes / 2;
        glBufferData(target, static_cast<GLsizeiptr>(sizes[now]), nullptr, GL_STREAM_DRAW);
    }
    if (bytes)
        glBufferSubData(target, 0, static_cast<GLsizeiptr>(bytes), data);
}
