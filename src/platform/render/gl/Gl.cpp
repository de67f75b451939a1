/*
 * Helpers for textures and for buffers that are refilled often. MakeTexture leaves its result
 * bound to the spare unit, and Fill leaves its buffer bound to the stream's target, ready for use.
 */
#include "platform/render/gl/Gl.h"

#ifdef __SANITIZE_ADDRESS__
// The graphics driver leaks a little memory since Debian 13.
extern "C" const char* __lsan_default_suppressions();
extern "C" const char* __lsan_default_suppressions() { return "leak:libgallium\nleak:libEGL_mesa"; }
#endif

void Gl::BindToSpareUnit(GLuint texture) {
    glActiveTexture(GL_TEXTURE0 + 15);
    glBindTexture(GL_TEXTURE_2D, texture);
}

GLuint Gl::MakeTexture(GLenum format, Size size, GLint filter, GLsizei levels) {
    GLuint made = 0;
    glGenTextures(1, &made);
    BindToSpareUnit(made);
    // This storage is immutable: format, size and number of levels can't change later, only the
    // content.
    glTexStorage2D(GL_TEXTURE_2D, levels, format, size.width, size.height);
    for (GLenum which : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
        glTexParameteri(GL_TEXTURE_2D, which, GL_CLAMP_TO_EDGE);
    for (GLenum which : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
        glTexParameteri(GL_TEXTURE_2D, which, filter);
    return made;
}

void Gl::Stream::Fill(const void* data, size_t bytes) {
    // Takes the three buffers in turn, so that data from the last two calls stays untouched.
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
        // Reserves half as much again, so that slowly growing data doesn't reallocate each time:
        // 1000 bytes reserve 1500.
        sizes[now] = bytes + bytes / 2;
        glBufferData(target, static_cast<GLsizeiptr>(sizes[now]), nullptr, GL_STREAM_DRAW);
    }
    if (bytes)
        glBufferSubData(target, 0, static_cast<GLsizeiptr>(bytes), data);
}
