/*
 * Draws a posed figure with its surroundings into a texture that fits it closely. PlaceFigures
 * builds the models and their matrices, with the main figure first. DrawFigurePicture measures
 * them as seen by the tilted camera, derives the picture's size and a parallel projection from
 * that, and renders at a multiple of the final size. Shrink then averages the pixels that were
 * read back. The models stay alive in one list until drawing is done.
 */
#include "platform/render/figures/FigurePicture.h"
#include "platform/render/DrawList.h"
#include "platform/render/Render.h"
#include "platform/render/RenderTexture.h"
#include "platform/render/figures/FigureModel.h"
#include "platform/render/figures/MapIsland.h"
#include "platform/render/gl/WorldPainter.h"

namespace {

// rendered at double size with 4 samples per pixel
constexpr int supersampling = 2, samples = 4;

// Starts inside out, so that the first point sets every limit.
struct Extent {
    Vec2 low{1e9f, 1e9f}, high{-1e9f, -1e9f};
    float near = 1e9f, far = -1e9f;
};

// Measures the posed vertices, not the rest pose, so a raised arm is not cut off. The first bone
// is enough, because FigureBuilder gives each vertex only one. The outline is not included; the
// caller adds a margin for it.
void Extend(Extent& extent, const FigureModel& model, std::span<const Mat4> bones) {
    for (size_t i = 0; i < model.mesh.positions.size(); i++) {
        Vec3 at = bones[static_cast<size_t>(model.mesh.weights[i].bones[0])].Point(model.mesh.positions[i]);
        extent.low = {std::min(extent.low.x, at.x), std::min(extent.low.y, at.y)};
        extent.high = {std::max(extent.high.x, at.x), std::max(extent.high.y, at.y)};
        extent.near = std::min(extent.near, at.z);
        extent.far = std::max(extent.far, at.z);
    }
}

struct PlacedFigure {
    std::unique_ptr<FigureModel> model;
    std::vector<Mat4> bones;
};

// The figure, and everything around and below it.
std::vector<PlacedFigure> PlaceFigures(const RecipeBook& book, const PictureRecipe& recipe) {
    std::vector<PlacedFigure> all;
    auto put = [&](const FigureRequest& request, Vec3 at, float turn, float size) {
        auto model = BuildFigure(book, request);
        // Everything in the picture gets the same pose; a model that does not know it stays in its
        // rest pose.
        std::vector<Mat4> bones = model->PoseMatrices(recipe.pose);
        const Mat4 toWorld = Mat4::Of(at, Euler(0, turn, 0), {size, size, size});
        // Placed after posing: the size, turn and position apply to the figure as a whole.
        for (Mat4& bone : bones)
            bone = toWorld * bone;
        all.push_back({std::move(model), std::move(bones)});
    };
    put({recipe.figure, recipe.look, recipe.colors, recipe.without}, {}, recipe.turn, 1);
    for (const PlacedThing& one : recipe.things)
        put({one.thing, recipe.look, {}, {}}, {one.at.x, 0, one.at.y}, one.turn, one.size);
    // The island is lowered by its own scaled height, so its floor is at y = 0, where the figures
    // stand.
    if (recipe.isle > 0)
        put({"Isle", recipe.look, {}, {}}, {0, -MapIsland::floorHeight * recipe.isle, 0}, 14, recipe.isle);
    return all;
}

// Averages 2 x 2 premultiplied pixels, and returns normal colours.
std::unique_ptr<Texture> Shrink(std::span<const uint8_t> from, int width, int height) {
    std::vector<uint8_t> to(static_cast<size_t>(width * height) * 4);
    for (int y = 0; y < height; y++)
        for (int x = 0; x < width; x++) {
            // Sums of up to 4 * 255 per channel, so bytes would overflow.
            std::array<int, 4> sum{};
            for (int dy = 0; dy < supersampling; dy++)
                for (int dx = 0; dx < supersampling; dx++)
                    for (size_t c = 0; c < 4; c++)
                        sum[c] +=
                            from[static_cast<size_t>(
                                     ((y * supersampling + dy) * width * supersampling + x * supersampling + dx) * 4) +
                                 c];
            uint8_t* pixel = &to[static_cast<size_t>((y * width + x) * 4)];
            for (size_t c = 0; c < 3; c++)
                pixel[c] = static_cast<uint8_t>(sum[3] ? std::min(255, (sum[c] * 255 + sum[3] / 2) / sum[3]) : 0);
            pixel[3] = static_cast<uint8_t>((sum[3] + 2) / 4);
        }
    return std::unique_ptr<Texture>(Texture::FromPixels(width, height, to));
}

} // namespace

std::unique_ptr<Texture> DrawFigurePicture(const RecipeBook& book, const PictureRecipe& recipe) {
    // Nothing can be drawn without a graphics context, so the models are not even built.
    if (!Gl::IsReady())
        return nullptr;
    const std::vector<PlacedFigure> all = PlaceFigures(book, recipe);
    const FigureModel* model = all.front().model.get();
    if (model->mesh.positions.empty())
        return nullptr;
    // People are seen from the front, props from above. Small figures are enlarged to the usual size.
    bool isPerson = Contains(model->joints, "Hips", &FigureJoint::name);
    float tilt = recipe.tilt.value_or(isPerson ? 10.0f : 26.0f);
    // Turning the world by the negative tilt stands in for a tilted camera. The extent is measured
    // after this turn, so width, height and depth are those of the picture.
    Mat4 look = Mat4::Of({}, Euler(-tilt, 0, 0));
    Extent extent;
    for (const PlacedFigure& one : all) {
        std::vector<Mat4> seen;
        for (const Mat4& bone : one.bones)
            seen.push_back(look * bone);
        Extend(extent, *one.model, seen);
    }
    float largest = std::max(extent.high.x - extent.low.x, extent.high.y - extent.low.y);
    // Pixels per unit of length. If the recipe gives none, the larger side gets 240 pixels before
    // the margin: a figure 2 units high gets 120 per unit. The lower limit of 0.1 caps this at
    // 2400 for tiny things.
    float pixels = recipe.pixels > 0 ? recipe.pixels : 240 / std::max(largest, 0.1f);
    float line = pixels >= 170 ? 0.036f : 0.055f;
    // Offsets in the mesh are at most 2.22 long, so 2.5 line widths leave room for them, plus one
    // pixel for the edge. At 120 pixels per unit this is 0.1375 + 0.0083 on each side, and a
    // height of 2 units becomes about 275 pixels.
    float margin = line * 2.5f + 1 / pixels;
    Vec2 size = extent.high - extent.low + Vec2{2 * margin, 2 * margin};
    int width = static_cast<int>(std::ceil(size.x * pixels)), height = static_cast<int>(std::ceil(size.y * pixels));
    Vec2 middle = (extent.low + extent.high) * 0.5f;

    Mat4 projection;
    // Divides by the rounded size, not the exact one, so that a unit is exactly `pixels` wide in
    // both directions and rounding up only adds a little border.
    projection.m[0] = 2 * pixels / static_cast<float>(width);
    projection.m[5] = 2 * pixels / static_cast<float>(height);
    // Maps the depth from near - 1 to far + 1 onto -1 to 1. With near = -1 and far = 1 the factor
    // is 0.5 and the offset 0, so -2 becomes -1 and 2 becomes 1. The extra unit on both sides also
    // keeps a flat figure from dividing by zero.
    projection.m[10] = 2 / (extent.far - extent.near + 2);
    projection.m[12] = -middle.x * projection.m[0];
    projection.m[13] = -middle.y * projection.m[5];
    projection.m[14] = -1 - (extent.near - 1) * projection.m[10];
    CameraView view{{0, 0, -100}, {1, 0, 0}, {0, 1, 0}, {0, 0, 1}, projection * look, LayerMask::All(), {}, false};

    // Made for the first picture and used again by later ones. They are never destroyed, so no
    // destructor runs at exit, when the graphics context may be gone. As they are shared, only one
    // picture can be drawn at a time.
    static auto& list = *new DrawList;
    static auto& painter = *new WorldPainter;
    list.Begin(view);
    VolumeLook plain;
    plain.isFigure = true;
    plain.isRaised = false;
    for (const PlacedFigure& one : all)
        std::ranges::copy(one.bones, list.AddVolume(one.model->mesh, one.bones.size(), plain).begin());

    WorldPainter::Scene scene;
    scene.background = Color::clear;
    scene.lineWidth = line;
    scene.isPicture = true;
    painter.Prepare(list, scene);
    RenderTexture* target = RenderTexture::Take(width * supersampling, height * supersampling, 24, samples);
    Render::SetTarget(target, Color::clear);
    painter.Draw(list, scene);
    // The pixels are copied out before the target is released, so Shrink no longer depends on it.
    std::vector<uint8_t> drawn = target->Read();
    Render::EndTarget();
    target->Release();
    return Shrink(drawn, width, height);
}
