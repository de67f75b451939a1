// Meshes as the graphics card has them.
#pragma once
#include "platform/render/Mesh.h"
#include "platform/render/gl/Gl.h"

struct MeshBuffers {
    // Sent to the card when it is new there or has changed.
    static const MeshBuffers& Of(const Mesh& mesh);
    static int SlotOf(const Mesh& mesh);
    static void Free(int slot);

    GLuint Array() const { return array.name; } // binds everything that a draw needs
    GLsizei all = 0, outlined = 0;              // indices; the lined ones stand first
    bool isBlended = false;                     // some point hangs on several bones

private:
    void Upload(const Mesh& mesh);
    Gl::Name array, points, indices;
    int version = 0;
    bool isUsed = false;
};
