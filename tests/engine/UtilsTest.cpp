/*
 * Exercises small engine helpers: the growable array, the sorted ray hits, child lookup, number
 * ranges, saved preferences and the debug log. Most tests call a helper directly and compare its
 * results with values worked out by hand. Tests that need scene objects, preferences or expected
 * log lines first create a TestWorld. The range test scripts the random source, so that both ends
 * of a range are sure to be drawn.
 */
#include "engine/CDebugger.h"
#include "engine/CPlayerPrefsX.h"
#include "engine/CStructNonAllocArray.h"
#include "engine/CUtils.h"
#include "engine/scene/RangedFloat.h"
#include "engine/scene/RangedInt.h"
#include "platform/maths/Random.h"
#include "platform/physics/Physics.h"
#include "platform/scene/Transform.h"
#include "platform/storage/Preferences.h"
#include "tests/TestWorld.h"
#include <limits>

TEST(NonAllocArray, DropsOrGrowsWhenFull) {
    CStructNonAllocArray<int> array(2);
    EXPECT_TRUE(array.Add(1) && array.Add(2));
    EXPECT_FALSE(array.Add(3, false));
    EXPECT_EQ(array.Count, 2);
    // A full array grows here from 2 to 4 places and keeps its order.
    EXPECT_TRUE(array.Add(3));
    EXPECT_EQ(array.MaxLenght(), 4);
    EXPECT_EQ(std::vector<int>(array.begin(), array.end()), (std::vector{1, 2, 3}));
    array.ClearAndNullFull();
    // ClearAndNullFull zeroes the elements but keeps Count at 3, while Clear makes the next Add
    // write to index 0 again.
    EXPECT_EQ(array.Count, 3);
    EXPECT_EQ(array[0], 0);
    array.Clear();
    array.Add(9);
    EXPECT_EQ(array[0], 9);
    // Doubling a capacity of 0 would leave it at 0, so growth from an empty array is checked
    // separately.
    CStructNonAllocArray<int> none(0);
    EXPECT_TRUE(none.Add(5));
    EXPECT_EQ(none[0], 5);
}

TEST(SortedHits, AreReturnedOnceFromNearestToFarthest) {
    std::vector<RayHit> hits(100);
    for (int i = 0; i < 100; i++)
        hits[size_t(i)].point = {float((i * 37) % 64 / 2), 0, 0}; // pairs with equal distances
    hits[80].point = {};
    CUtils::CSortedHitsEnmuerator walk;
    // The second round shows that Init resets an enumerator that has already run to its end.
    for (int round = 0; round < 2; round++) {
        walk.Init(hits.data(), 100, {});
        const RayHit* last = nullptr;
        int count = 0;
        while (walk.MoveNext()) {
            if (last) {
                EXPECT_GE(walk.Current->point.x, last->point.x);
                // Equal distances must come in address order. Distance and address together thus
                // rise strictly, so no hit can appear twice.
                EXPECT_TRUE(walk.Current->point.x > last->point.x || walk.Current > last);
            }
            last = walk.Current;
            count++;
        }
        EXPECT_EQ(count, 64);
        EXPECT_EQ(walk.Current, nullptr);
    }
}

TEST(FindChild, PrefersADirectChildThenTheLastSubtree) {
    TestWorld world;
    SceneObject& root = SceneObject::Create("Root");
    auto add = [](SceneObject& parent, const char* name) -> SceneObject& {
        return SceneObject::Create(name, &parent.GetTransform());
    };
    SceneObject &first = add(root, "First"), &last = add(root, "Last");
    add(first, "Eye");
    SceneObject& deep = add(last, "Eye");
    // Two grandchildren match, and the one below the later sibling wins.
    EXPECT_EQ(CUtils::FindChild(&root.GetTransform(), "Eye"), &deep);
    SceneObject& direct = add(root, "Eye");
    EXPECT_EQ(CUtils::FindChild<Transform>(&root.GetTransform(), "Eye"), &direct.GetTransform());
    EXPECT_EQ(CUtils::FindChild<Transform>(&root.GetTransform(), "Ear"), nullptr);
    EXPECT_FLOAT_EQ(CUtils::HorizontalDistance({0, 5, 0}, {3, -7, 4}), 5);
}

TEST(Ranges, IntegersExcludeTheMaximum) {
    std::array ends{0.0f, 1.0f, 1.0f, 1.0f};
    Random::Script(ends);
    RangedInt range{2, 5};
    EXPECT_EQ(range.Value(), 2);
    // A scripted 1 gives 4 and not 5, although Contains accepts 5. RangedFloat does reach its
    // maximum.
    EXPECT_EQ(range.Value(), 4);
    EXPECT_TRUE(range.Contains(5));
    EXPECT_EQ((RangedInt{3, 3}.Value()), 3);
    EXPECT_EQ((RangedFloat{1, 2}.Value()), 2);
}

TEST(PlayerPrefs, StoreBoolsAndLongsAsInts) {
    TestWorld world;
    constexpr int64_t long1 = std::numeric_limits<int64_t>::min() + 5;
    for (int64_t value : {int64_t(-2), int64_t(0), int64_t(1) << 40, long1}) {
        // The value is split into two 32-bit halves: -2 is stored as low -2 and high -1, and 1 <<
        // 40 as low 0 and high 256.
        CPlayerPrefsX::SetLong("gold", value);
        EXPECT_EQ(CPlayerPrefsX::GetLong("gold", 9), value);
        EXPECT_EQ(CPlayerPrefsX::GetLong("silver", value), value);
    }
    CPlayerPrefsX::SetLong("gold", -2);
    EXPECT_EQ(Preferences::GetInt("gold_lowBits"), -2);
    EXPECT_EQ(Preferences::GetInt("gold_highBits"), -1);
    EXPECT_TRUE(CPlayerPrefsX::GetBool("seen", true));
    EXPECT_TRUE(CPlayerPrefsX::SetBool("seen", true));
    EXPECT_EQ(CPlayerPrefsX::GetInt("seen"), 1);
    // A stored 2 reads as false; the default of true applies just to a missing key.
    CPlayerPrefsX::SetInt("seen", 2);
    EXPECT_FALSE(CPlayerPrefsX::GetBool("seen", true));
}

TEST(Debugger, PrefixesLinesWithTheirType) {
    TestWorld world;
    world.Expect("Error | Fatal | an enemy left its room");
    CDebugger::Fatal::LogError("an enemy left its room");
}
