// The graphics card. Included by source files of this folder only, and by the textures.
#pragma once
#include "platform/device/Window.h"
#include <epoxy/gl.h>

namespace Gl {
inline bool IsReady() { return Window::Kind() != WindowKind::None; }

inline int calls = 0; // to the card, since the program began
inline void DrawTriangles(size_t indices, size_t firstByte = 0) {
    calls++;
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(indices), GL_UNSIGNED_INT, reinterpret_cast<void*>(firstByte));
}

// What was made in an older window's context is gone with it.
struct Name {
    GLuint name = 0;
    int context = 0;

    bool IsAlive() const { return name && context == Window::Context(); }
    void Take(GLuint made) {
        name = made;
        context = Window::Context();
    }
};

// Where no shader reads, so that the units which are being filled stay as they are.
void BindToSpareUnit(GLuint texture);
// Held at its edges, and bound aside.
GLuint MakeTexture(GLenum format, Size size, GLint filter, GLsizei levels = 1);

// A buffer that is filled anew each frame, while the card may still read the last one.
class Stream {
public:
    explicit Stream(GLenum target) : target(target) {}
    void Fill(const void* data, size_t bytes); // and binds it

private:
    static constexpr size_t count = 3;
    GLenum target;
    std::array<Name, count> buffers;
    std::array<size_t, count> sizes{};
    size_t now = 0;
};
} // namespace Gl
