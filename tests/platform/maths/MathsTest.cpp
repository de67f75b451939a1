#include "platform/maths/Maths.h"
#include "platform/maths/Random.h"
#include <gtest/gtest.h>

struct SPlaced {
    DESCRIBED(SPlaced)
    Vec3 place;
    Color tint;
    Curve speed;
    LayerMask layers;
    Mat4 matrix;
};
DESCRIBE(SPlaced)
    FIELDS(place, tint, speed, layers, matrix)
END

TEST(Maths, StructsAreDescribedFields) {
    const Type &type = TypeOf<SPlaced>();
    EXPECT_EQ(type.FindField("place")->type->count, 3u);
    EXPECT_EQ(type.FindField("tint")->type->kind, ValueKind::Color);
    EXPECT_EQ(type.FindField("speed")->type->kind, ValueKind::Curve);
    EXPECT_EQ(type.FindField("layers")->type->kind, ValueKind::Mask);
    EXPECT_EQ(type.FindField("matrix")->type->count, 16u);
}
