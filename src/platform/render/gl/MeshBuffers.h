// Meshes on the graphics card.
#pragma once
#include "platform/render/Mesh.h"
#include "platform/render/gl/Gl.h"

struct MeshBuffers {
    // Uploads the mesh if it is new or has changed.
    static const MeshBuffers& Of(const Mesh& mesh);
    static int SlotOf(const Mesh& mesh);
    static void Free(int slot);

    GLuint Array() const { return array.name; } // binds all buffers that a draw call needs
    GLsizei all = 0, outlined = 0;              // number of indices; those with an outline come first
    bool isBlended = false;                     // some vertex depends on several bones

private:
    void Upload(const Mesh& mesh);
    Gl::Name array, points, indices;
    int version = 0;
    bool isUsed = false;
};
