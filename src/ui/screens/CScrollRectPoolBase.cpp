/*
 * Shows a window of rows from a long list and moves pooled rows along with it. Each scroll event
 * or ForceRefresh runs OnRectMove, which gets the visible range from GetWindow, returns rows
 * outside it and inserts the absent ones through GetFromPool or CreateNew. InitRows must run
 * first, and rows appear only while the list is active. Several lists may share a pool, so each
 * touches only the items whose CurrentOwner it is.
 */
#include "ui/screens/CScrollRectPoolBase.h"
#include "platform/content/BuildContext.h"
#include "platform/core/Log.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/ScrollView.h"
#include <algorithm>
#include <cmath>

DESCRIBE(CScrollRectPoolBase, CExtendedBehaviour)
    FIELDS(rowTemplate, topMargin, bottomMargin)
END

namespace {
float HeightOf(const SceneObject* row) {
    const RectTransform* rect = row ? RectTransform::Of(&row->GetTransform()) : nullptr;
    return rect ? rect->GetRect().height : 0;
}
} // namespace

void CScrollRectPoolBase::InitRows(bool calculateContentSize, std::shared_ptr<SPoolList> sharedPool) {
    // GetWindow divides by this height.
    Require(elementHeight() > 0, "The rows of a list have no height");
    // Later calls keep the first pool and ignore `sharedPool`, and the scroll listener is added
    // just once. Returning the rows makes ForceRefresh set them all again with the new data.
    if (pool) {
        ReturnAllOwned();
    } else {
        pool = sharedPool ? std::move(sharedPool) : std::make_shared<SPoolList>();
        scrollRect = Get<ScrollView>();
        if (scrollRect)
            scrollRect->changed.Add(Bind<&CScrollRectPoolBase::OnRectMove>(this));
        else
            Log::Error("A pooled list without a scroll view on its object shows all rows", this);
    }
    // Listeners are removed before the refresh below, so one that is added after Init doesn't hear
    // of rows created during it.
    OnPoolResize.RemoveAllListeners();
    if (calculateContentSize)
        FitContent();
    ForceRefresh();
}

// If the list became shorter than the scroll position, scroll to its end.
void CScrollRectPoolBase::FitContent() {
    const float length = topMargin + elementHeight() * static_cast<float>(Count()) + bottomMargin;
    Content().SetLength(Axis::Y, length);
    // The limit is below 0 for a list shorter than the view: with a length of 300 in a view of
    // 400, a distance of -100 is the normal position at the top and must not cause a scroll.
    if (scrollRect && GetScrolledDistance() < std::min(0.0f, length - CachedRectTransform()->GetRect().height))
        scrollRect->SetVertical(0);
}

void CScrollRectPoolBase::SetMargins(float top, float bottom) {
    topMargin = top;
    bottomMargin = bottom;
}

void CScrollRectPoolBase::SetActive(bool state) {
    isActive = state;
    if (state)
        ForceRefresh();
    else
        ReturnAllOwned();
}

void CScrollRectPoolBase::ForceRefresh() {
    if (Inited())
        OnRectMove(0);
}

RectTransform& CScrollRectPoolBase::Content() const {
    RectTransform* content = scrollRect ? scrollRect->Content() : nullptr;
    return content ? *content : *CachedRectTransform();
}

float CScrollRectPoolBase::elementHeight() const { return HeightOf(rowTemplate.Get()); }

float CScrollRectPoolBase::GetScrolledDistance() const {
    // The lower edge of the view minus that of the content, each found from its pivot. With both
    // pivots at 1, a content height of 1000 at y 100 and a view of 400, 500 remain hidden below.
    const RectTransform &content = Content(), &view = *CachedRectTransform();
    return content.Pivot().y * content.GetRect().height - content.LocalPosition().y -
           view.Pivot().y * view.GetRect().height;
}

float CScrollRectPoolBase::GetCorrectedNormalizedPosition() const {
    // Ten rows of 100 in a view of 400 hide 600, so 300 below the view gives 0.5. If the rows fill
    // the view exactly, the result is 0 instead of a division by zero.
    const float hidden = elementHeight() * static_cast<float>(Count()) - CachedRectTransform()->GetRect().height;
    return hidden != 0 ? (GetScrolledDistance() - bottomMargin) / hidden : 0;
}

CScrollRectPoolBase::SPoolWindow CScrollRectPoolBase::GetWindow() const {
    const int count = Count();
    SPoolWindow window{0, count - 1, true, true};
    if (!scrollRect)
        return window;
    const float height = elementHeight();
    // Ten rows of 100 in a view of 400, without margins and with 250 hidden below, leave 350
    // above. The window is then 3 to 7, including the partly visible rows at both ends. A negative
    // amount means that a margin or empty space shows there, and the index stays at the end of the
    // list.
    const float below = GetScrolledDistance() - bottomMargin;
    const float above = height * static_cast<float>(count) - below - CachedRectTransform()->GetRect().height;
    if (below >= 0) {
        window.maxIndex = count - 1 - static_cast<int>(below / height);
        window.bottomReached = false;
    }
    if (above >= 0) {
        window.minIndex = static_cast<int>(above / height);
        window.topReached = false;
    }
    return window;
}

// First return the rows that have left the view, so that they can be reused.
void CScrollRectPoolBase::OnRectMove(float) {
    if (!isActive)
        return;
    const SPoolWindow window = GetWindow();
    for (SPoolItem& item : *pool)
        if (item.CurrentOwner == this && (item.ActualIndex < window.minIndex || item.ActualIndex > window.maxIndex))
            Remove(item);
    // An empty list has the window 0 to -1 and inserts nothing.
    for (int i = window.minIndex; i <= window.maxIndex; i++)
        Insert(i);
    currentWindow = window;
    OnMove.Invoke();
}

void CScrollRectPoolBase::Insert(int index) {
    // A row that is already shown is not set again, so changed data needs a new Init and not just
    // ForceRefresh.
    if (ItemByActualIndex(index))
        return;
    // The reference points into the vector, so OnCollect, SetRow and Place must not add rows to
    // this pool.
    SPoolItem& item = GetFromPool(index);
    item.CurrentOwner = this;
    item.ActualIndex = index;
    RectTransform& content = Content();
    if (item.Object->GetTransform().Parent() != &content) // it was part of another list
        item.Object->GetTransform().SetParent(&content, Keep::Local);
    item.PooledObject->OnCollect();
    SetRow(*item.PooledObject, index);
    item.PooledObject->Place(index, Vec3{0, content.GetRect().Top() - topMargin, 0});
}

void CScrollRectPoolBase::Remove(SPoolItem& item) {
    if (item.Available)
        return;
    item.Available = true;
    if (item.Object)
        item.PooledObject->OnRecycle();
    // Without an owner, the row is free for any index and any list of the pool.
    item.CurrentOwner = nullptr;
}

void CScrollRectPoolBase::ReturnAllOwned() {
    if (!Inited())
        return;
    for (SPoolItem& item : *pool)
        if (item.CurrentOwner == this && item.Object) {
            // Owner and index are kept, unlike in Remove, so that GetFromPool can give the row
            // back to the same entry. A row that was already returned this way gets OnRecycle
            // again.
            item.Available = true;
            item.PooledObject->OnRecycle();
        }
}

CScrollRectPoolBase::SPoolItem* CScrollRectPoolBase::ItemByActualIndex(int index) const {
    for (SPoolItem& item : *pool)
        if (item.ActualIndex == index && !item.Available && item.CurrentOwner == this)
            return &item;
    return nullptr;
}

// Prefers the row that showed this index before, because it may still be animated.
CScrollRectPoolBase::SPoolItem& CScrollRectPoolBase::GetFromPool(int index) {
    auto isFree = [](const SPoolItem& item) { return item.Available && item.Object; };
    auto found = std::ranges::find_if(*pool, [&](const SPoolItem& item) {
        return isFree(item) && item.CurrentOwner == this && item.ActualIndex == index;
    });
    if (found == pool->end())
        found = std::ranges::find_if(*pool, isFree);
    if (found == pool->end())
        return CreateNew();
    found->Available = false;
    return *found;
}

CScrollRectPoolBase::SPoolItem& CScrollRectPoolBase::CreateNew() {
    // Rows of a shared pool are destroyed with the list that used them last.
    std::erase_if(*pool, [](const SPoolItem& item) { return !item.Object; });
    SceneObject* object = Instantiate(rowTemplate, &Content());
    IScrollRow* row = object ? RowOn(*object) : nullptr;
    Require(row, "The row of a list lacks its component");
    row->Init();
    // Starts as taken; Insert then fills in the owner and the index.
    pool->push_back({row, object, false, 0, {}});
    OnPoolResize.Invoke();
    return pool->back();
}

Rect CScrollRectPoolBase::GetWorldRect(const RectTransform& t) { return t.WorldRect(); }

void CScrollRectPoolBase::PlaceRow(RectTransform& row, int index, Vec3 start) {
    const float height = row.GetRect().height;
    // With a height of 100, a pivot of 0.5 and a start of 0, index 2 lands at -250 and covers -200
    // to -300. The height is the row's own and must equal the template's, which GetWindow counts
    // with.
    row.SetLocalPosition({start.x, start.y - (1 - row.Pivot().y + static_cast<float>(index)) * height, 0});
}

void CScrollRectPoolBase::OnBuild(BuildContext& context) {
    // Reports during the build what InitRows and CreateNew would otherwise require at run time. A
    // height above 0 also proves that the template exists, so the next check may dereference it.
    if (HeightOf(rowTemplate.Get()) <= 0)
        context.Error("The rows of a list need a height", this);
    else if (!RowOn(*rowTemplate))
        context.Error("The row of a list lacks its component", this);
}
