#pragma once
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviour.h"
#include "ui/screens/IPoolableScrollRectObject.h"

class RectTransform;
class ScrollView;

// Base of long lists in a scroll view, with rows of equal height. Only the visible rows exist and are reused while
// scrolling. CScrollRectPool adds the data.
class CScrollRectPoolBase : public CExtendedBehaviour {
    DESCRIBED(CScrollRectPoolBase)

public:
    // A pooled row.
    struct SPoolItem {
        IScrollRow* PooledObject = nullptr; // owned by Object
        Ref<SceneObject> Object;
        bool Available = false;
        int ActualIndex = 0;
        Ref<CScrollRectPoolBase> CurrentOwner; // the list that used it last
    };
    using SPoolList = std::vector<SPoolItem>;

    // The range of visible rows, both ends included. topReached and bottomReached: the list is scrolled to this end.
    struct SPoolWindow {
        int minIndex = 0;
        int maxIndex = -1;
        bool topReached = true;
        bool bottomReached = true;
    };

    void SetMargins(float top, float bottom); // take effect with the next Init
    // Rows are only shown while active: set it when the page opens and closes.
    void SetActive(bool state);
    bool IsActive() const { return isActive; }
    void ForceRefresh();

    SPoolList& GetPoolList() const { return *pool; }
    const SPoolWindow& GetCurrentWindow() const { return currentWindow; }
    bool Inited() const { return pool != nullptr; }
    float elementHeight() const;
    // Height of the content hidden below the view.
    float GetScrolledDistance() const;
    // Scroll position without the margins: 0 when the last row touches the lower edge of the view.
    float GetCorrectedNormalizedPosition() const;
    virtual SPoolWindow GetWindow() const;

    static Rect GetWorldRect(const RectTransform& t);
    // Places the row below the previous ones; the first is at `start`.
    static void PlaceRow(RectTransform& row, int index, Vec3 start);

    CEvent<> OnPoolResize; // after a row was created; Init removes all listeners
    CEvent<> OnMove;

    virtual void OnBuild(BuildContext& context);

protected:
    void InitRows(bool calculateContentSize, std::shared_ptr<SPoolList> sharedPool);

    virtual int Count() const = 0;
    virtual IScrollRow* RowOn(const SceneObject& object) const = 0;
    virtual void SetRow(IScrollRow& row, int index) const = 0;
    SPoolItem* ItemByActualIndex(int index) const; // null if no row shows this entry

private:
    void FitContent();
    void OnRectMove(float);
    void Insert(int index);
    void Remove(SPoolItem& item);
    void ReturnAllOwned();
    SPoolItem& GetFromPool(int index);
    SPoolItem& CreateNew();
    RectTransform& Content() const;

    // authored
    Ref<SceneObject> rowTemplate;
    float topMargin = 0;
    float bottomMargin = 0;

    Ref<ScrollView> scrollRect;
    std::shared_ptr<SPoolList> pool;
    SPoolWindow currentWindow;
    bool isActive = false;
};
