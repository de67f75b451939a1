/*
 * Checks a scrolling list that shows thousands of entries with a handful of rows, which it moves
 * and fills again. The fixture makes a row template, and List builds a scroll view whose content
 * hangs from the top. A list is given its entries by Init and shows rows once it is active;
 * scrolling then reuses the rows in its pool. Shown reads the labels and positions back, so the
 * tests see what a player would see.
 */
#include "platform/text/Text.h"
#include "platform/ui/ScrollView.h"
#include "platform/ui/Text.h"
#include "tests/content/pages/testScrollPool.h"
#include "tests/platform/ui/TestCanvas.h"
#include <numeric>

// Lists with a height of 1000 and rows of 200.
class LongList : public testing::Test {
protected:
    // The entries are all 0, while the labels show the index of the entry, which is what Shown
    // relies on.
    LongList() : numbers(10000) {
        row->Add<RectTransform>()->SetSize({800, 200});
        auto label = SceneObject::CreateTemplate("Label");
        text = label->Add<Text>();
        // The template owns the label from here on. The pointer in text stays valid, because
        // moving the unique_ptr doesn't move the object.
        row->AdoptChild(std::move(label));
        canvas.world.Set(*row->Add<testScrollPoolment>(), {{"text", text}});
    }
    testScrollPool& List() {
        auto& view = canvas.Add<ScrollView>({}, {800, 1000});
        RectTransform& content = canvas.Place("Content", {}, {800, 1000}, &view.GetTransform());
        // With anchors and pivot at the top middle, the content's y position equals the distance
        // scrolled down, and rows have negative positions below its top.
        content.SetAnchorMin({0.5f, 1});
        content.SetAnchorMax({0.5f, 1});
        content.SetPivot({0.5f, 1});
        canvas.world.Set(view, {{"content", &content}});
        auto& list = *view.GetObject().Add<testScrollPool>();
        canvas.world.Set(list, {{"rowTemplate", row.get()}});
        return list;
    }
    static RectTransform& Content(const testScrollPool& list) { return *list.Get<ScrollView>()->Content(); }
    // The numbers of the visible rows from top to bottom. Also checks their positions.
    static std::string Shown(const testScrollPool& list, float topMargin = 0) {
        // Sorted by number, since the order of the reused rows under the content says nothing
        // about their place on the screen.
        std::map<int, float> tops;
        for (auto* one : Content(list).AllInChildren<testScrollPoolment>()) {
            const RectTransform& rect = *one->CachedRectTransform();
            tops[std::stoi(one->InChildren<Text>()->GetText())] = rect.LocalPosition().y + rect.GetRect().Top();
        }
        std::string shown;
        for (auto [number, top] : tops) {
            // Row 3 below a margin of 40, for example, has to begin at -40 - 600 = -640.
            EXPECT_FLOAT_EQ(top, -topMargin - 200.0f * static_cast<float>(number));
            shown += ToText(number) + " ";
        }
        return shown;
    }

    TestCanvas canvas;
    std::unique_ptr<SceneObject> row = SceneObject::CreateTemplate("Row");
    Text* text;
    std::vector<int> numbers;
};

TEST_F(LongList, KnowsTheVisibleRows) {
    testScrollPool& list = List();
    numbers.resize(20);
    list.SetMargins(100, 50);
    list.Init(numbers, true);
    // 100 above, 20 rows of 200 and 50 below.
    EXPECT_FLOAT_EQ(Content(list).GetRect().height, 4150);
    struct {
        // Row n covers 100 + 200 * n to 300 + 200 * n. At 299 the last unit of row 0 is still
        // visible and the view ends at 1299, within row 5. At 300 row 0 is gone, and row 6 would
        // begin just at the view's end, so 5 stays the last.
        float scrolled;
        int first, last;
        // The edges count without the margins: the rows end at 4100, which the view reaches at
        // 3100 and passes at 3101. Far beyond that, the first index becomes larger than the last,
        // which means an empty window.
        bool top, bottom;
    } cases[] = {
        {-150, 0, 3, true, false}, // dragged past the top
        {0, 0, 4, true, false},      {100, 0, 4, false, false},    {299, 0, 5, false, false},
        {300, 1, 5, false, false},   {3100, 15, 19, false, false}, {3101, 15, 19, false, true},
        {9000, 44, 19, false, true}, // dragged out of view
    };
    for (const auto& expected : cases) {
        Content(list).SetAnchoredPosition(Vec2{0, expected.scrolled});
        const auto window = list.GetWindow();
        EXPECT_EQ(window.minIndex, expected.first) << expected.scrolled;
        EXPECT_EQ(window.maxIndex, expected.last) << expected.scrolled;
        EXPECT_EQ(window.topReached, expected.top) << expected.scrolled;
        EXPECT_EQ(window.bottomReached, expected.bottom) << expected.scrolled;
    }
    numbers.resize(5); // exactly fills the view
    // With no distance left to scroll, dividing by it would not give a usable number.
    EXPECT_EQ(list.GetCorrectedNormalizedPosition(), 0);
}

TEST_F(LongList, ShowsManyEntriesWithFewRows) {
    testScrollPool& list = List();
    int made = 0;
    list.Init(numbers, true);
    list.OnPoolResize += Bind(&list, [&made] { made++; });
    // Init alone shows nothing; the rows appear when the list becomes active.
    EXPECT_EQ(Shown(list), "");
    list.SetActive(true);
    EXPECT_EQ(Shown(list), "0 1 2 3 4 ");

    auto& view = *list.Get<ScrollView>();
    // One step moves about 20000 units, or 100 entries, so the rows in view are all replaced each
    // time.
    for (float at = 1; at >= 0; at -= 0.01f)
        view.SetVertical(at);
    // Adding up steps of 0.01 in floating point needn't end at exactly 0.
    view.SetVertical(0);
    EXPECT_EQ(Shown(list), "9995 9996 9997 9998 9999 ");
    // Six rows can touch the view when the first and the last are cut off, which leaves one to
    // spare. The limit must not grow with the number of entries.
    EXPECT_LE(made, 7);
    EXPECT_EQ(made, static_cast<int>(list.GetPoolList().size()));

    // The list was at its very end. With fewer entries than rows it has to return to the top and
    // hide the rows left over.
    numbers.resize(3);
    list.Init(numbers, true);
    EXPECT_EQ(Shown(list), "0 1 2 ");
    numbers.clear();
    list.Init(numbers, true);
    EXPECT_EQ(Shown(list), "");
}

TEST_F(LongList, KeepsItsRowsWhenInitialisedAgain) {
    testScrollPool& list = List();
    list.Init(numbers, true);
    list.SetActive(true);
    // At 300 entries 1 to 6 are in view and at 500 entries 2 to 7, so the rows of 0 and 1 are used
    // again further down.
    for (float scrolled : {0.0f, 300.0f, 500.0f}) // the upper rows are reused at the end
        list.Get<ScrollView>()->Content()->SetAnchoredPosition(Vec2{0, scrolled});
    list.ForceRefresh();
    auto indices = [&] {
        std::vector<int> indices;
        for (const auto& row : list.GetPoolList())
            indices.push_back(row.ActualIndex);
        return indices;
    };
    const std::vector<int> before = indices();
    // Makes sure that scrolling did mix up the pool; with a sorted pool the comparison below would
    // prove nothing.
    ASSERT_FALSE(std::ranges::is_sorted(before));
    list.Init(numbers, true);
    EXPECT_EQ(indices(), before);
}

TEST_F(LongList, FindsTheRowOfAnEntryAfterScrolling) {
    testScrollPool& list = List();
    EXPECT_EQ(list.RowOf(0), nullptr); // not initialised
    list.Init(numbers, true);
    list.SetActive(true);
    for (float scrolled : {0.0f, 300.0f, 500.0f})
        Content(list).SetAnchoredPosition(Vec2{0, scrolled});
    list.ForceRefresh();
    // At 500 the rows begin with entry 2, so entry 0 has no row.
    EXPECT_EQ(list.RowOf(0), nullptr);
    // Both are in view, but their rows are no longer at the matching places in the pool, so an
    // entry's number can't serve as an index into it.
    for (int entry : {3, 6}) {
        testScrollPoolment* row = list.RowOf(entry);
        ASSERT_TRUE(row) << entry;
        EXPECT_EQ(row->InChildren<Text>()->GetText(), ToText(entry));
    }
}

TEST_F(LongList, SharesItsRowsWithAnotherList) {
    auto pool = std::make_shared<testScrollPool::SPoolList>();
    testScrollPool &first = List(), &second = List();
    // Both lists take their rows from one pool, so the test keeps just one of them active at a
    // time.
    first.Init(numbers, true, pool);
    second.SetMargins(40, 0);
    second.Init(numbers, true, pool);
    first.SetActive(true);
    // Leaves the rows with other entries and positions, which the second list has to replace with
    // its own, including its margin of 40.
    first.Get<ScrollView>()->SetVertical(0.5f);
    const size_t made = pool->size();
    first.SetActive(false);
    second.SetActive(true);
    EXPECT_EQ(Shown(first), "");
    EXPECT_EQ(Shown(second, 40), "0 1 2 3 4 ");
    // Switching lists must move the existing rows, not make new ones.
    EXPECT_EQ(pool->size(), made);

    // The shared pool outlives these rows, so the first list has to cope with entries whose
    // objects are gone.
    Destroy(&second.GetObject()); // together with its rows
    first.SetActive(true);
    EXPECT_FALSE(Shown(first).empty());
}
