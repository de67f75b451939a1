/*
 * Checks the life of pooled copies: creation by Init, reuse through Get and Return, trimming by
 * Reset, and adaptation when Init is called again. CArrow writes each pool event to a string, so a
 * test can compare the events and their order. The fixture keeps the templates alive while the
 * pools copy them, and points the arrows at its own controller. Where a copy may be destroyed, the
 * tests mostly hold a Ref, which turns false, instead of a pointer.
 */
#include "bench/Allocations.h"
#include "engine/pools/CPoolControllerBase.h"
#include "engine/pools/CReturnToPoolAfterTime.h"
#include "platform/render/Figure.h"
#include "platform/scene/Transform.h"
#include "tests/TestWorld.h"

// Set by the fixture for each test, because an arrow can't be told its controller when it is
// copied; it is valid only while that test runs.
static CPoolControllerBase* quiver;

// An arrow that records the events of its pool.
class CArrow final : public CPoolIdBase, public IPoolable {
    DESCRIBED(CArrow)
public:
    int id = 7;
    std::string heard;
    int GetId() const override { return id; }
    CPoolControllerBase* GetPoolController() const override { return quiver; }
    void OnPoolInit() override { heard += "init "; }
    // The words "late" and "early" reveal a wrong order: an arrow must still be active when it
    // hears of its return, and already active when it hears that it was taken.
    void OnReturnToPool() override { heard += GetObject().IsActive() ? "return " : "late "; }
    void OnGetFromPool() override { heard += GetObject().IsActive() ? "get " : "early "; }
    // The size is read from the template by Init, so calling this between two Inits resizes the
    // pool, for example from 3 to 4.
    void Ask(int size) {
        poolSize = size;
        canReinit = true;
    }
};

DESCRIBE(CArrow, CPoolIdBase)
    FIELDS(id)
END

class PoolTest : public testing::Test {
protected:
    PoolTest() { quiver = &pools; }
    CArrow& Template(int id = 7, int size = 1) {
        // The templates are owned here; pools get only pointers to their arrows.
        templates.push_back(SceneObject::CreateTemplate("Arrow"));
        auto* arrow = templates.back()->Add<CArrow>();
        arrow->id = id;
        arrow->Ask(size);
        return *arrow;
    }
    TestWorld world;
    std::vector<std::unique_ptr<SceneObject>> templates;
    // Members are destroyed in reverse order, so the pools end before the templates and the world.
    CPoolControllerBase pools;
};

TEST_F(PoolTest, ReusesTheCopyThatWasReturnedFirst) {
    pools.Init({&Template(7, 2)});
    // The pool holds 2 copies, so the third Get has to make another one.
    auto *a = pools.Get<CArrow>(7), *b = pools.Get<CArrow>(7), *c = pools.Get<CArrow>(7);
    EXPECT_EQ(a->heard, "init get ");
    EXPECT_TRUE(a->GetObject().IsActiveInTree());
    for (CArrow* arrow : {b, c, a, b}) // b is returned twice: the second time has no effect
        pools.Return(arrow);
    EXPECT_EQ(b->heard, "init get return ");
    EXPECT_FALSE(b->GetObject().IsActive());
    // The order of return was b, c, a, and the copies come out in the same order.
    EXPECT_EQ(pools.Get(7), &b->GetObject());
    EXPECT_EQ(pools.Get<CArrow>(7), c);
    EXPECT_EQ(pools.Get<CArrow>(7), a);
}

TEST_F(PoolTest, ResetDestroysExcessCopies) {
    pools.Init({&Template(7, 2)});
    constexpr int wild = 500, reasonable = 100;
    for (int i = 0; i < wild; i++)
        pools.Get(7);
    pools.Reset();
    // Lets a frame pass, so that destroyed copies are no longer counted as children.
    world.Step();
    // The holder's first child is the parent of the copies of the only id.
    const int left = pools.Holder().Child(0)->ChildCount();
    EXPECT_GE(left, 2);
    EXPECT_LT(left, reasonable);
    EXPECT_TRUE(pools.Get(7));
}

TEST_F(PoolTest, ModelsOfHiddenPartsAreCreatedInAdvance) {
    CArrow& arrow = Template();
    SceneObject& hidden = SceneObject::Create("Head", &arrow.GetTransform());
    hidden.SetActive(false);
    hidden.Add<Figure>()->SetRecipe("Tomahawk");
    pools.Init({&arrow});
    Transform& copy = pools.Get<CArrow>(7)->GetTransform();
    // Counted after Get, so that only the cost of showing the part is measured. Building a model
    // would take far more than 50 allocations.
    const size_t before = Allocations::Count();
    copy.Child(0)->GetObject().SetActive(true);
    EXPECT_LT(Allocations::Count() - before, 50u) << "its model was created when it was shown";
}

TEST_F(PoolTest, AnIdThatIsNoLongerListedLosesItsPool) {
    CArrow &seven = Template(7), &eight = Template(8);
    pools.Init({&seven, &eight});
    Ref<CArrow> copy = pools.Get<CArrow>(7);
    // The second argument makes Init drop the ids that are not in the list. Even a copy that was
    // never returned is destroyed with its pool.
    pools.Init({&eight}, true);
    EXPECT_FALSE(copy);
    world.Expect("Identifikátor '7'");
    EXPECT_EQ(pools.Get(7), nullptr);
    EXPECT_NE(pools.Get(8), nullptr);
}

TEST_F(PoolTest, ASecondInitReturnsAllCopiesAndAdaptsTheirNumber) {
    CArrow& arrow = Template(7, 3);
    pools.Init({&arrow});
    std::vector<Ref<CArrow>> copies;
    for (int i = 0; i < 5; i++)
        copies.push_back(pools.Get<CArrow>(7));
    // A copy that was moved out of the pool's tree must be found and brought back as well.
    copies[4]->GetTransform().SetParent(nullptr);
    pools.Init({&arrow});
    // Five copies exist for a size of 3, so the two oldest are destroyed and copies 2 to 4 stay.
    for (int i = 0; i < 5; i++)
        EXPECT_EQ(static_cast<bool>(copies[size_t(i)]), i >= 2) << i;
    EXPECT_NE(copies[4]->GetTransform().Parent(), nullptr);
    arrow.Ask(4);
    pools.Init({&arrow});
    // After growing to 4, the three old copies come first, in their old order, and the fourth Get
    // gives a new one that has been initialized.
    for (int i = 2; i < 5; i++)
        EXPECT_EQ(pools.Get<CArrow>(7), copies[size_t(i)].Get());
    EXPECT_FALSE(pools.Get<CArrow>(7)->heard.empty());
}

TEST_F(PoolTest, CopiesDestroyedWithTheirSceneAreSkipped) {
    CArrow& arrow = Template(7, 3);
    pools.Init({&arrow});
    auto *a = pools.Get<CArrow>(7), *b = pools.Get<CArrow>(7);
    pools.Return(a);
    pools.Return(b);
    // Three copies were prepared, so the queue is now the unused one, a, b. This takes the unused
    // one and leaves a in front.
    pools.Get(7);
    Destroy(&a->GetObject());
    world.Step();
    world.Expect("V poolu je null hodnota pro objekt Arrow");
    // The destroyed a is reported and skipped, and b is next.
    EXPECT_EQ(pools.Get(7), &b->GetObject());
    // This copy is in use when it dies; Reset and both kinds of Init must cope with that.
    Destroy(&b->GetObject());
    pools.Reset();
    pools.Init({&arrow});
    pools.Init({}, true);
}

TEST_F(PoolTest, AnObjectWithADelayReturnsByItself) {
    // Added before Init, since the copies are made from the template as it is then.
    Template(7).GetObject().Add<CReturnToPoolAfterTime>();
    pools.Init({static_cast<CArrow*>(templates[0]->Get<CArrow>())});
    auto* arrow = pools.Get<CArrow>(7);
    // The delay is 3 seconds by default: the arrow is still there after 2.9 and gone after 3.1.
    world.Run(2.9f);
    EXPECT_TRUE(arrow->IsActive());
    world.Run(0.2f);
    EXPECT_FALSE(arrow->IsActive());

    // Without a pool to return to, the object is destroyed when its time is up.
    auto& bare = world.Spawn<CReturnToPoolAfterTime>();
    Ref<CReturnToPoolAfterTime> loose = &bare;
    bare.Init();
    world.Run(3.2f);
    EXPECT_FALSE(loose);
}
