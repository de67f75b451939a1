// Access to OpenGL. Only for files in this folder and for textures.
#pragma once
#include "platform/device/Window.h"
#include <epoxy/gl.h>

namespace Gl {
inline bool IsReady() { return Window::Kind() != WindowKind::None; }

inline int calls = 0; // draw calls since the program started
inline void DrawTriangles(size_t indices, size_t firstByte = 0) {
    calls++;
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(indices), GL_UNSIGNED_INT, reinterpret_cast<void*>(firstByte));
}

// An OpenGL object. It is lost when its window's context is destroyed.
struct Name {
    GLuint name = 0;
    int context = 0;

    bool IsAlive() const { return name && context == Window::Context(); }
    void Take(GLuint made) {
        name = made;
        context = Window::Context();
    }
};

// Binds to a texture unit that no shader uses, so that the others keep their textures.
void BindToSpareUnit(GLuint texture);
// Clamped at the edges, and bound to the spare unit.
GLuint MakeTexture(GLenum format, Size size, GLint filter, GLsizei levels = 1);

// A buffer that is refilled in each frame, while the graphics card may still read the previous ones.
class Stream {
public:
    explicit Stream(GLenum target) : target(target) {}
    void Fill(const void* data, size_t bytes); // also binds it

private:
    static constexpr size_t count = 3;
    GLenum target;
    std::array<Name, count> buffers;
    std::array<size_t, count> sizes{};
    size_t now = 0;
};
} // namespace Gl
