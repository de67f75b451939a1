#pragma once
#include "engine/CExtendedBehaviour.h"

class Material;
class Mesh;
class MeshRenderer;

// Merges what stands still in a room into a few large meshes: one for each material, so that it draws in few calls.
class CMeshBaker : public CExtendedBehaviour {
    DESCRIBED(CMeshBaker)

public:
    CMeshBaker();
    ~CMeshBaker() override;

    static constexpr std::string_view USE_UV_3_KEYWORD = "_ENABLE_UV_3";
    static constexpr std::string_view ENABLE_SHADOWS = "_ENABLE_SHADOWS";
    static constexpr std::string_view ENABLE_VERTEX_COLORS = "_ENABLE_VERTEX_COLORS";

    // What becomes one mesh.
    struct CBakeCollection {
        DESCRIBED(CBakeCollection)
        std::vector<Ref<MeshRenderer>> renderers;
        bool lightmaps = false;
        bool crateTopdownUv = false; // ground, which wants to know its place in the room
        Ref<Material> material;
    };

    void OnSceneSave(BuildReport& report); // groups what stands below it
    void OnBuild(BuildReport& report) { OnSceneSave(report); }
    void BakeMesh(); // once, when the scene starts
    void SetVisible(bool state);

protected:
    virtual Mesh* PostProcessMesh(Mesh* mesh, const CBakeCollection& collection, Vec3 holderPosition) const;

private:
    void LoopAndAddChilds(const Transform& node, BuildReport& report);
    void AddRenderer(MeshRenderer& renderer);

    std::vector<CBakeCollection> bakeCollections; // made by the content build
    std::vector<Ref<MeshRenderer>> bakedMeshes;
    std::vector<std::unique_ptr<Mesh>> merged; // what they show
};
