/*
 * Bakes a small room of triangles and looks at the merged meshes that come out. Renderers are
 * grouped by material and lightmap, their vertices are brought into the space of the baker, and
 * objects marked with CSkipMeshbaker stay out together with their children. OnSceneSave runs
 * before BakeMesh, and the results are found among the baker's children by their name. At the end
 * the whole room is hidden, which must spare the skipped objects.
 */
#include "battle/rooms/CMeshBaker.h"
#include "battle/rooms/CSkipMeshbaker.h"
#include "platform/content/builder/ContentBuilder.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/Transform.h"
#include "tests/TestWorld.h"

TEST(MeshBaker, MergesStaticMeshesPerMaterial) {
    TestWorld world;
    auto& baker = world.Spawn<CMeshBaker>();
    // The baker stands away from the origin so that world and local positions can't be confused:
    // the vertex checked below would be at x = 66 in the world.
    baker.GetTransform().SetPosition({60, 0, 0});
    Material colored, plain;
    colored.SetKeyword(CMeshBaker::ENABLE_VERTEX_COLORS, true);
    Mesh mesh;
    mesh.positions = {{0, 0, 0}, {0, 0, 1}, {1, 0, 0}};
    mesh.outline = {{0, 0, 1}, {0, 0, 1}, {0, 0, 1}};
    mesh.colors = {Color::white, Color::white, Color::white};
    mesh.indices = {0, 1, 2};
    auto add = [&](Transform& parent, Material& material, int lightmap = -1) -> MeshRenderer& {
        auto& renderer = world.Spawn<MeshRenderer>({{"lightmap", lightmap}}, &parent);
        renderer.SetMesh(&mesh);
        renderer.SetMaterial(&material);
        return renderer;
    };
    Transform& root = baker.GetTransform();
    MeshRenderer& first = add(root, colored);
    first.GetTransform().SetLocalPosition({5, 0, 0});
    first.GetTransform().SetLocalEuler({0, 90, 0});
    // A child of the rotated renderer, so the transforms of both have to be applied.
    add(first.GetTransform(), colored);
    add(root, colored, 0);
    add(root, plain);
    MeshRenderer& flame = add(root, colored);
    flame.GetObject().Add<CSkipMeshbaker>();
    MeshRenderer& spark = add(flame.GetTransform(), colored);

    ContentBuilder report({});
    baker.OnSceneSave(report);
    baker.BakeMesh();
    std::vector<MeshRenderer*> merged;
    for (int i = 0; i < root.ChildCount(); i++)
        if (root.Child(i)->Name().starts_with("CMeshBaker "))
            merged.push_back(root.Child(i)->Get<MeshRenderer>());
    ASSERT_EQ(merged.size(), 3u); // coloured, coloured with a lightmap, plain
    const Mesh& pair = *merged[0]->GetMesh();
    ASSERT_EQ(pair.positions.size(), 6u);
    // The quarter turn takes (0, 0, 1) to (1, 0, 0), and the offset of 5 makes it 6. The outline
    // is a direction: it turns but isn't moved.
    EXPECT_LT(Distance(pair.positions[1], {6, 0, 0}), 1e-4f); // rotated with its parent, relative to the room
    EXPECT_LT(Distance(pair.outline[1], {1, 0, 0}), 1e-4f);
    EXPECT_FALSE(pair.colors.empty());
    // The plain material lacks the keyword for vertex colours, so they are dropped although the
    // source mesh has them.
    EXPECT_TRUE(merged[2]->GetMesh()->colors.empty());

    baker.SetVisible(false);
    EXPECT_FALSE(merged[0]->IsEnabled());
    EXPECT_FALSE(first.IsEnabled());
    EXPECT_TRUE(flame.IsEnabled() && spark.IsEnabled());
}
