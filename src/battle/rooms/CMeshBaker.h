#pragma once
#include "engine/CExtendedBehaviour.h"

class Material;
class Mesh;
class MeshRenderer;

// Merges the static meshes of a room, one for each material, to save draw calls.
class CMeshBaker : public CExtendedBehaviour {
    DESCRIBED(CMeshBaker)

public:
    CMeshBaker();
    ~CMeshBaker() override;

    static constexpr std::string_view USE_UV_3_KEYWORD = "_ENABLE_UV_3";
    static constexpr std::string_view ENABLE_SHADOWS = "_ENABLE_SHADOWS";
    static constexpr std::string_view ENABLE_VERTEX_COLORS = "_ENABLE_VERTEX_COLORS";

    // Renderers that become one mesh.
    struct CBakeCollection {
        DESCRIBED(CBakeCollection)
        std::vector<Ref<MeshRenderer>> renderers;
        bool lightmaps = false;
        bool crateTopdownUv = false; // for the ground: adds positions in the room as UVs
        Ref<Material> material;
    };

    void OnSceneSave(BuildContext& context); // groups the renderers below it
    void OnBuild(BuildContext& context) { OnSceneSave(context); }
    void BakeMesh(); // once, before it is shown
    // Merges again in the colours of another look, which also replaces some models. No look: as authored.
    void SetLook(const std::string& newLook);
    void SetVisible(bool state);

protected:
    virtual void PostProcessMesh(Mesh& mesh, const CBakeCollection& collection, Vec3 holderPosition) const;

private:
    void LoopAndAddChilds(const Transform& node, BuildContext& context);
    void AddRenderer(MeshRenderer& renderer);
    void HideParts();
    std::unique_ptr<Mesh> Merge(const CBakeCollection& collection, Vec3 holderPosition) const;

    std::vector<CBakeCollection> bakeCollections; // made by the content build

    struct SBakedMesh {
        Ref<MeshRenderer> renderer;
        std::unique_ptr<Mesh> mesh;
    };
    std::vector<SBakedMesh> bakedMeshes; // one for each collection
    std::string look;
};
