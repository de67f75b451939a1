/*
 * Checks what the macros for enums and records make possible at run time: copying by field lists,
 * and converting enumerators to text and back. The other tests cover Ref and Listeners, which both
 * have to notice that an object has ended. CGarden serves all of them, with fields that need
 * different ways of copying.
 */
#include "platform/core/Describe.h"
#include <gtest/gtest.h>

// Rake follows 3 and is therefore 4, which makes Both 3 | 4 = 7.
ENUM(ETool, int32_t, None = 0, Spade = 3, Rake, Both = Spade | Rake)

struct SSeed {
    DESCRIBED(SSeed)
    int count = 2;
    std::unique_ptr<SSeed> next;
};

class CGarden : public Object {
    DESCRIBED(CGarden)
public:
    INNER_ENUM(EState, uint8_t, Idle, Busy)
    EState state = EState::Idle;
    std::vector<SSeed> seeds;
    OrderedMap<ETool, std::string> tools;
    Ref<CGarden> neighbour;
    std::optional<float> rain;
    Listeners<int> watered;
    // Isn't in the FIELDS list. The tests read it to see whether OnWater has run.
    int water = 0;
    void OnWater(int amount) { water += amount; }
};

DESCRIBE(SSeed)
    FIELDS(count, next)
END

DESCRIBE(CGarden, Object)
    FIELDS(state, seeds, tools, neighbour, rain, watered)
    HANDLERS(OnWater)
END

TEST(Describe, CopiesFieldsDeeplyButNotDelegates) {
    CGarden garden, other;
    garden.state = CGarden::EState::Busy;
    garden.seeds.resize(2);
    garden.seeds[1].next = std::make_unique<SSeed>();
    garden.seeds[1].next->count = 7;
    garden.tools.Add(ETool::Rake, "new");
    garden.neighbour = &other;
    // A wired handler is found by its name and is copied with the field, unlike the delegate added
    // next. So calling the copy's event raises other.water to 5.
    garden.watered.Wire(&other, *garden.GetType().FindHandler("OnWater"));
    garden.watered.Add(Bind(nullptr, [](int) { ADD_FAILURE() << "delegates must not be copied"; }));

    std::unique_ptr<Object> copy(Type::Find("CGarden")->Create());
    CopyFields(garden.GetType(), copy.get(), &garden);
    auto& made = static_cast<CGarden&>(*copy);
    EXPECT_EQ(made.state, CGarden::EState::Busy);
    EXPECT_EQ(made.seeds[1].next->count, 7);
    // A different address with the same count of 7 shows that the owned seed was cloned, while
    // neighbour still points to the same object.
    EXPECT_NE(made.seeds[1].next, garden.seeds[1].next);
    EXPECT_EQ(made.tools.At(ETool::Rake), "new");
    EXPECT_EQ(made.neighbour, &other);
    made.watered(5);
    EXPECT_EQ(other.water, 5);
}

TEST(Describe, EnumeratorsConvertToNamesAndBack) {
    EXPECT_EQ(EnumName(ETool::Rake), "Rake");
    EXPECT_EQ(EnumName(ETool(99)), "99");
    EXPECT_EQ(EnumFrom<ETool>("Spade | Rake"), ETool::Both);
    EXPECT_FALSE(EnumFrom<ETool>("Hoe"));
    EXPECT_EQ(EnumName(CGarden::EState::Busy), "Busy");
}

TEST(Ref, IsEmptyAfterItsObjectEndsButStaysEqual) {
    auto garden = std::make_unique<CGarden>();
    Ref<CGarden> first = garden.get();
    Ref<Object> second = first;
    // Ends the references while the object still exists, so it can still be compared by its
    // address.
    garden->InvalidateRefs();
    EXPECT_FALSE(first);
    EXPECT_EQ(first, second);
    EXPECT_EQ(second, garden.get());
    EXPECT_THROW(first->OnWater(1), DestroyedObject);
    garden.reset();
    CGarden next;
    EXPECT_FALSE(first);
    EXPECT_FALSE(first == &next);
}

TEST(Listeners, IgnoreChangesDuringACallAndSkipDestroyedOwners) {
    std::string calls;
    Listeners<> event;
    auto gone = std::make_unique<CGarden>();
    // Kept in a variable because Remove needs the same delegate again.
    Delegate<> late = Bind(nullptr, [&] { calls += "late"; });
    event.Add(Bind(gone.get(), [&] { calls += "gone"; }));
    event.Add(Bind(nullptr, [&] {
        calls += "a";
        event.Add(late);
        gone.reset();
    }));
    event.Add(Bind(nullptr, [&] { throw std::runtime_error("expected here"); }));
    event.Add(Bind(nullptr, [&] { calls += "b"; }));
    gone->InvalidateRefs();
    event();
    // "gone" is missing as its owner had ended, "late" as it was added during the call. The "b"
    // shows that an exception in one listener doesn't stop the next.
    EXPECT_EQ(calls, "ab");
    event.Remove(late);
    event.Clear();
    EXPECT_TRUE(event.IsEmpty());
}
