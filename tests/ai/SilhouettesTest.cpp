/*
 * Draws the figures of enemies as black shapes and checks that no two of them overlap too much.
 * InBlack poses a model, projects its vertices with Seen and fills its triangles into a bitmap.
 * ExpectUnlike then compares each pair of bitmaps, once for all enemies at rest and once for the
 * poses of each boss.
 */
#include "data/ids/EAiId.h"
#include "platform/animation/Hash.h"
#include "platform/render/figures/Recipes.h"
#include "platform/text/Format.h"
#include "tests/TestWorld.h"
#include "tests/content/enemies/CEnemiesDemo.h"
#include <bitset>

namespace {
// Silhouette as seen by the player, forty pixels high.
constexpr int width = 120;
using Bitmap = std::bitset<width * width>;

// Looks down at 60 degrees, so a height counts half and depth about 0.87. The point (1, 2, 0)
// lands at x = 60 - 18 = 42 and y = 48 + 2 * 0.5 * 18 = 66.
Vec2 Seen(Vec3 position) {
    constexpr float scale = 18, tilt = 60 * toRadians;
    return {width / 2 - position.x * scale, // faces the player
            width * 0.4f + (position.y * std::cos(tilt) - position.z * std::sin(tilt)) * scale};
}

void Fill(Bitmap& bitmap, Vec2 a, Vec2 b, Vec2 c) {
    auto side = [](Vec2 from, Vec2 to, Vec2 at) {
        return (to.x - from.x) * (at.y - from.y) - (to.y - from.y) * (at.x - from.x);
    };
    // Both limits are cut to the bitmap, so parts of a figure outside it are dropped and never
    // written past its end.
    auto low = [](float x, float y, float z) { return std::max(0, int(std::min({x, y, z}))); };
    auto high = [](float x, float y, float z) { return std::min(width - 1, int(std::max({x, y, z}))); };
    for (int y = low(a.y, b.y, c.y); y <= high(a.y, b.y, c.y); y++)
        for (int x = low(a.x, b.x, c.x); x <= high(a.x, b.x, c.x); x++) {
            Vec2 at{static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f};
            float one = side(a, b, at), two = side(b, c, at), three = side(c, a, at);
            // A pixel is inside if its centre lies on the same side of all three edges. Both signs
            // count, so triangles facing away are filled too.
            if ((one >= 0 && two >= 0 && three >= 0) || (one <= 0 && two <= 0 && three <= 0))
                bitmap.set(static_cast<size_t>(y * width + x));
        }
}

Bitmap InBlack(const std::string& recipe, std::string_view pose = "idle") {
    auto model = Recipes::Figure({recipe, {}, {}, {}});
    const Mesh& mesh = model->mesh;
    std::vector<Mat4> bent = model->PoseMatrices(pose);
    std::vector<Vec2> points;
    // Each vertex follows its first bone only; other weights are ignored.
    for (size_t i = 0; i < mesh.positions.size(); i++)
        points.push_back(Seen(bent[static_cast<size_t>(mesh.weights[i].bones[0])].Point(mesh.positions[i])));
    Bitmap bitmap;
    for (size_t i = 0; i + 2 < mesh.indices.size(); i += 3)
        Fill(bitmap, points[mesh.indices[i]], points[mesh.indices[i + 1]], points[mesh.indices[i + 2]]);
    return bitmap;
}

void ExpectUnlike(const std::vector<std::pair<std::string, Bitmap>>& all, float alike) {
    for (size_t i = 0; i < all.size(); i++) {
        // An empty or tiny shape would differ from all others and pass unnoticed.
        EXPECT_GT(all[i].second.count(), 100u) << all[i].first;
        for (size_t j = 0; j < i; j++) {
            auto both = static_cast<float>((all[i].second & all[j].second).count());
            auto either = static_cast<float>((all[i].second | all[j].second).count());
            // Shared pixels divided by those covered by either shape: 900 of 1000 give 0.9, which
            // already fails a limit of 0.9.
            EXPECT_LT(both / either, alike) << all[i].first << " looks like " << all[j].first;
        }
    }
}
} // namespace

// In a crowd, enemies are recognised by their shape, not by their colour.
TEST(Silhouettes, EnemiesAreDistinguishable) {
    TestWorld world;
    std::vector<std::pair<std::string, Bitmap>> all;
    for (EAiId kind : CEnemiesDemo::Kinds())
        all.emplace_back(EnumName(kind), InBlack(EnumName(kind)));
    ExpectUnlike(all, 0.93f);
}

// Players recognise an attack by the boss's pose.
TEST(Silhouettes, BossWindUpsAreDistinguishable) {
    TestWorld world;
    for (EAiId boss : CEnemiesDemo::Bosses()) {
        const std::string name = EnumName(boss);
        const auto model = Recipes::Figure({name, {}, {}, {}});
        std::vector<std::pair<std::string, Bitmap>> all;
        // Bosses have different numbers of wind-ups, so poses that the model lacks are skipped.
        // The idle pose takes part too: a wind-up must also differ from standing still.
        for (const char* pose : {"idle", "windup", "windup2", "windup3", "windup4", "windup5", "windup6"})
            if (model->poses.Has(Hash(pose)))
                all.emplace_back(name + "'s " + pose, InBlack(name, pose));
        ExpectUnlike(all, 0.9f);
    }
}
