/*
 * Builds solids and whole figures from JSON recipes and checks their geometry, inheritance,
 * colours and poses. A Book parses a recipe text and adds the few colours that the recipes refer
 * to. Build turns one of its figures into a model and also checks the number of reported errors,
 * so a recipe that should work can't fail quietly. Markers have no geometry, so PositionOf
 * computes where one ends up in a given pose.
 */
#include "platform/render/figures/FigureModel.h"
#include "platform/render/figures/Solid.h"
#include "platform/storage/Json.h"
#include "tests/ExpectNear.h"
#include <gtest/gtest.h>

namespace {
struct Book : RecipeBook {
    explicit Book(std::string_view text);
};

Book::Book(std::string_view text) {
    std::string why;
    // The record type describes RecipeBook, so the pointer has to be converted to that base. The
    // colours are set afterwards and are not overwritten by the text.
    EXPECT_TRUE(Json::FillRecord(TypeOf<RecipeBook>(), static_cast<RecipeBook*>(this), text, &why)) << why;
    colors.Set("night", "#15161C");
    colors.Set("wood", "#806040");
    lights.Set("ember", "#FF5A36");
}

std::unique_ptr<FigureModel> Build(const RecipeBook& book, const std::string& name, size_t errorCount = 0) {
    std::vector<std::string> errors;
    auto model = BuildFigure(book, {name, "", {}, {}}, &errors);
    EXPECT_EQ(errors.size(), errorCount) << (errors.empty() ? "" : errors[0]);
    return model;
}

Vec3 PositionOf(const FigureModel& model, std::string_view marker, std::string_view pose = "idle") {
    const FigureMarker* found = model.FindMarker(marker);
    if (!found) {
        ADD_FAILURE() << "unknown marker " << marker;
        return {};
    }
    auto joint = static_cast<size_t>(found->joint);
    // Read from the right: the marker's origin goes through its matrix to the joint, the inverse
    // of the joint's rest matrix, and finally the matrix of the pose.
    return (model.PoseMatrices(pose)[joint] * Inverse(model.mesh.restPoses[joint]) * found->toJoint).Point({});
}
} // namespace

// The surfaces are closed, face outwards, and have the authored size.
TEST(Figure, ShapesAreClosedAndHaveTheirSize) {
    OrderedMap<std::string, std::vector<Vec2>> outlines;
    outlines.Add("arrow", {{-0.5f, 0}, {0, 0.4f}, {0.5f, 0}, {0, 1}}); // concave
    struct Case {
        const char* part;
        Vec3 low, high;
    };
    // A negative height grows downwards from 0. The pill's round ends reach half its width beyond
    // both ends of its length, so -2 with a width of 1 covers -2.5 to 0.5. Ball and ring are
    // centred.
    const Case cases[] = {
        {R"({"shape":"box","size":[2,3,4]})", {-1, 0, -2}, {1, 3, 2}},
        {R"({"shape":"box","size":[2,-3,4],"cut":0.3,"end":0.5})", {-1, -3, -2}, {1, 0, 2}},
        {R"({"shape":"drum","size":[2,1,2]})", {-1, 0, -1}, {1, 1, 1}},
        {R"({"shape":"drum","size":[2,1,2],"end":0,"sides":4})", {-1, 0, -1}, {1, 1, 1}},
        {R"({"shape":"ball","size":[2,4,2]})", {-1, -2, -1}, {1, 2, 1}},
        {R"({"shape":"dome","size":[2,1,2]})", {-1, 0, -1}, {1, 1, 1}},
        {R"({"shape":"pill","size":[1,-2,1],"sides":4})", {-0.5f, -2.5f, -0.5f}, {0.5f, 0.5f, 0.5f}},
        {R"({"shape":"ring","size":[4,1,4],"sides":8})", {-2, -0.5f, -2}, {2, 0.5f, 2}},
        {R"({"shape":"plate","outline":"arrow","size":[2,3,0.2]})", {-1, 0, -0.1f}, {1, 3, 0.1f}},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.part);
        auto solid = MakeSolid(*Json::Read<RecipePart>(one.part), outlines);
        ASSERT_TRUE(solid);
        Vec3 low = solid->points[0], high = low, sum;
        float volume = 0;
        for (const Vec3& p : solid->points)
            for (int axis = 0; axis < 3; axis++) {
                low[axis] = std::min(low[axis], p[axis]);
                high[axis] = std::max(high[axis], p[axis]);
            }
        for (const Solid::Face& face : solid->faces)
            for (auto [a, b, c] : face.parts) {
                auto at = [&](int i) { return solid->points[static_cast<size_t>(i)]; };
                Vec3 area = Cross(at(b) - at(a), at(c) - at(a));
                // The cross products of a closed surface, which point along the normals, add up to
                // zero. A missing or flipped triangle would leave a rest.
                sum += area;
                // This is the signed volume of the tetrahedron between the triangle and the
                // origin. The sum is positive if the faces point outwards, and would turn negative
                // if a negative size flipped them.
                volume += Dot(area, at(a)) / 6;
            }
        ExpectNear(low, one.low);
        ExpectNear(high, one.high);
        ExpectNear(sum, {});
        EXPECT_GT(volume, 0);
    }
}

// The outline has the same distance from all faces, also at corners.
TEST(Figure, OutlineIsEquallyWide) {
    auto model = Build(
        Book(R"({"figures":{"Box":{"scale":2,"parts":[{"shape":"box","size":[1,2,3],"color":"wood"}]}}})"), "Box");
    // At a corner the outline vector must therefore be longer than the normal: (1, 1, 1) has a
    // product of 1 with each of the three face normals, while a vector of length 1 would fall
    // short.
    for (size_t i = 0; i < model->mesh.positions.size(); i++)
        EXPECT_NEAR(Dot(model->mesh.outline[i], model->mesh.normals[i]), 1, 1e-3f);
    // The height of 2 is doubled by the figure's scale, and the box stands on 0.
    EXPECT_NEAR(model->mesh.bounds.high.y, 4, 1e-4f);
}

TEST(Figure, DerivesFromAnother) {
    Book book(R"({
        "pieces": {"gun": [{"name":"Muzzle", "at":[0,0,1]}, {"shape":"box", "color":"steel"}]},
        "figures": {
            "Man": {"base":true, "colors":{"steel":"wood"}, "parts":[
                {"name":"Body", "shape":"box", "color":"wood"},
                {"name":"Arm", "on":"Body", "pair":true, "at":[1,2,0], "turn":[0,0,10]},
                {"name":"Hat", "on":"Body", "shape":"box", "color":"wood"}, {"on":"Hat", "shape":"drum", "color":"wood"}]},
            "Gunner": {"from":"Man", "without":["Hat"], "colors":{"steel":"ember"}, "parts":[
                {"name":"Arm", "at":[2,2,0]}, {"name":"Gun", "on":"Arm", "pair":true, "use":"gun", "at":[0.5,0,0]}]},
            "Hat": {"from":"Man", "shows":["Hat", "Hat/*"]}, "Bald": {"from":"Man", "shows":["Body/*", "-Hat/*"]},
            "Lost": {"from":"Gunner", "parts":[{"on":"Hat", "shape":"box", "color":"wood"}, {"shape":"cone"}, {"use":"bow"}]}}})");
    auto man = Build(book, "Man"), gunner = Build(book, "Gunner");
    // A box has 4 corners on each of 6 faces, so 24. The drum adds 48, and the arms have no shape.
    EXPECT_EQ(man->mesh.positions.size(), 24u + 24 + 48);
    EXPECT_EQ(gunner->mesh.positions.size(), 24u * 3); // the hat is missing, with everything attached to it
    // Alpha tells lights from plain colours: "ember" is a light and gives 1, "wood" gives 0. The
    // piece says "steel", which each figure translates with its own table.
    EXPECT_EQ(gunner->mesh.colors.back().a, 1);        // the guns have this figure's colours
    EXPECT_EQ(man->mesh.colors.back().a, 0);
    ExpectNear(PositionOf(*gunner, "ArmR"), {2, 2, 0}); // changed on both sides
    ExpectNear(PositionOf(*gunner, "ArmL"), {-2, 2, 0});
    Vec3 right = PositionOf(*gunner, "GunR/Muzzle"), left = PositionOf(*gunner, "GunL/Muzzle");
    ExpectNear(left, {-right.x, right.y, right.z});
    EXPECT_EQ(Build(book, "Hat")->mesh.positions.size(), 24u + 48); // only the hat, at its original position
    EXPECT_EQ(Build(book, "Hat")->mesh.bounds.high.y, man->mesh.bounds.high.y);
    // The patterns leave a single box, as the drum is excluded together with what is on the hat.
    EXPECT_EQ(Build(book, "Bald")->mesh.positions.size(), 24u);
    // One error each for the missing hat, the unknown shape and the unknown piece. The build goes
    // on after an error, so all three are reported.
    Build(book, "Lost", 3);
    std::vector<std::string> errors;
    BuildFigure(book, {"Gunner", "", {}, {"Hat"}}, &errors); // has no hat to leave out
    EXPECT_EQ(errors.size(), 1u);
}

TEST(Figure, MayDarkenAColourUnderItsOwnName) {
    const Book book(R"({"figures":{
        "Plain": {"parts":[{"shape":"box", "color":"wood-"}]},
        "Renamed": {"colors":{"wood":"wood-"}, "parts":[{"shape":"box", "color":"wood"}]}}})");
    // "wood" leads to "wood-", whose base name is "wood" again. The table must be applied just
    // once, or the colour would be darkened repeatedly.
    EXPECT_FLOAT_EQ(Build(book, "Renamed")->mesh.colors.back().r, Build(book, "Plain")->mesh.colors.back().r);
}

TEST(Figure, PosesDifferFromIdle) {
    Book book(R"({
        "poses": {"fall": {"All":[90,0,0]}},
        "figures": {"Man": {"scale":2, "lift":1, "parts":[
                {"name":"Body", "at":[0,1,0]}, {"name":"Arm", "on":"Body", "pair":true, "at":[1,0,0]},
                {"name":"Hand", "on":"Arm", "pair":true, "at":[0,-1,0]}],
            "poses": {"idle":{"ArmR":[90,0,0]}, "wave":{"Arm":[0,0,90]}, "lean":{"Body":[0,0,0,0,1,0,1,2,1]}}}}})");
    auto model = Build(book, "Man");
    EXPECT_EQ(model->joints.size(), 4u); // the hands have no joints of their own
    // The turn brings the hand from below the arm to z = -1, at (1, 1, -1). The scale makes that
    // (2, 2, -2), and the lift of 1 is added unscaled.
    ExpectNear(PositionOf(*model, "HandR"), {2, 3, -2});
    ExpectNear(PositionOf(*model, "HandL"), {-2, 1, 0});
    // The idle turn of the right arm is replaced in this pose, not combined with it. Otherwise the
    // hands would not mirror each other.
    ExpectNear(PositionOf(*model, "HandR", "wave"), {4, 3, 0}); // both arms, mirrored
    ExpectNear(PositionOf(*model, "HandL", "wave"), {-4, 3, 0});
    // The nine numbers are a turn, a move and a stretch. The body rises from 1 to 2, the hand
    // hangs 2 below instead of 1, and both cancel out.
    ExpectNear(PositionOf(*model, "HandL", "lean"), {-2, 1, 0}); // moved up, and stretched downwards
    // Before the lift this hand lies on the x axis, so a turn around x leaves it in place. The
    // result also shows that the lift itself isn't turned.
    ExpectNear(PositionOf(*model, "HandL", "fall"), {-2, 1, 0}); // a pose shared by all figures
}
