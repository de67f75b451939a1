/*
 * Merges the static renderers below an object into one mesh for each pairing of material and
 * lightmap use. The content build walks the children and stores the groups in bakeCollections.
 * During the game BakeMesh turns each group into a holder object with a merged mesh and disables
 * the source renderers, and SetLook later merges the same groups again for the same holders. Index
 * i in bakedMeshes belongs to index i in bakeCollections, so neither list may be reordered on its
 * own.
 */
#include "battle/rooms/CMeshBaker.h"
#include "battle/grid/CRoomGrid.h"
#include "battle/rooms/CSkipMeshbaker.h"
#include "platform/content/BuildContext.h"
#include "platform/core/Change.h"
#include "platform/core/Log.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/SkinRenderer.h"
#include "platform/render/figures/FigureModel.h"
#include "platform/render/figures/Recipes.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Transform.h"
#include "platform/text/Text.h"

DESCRIBE(CMeshBaker::CBakeCollection)
    FIELDS(renderers, lightmaps, crateTopdownUv, material)
END

DESCRIBE(CMeshBaker, CExtendedBehaviour)
    FIELDS(bakeCollections)
END

CMeshBaker::CMeshBaker() = default;
CMeshBaker::~CMeshBaker() = default;

// --- During the content build -------------------------------------------------------------------------------------

static bool IsGround(const Material& material) {
    return material.ShaderName() == "_Vandrel/EnviromentGroundLightmap" ||
           material.ShaderName() == "_Vandrel/EnviromentGroundNoLM";
}

void CMeshBaker::OnSceneSave(BuildContext& context) {
    // Cleared first, or a repeated build would list the renderers twice.
    bakeCollections.clear();
    LoopAndAddChilds(GetTransform(), context);
}

void CMeshBaker::LoopAndAddChilds(const Transform& node, BuildContext& context) {
    for (int i = 0; i < node.ChildCount(); i++) {
        SceneObject& child = node.Child(i)->GetObject();
        // A child left out here takes its whole subtree with it, because the recursion stands at
        // the end of the loop. Renderers below another baker are left to that baker, so two bakers
        // don't merge the same part.
        if (!child.IsActive() || child.Get<CSkipMeshbaker>() || child.Get<CMeshBaker>())
            continue;
        // Skinned meshes can't be merged.
        if (auto* renderer = child.Get<MeshRenderer>(); renderer && !dynamic_cast<SkinRenderer*>(renderer)) {
            if (!renderer->GetMesh()) {
                Log::Warning("Mesh na " + std::string(child.Name()) + " nema mesh", renderer);
                continue;
            }
            // AddRenderer dereferences the material, so a renderer without one must not get that
            // far.
            if (!renderer->GetMaterial()) {
                context.Error("Objekt " + std::string(child.Name()) + " nema material", renderer);
                continue;
            }
            AddRenderer(*renderer);
        }
        LoopAndAddChilds(child.GetTransform(), context);
    }
}

void CMeshBaker::AddRenderer(MeshRenderer& renderer) {
    Material* material = renderer.GetMaterial();
    bool usesLightmap = renderer.Lightmap() >= 0;
    // Two renderers with the same material, one with a lightmap and one without, make two groups.
    // A third with that material and a lightmap joins the first of them.
    for (CBakeCollection& known : bakeCollections)
        if (known.material == material && known.lightmaps == usesLightmap) {
            known.renderers.emplace_back(&renderer);
            return;
        }
    bakeCollections.push_back({{&renderer}, usesLightmap, IsGround(*material), material});
}

// --- During the game ----------------------------------------------------------------------------------------------

void CMeshBaker::BakeMesh() {
    if (!bakedMeshes.empty())
        return;
    // The parts are disabled rather than destroyed, since SetLook reads their meshes and
    // transforms again.
    HideParts();
    for (const CBakeCollection& collection : bakeCollections) {
        SceneObject& holder = SceneObject::Create(
            std::string(GetObject().Name()) + " " + ToText(static_cast<int>(bakedMeshes.size())), &GetTransform());
        std::unique_ptr<Mesh> mesh = Merge(collection, holder.GetTransform().Position());
        auto* renderer = holder.Add<MeshRenderer>();
        renderer->SetMesh(mesh.get());
        renderer->SetMaterial(collection.material.Get());
        renderer->SetLightmap(collection.lightmaps ? 0 : -1);
        renderer->SetCastsShadows(false);
        renderer->SetReceivesShadows(collection.material && collection.material->HasKeyword(ENABLE_SHADOWS));
        // The holder's renderer got a plain pointer above; moving the unique_ptr into the list
        // keeps that address valid.
        bakedMeshes.push_back({renderer, std::move(mesh)});
    }
}

void CMeshBaker::HideParts() {
    for (const CBakeCollection& collection : bakeCollections)
        for (auto& renderer : collection.renderers)
            if (renderer && renderer->GetMesh())
                renderer->SetEnabled(false);
}

void CMeshBaker::SetLook(const std::string& newLook) {
    if (!Change(look, newLook))
        return;
    // Before BakeMesh the list is empty, so the look is just stored and the first merge uses it.
    for (size_t i = 0; i < bakedMeshes.size(); i++) {
        auto& [renderer, mesh] = bakedMeshes[i];
        if (!renderer)
            continue;
        // The assignment frees the old mesh, so the renderer must get the new one directly
        // afterwards.
        mesh = Merge(bakeCollections[i], renderer->Position());
        renderer->SetMesh(mesh.get());
    }
}

// Models that come from a recipe are built anew for the look; their objects have the names of the recipes.
std::unique_ptr<Mesh> CMeshBaker::Merge(const CBakeCollection& collection, Vec3 holderPosition) const {
    const RecipeBook& book = Recipes::Book();
    const LookRecipe* shown = book.looks.Find(look);
    // Takes each part from its own space through the world into the space of the baker.
    const Mat4 toBaker = GetTransform().ToLocal();
    std::vector<MeshPiece> pieces;
    std::vector<std::shared_ptr<const FigureModel>> models; // keeps them until they are merged
    for (auto& renderer : collection.renderers) {
        const Mesh* mesh = renderer ? renderer->GetMesh() : nullptr;
        if (!mesh)
            continue;
        const std::string_view usual = renderer->GetObject().Name();
        // A replacement mesh is part of its FigureModel. When the vector grows it moves the shared
        // pointers, not the models, so the addresses already in pieces stay valid.
        if (std::string recipe(shown ? shown->RecipeFor(usual) : ""); book.figures.Has(recipe))
            mesh = &models.emplace_back(Recipes::Figure({std::move(recipe), look, {}, {}}))->mesh;
        pieces.push_back({mesh, toBaker * renderer->GetTransform().ToWorld()});
    }
    std::unique_ptr<Mesh> merged(Mesh::Merge(pieces));
    merged->weights.clear(); // no part moves
    merged->restPoses.clear();
    PostProcessMesh(*merged, collection, holderPosition);
    return merged;
}

// Removes vertex data that the material doesn't use.
void CMeshBaker::PostProcessMesh(Mesh& mesh, const CBakeCollection& collection, Vec3 holderPosition) const {
    // Without a material each keyword counts as unset, so colours and the third UV channel are
    // dropped.
    auto reads = [&](std::string_view keyword) {
        return collection.material && collection.material->HasKeyword(keyword);
    };
    if (!reads(ENABLE_VERTEX_COLORS))
        mesh.colors.clear();
    if (!reads(USE_UV_3_KEYWORD))
        mesh.coordinates[2].clear();
    if (auto* grid = collection.crateTopdownUv ? InParents<CRoomGrid>(true) : nullptr) {
        mesh.coordinates[3].clear();
        for (const Vec3& point : mesh.positions) {
            // Adds just the holder's position, so a holder that is rotated or scaled would get
            // wrong shares.
            Vec3 share = grid->GetPercentagePos(holderPosition + point);
            mesh.coordinates[3].push_back({share.x, share.y});
        }
    }
    mesh.MarkChanged();
}

void CMeshBaker::SetVisible(bool state) {
    // Before the bake there is no merged mesh to show. The source parts are then hidden even when
    // state is true.
    if (bakedMeshes.empty())
        HideParts();
    for (auto& baked : bakedMeshes)
        if (baked.renderer)
            baked.renderer->SetEnabled(state);
}
