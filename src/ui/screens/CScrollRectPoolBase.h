#pragma once
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviour.h"
#include "ui/screens/IPoolableScrollRectObject.h"

class RectTransform;
class ScrollView;

// A long list beside a scroll view, in rows of one height. Only the rows in view exist; they wander from one end to the
// other. CScrollRectPool says what they show.
class CScrollRectPoolBase : public CExtendedBehaviour {
    DESCRIBED(CScrollRectPoolBase)

public:
    // One for each row that was ever made.
    struct SPoolItem {
        IScrollRow* PooledObject = nullptr; // lives as long as its object
        Ref<SceneObject> Object;
        bool Available = false;
        int ActualIndex = 0;
        Ref<CScrollRectPoolBase> CurrentOwner; // the list that took it last
    };
    using SPoolList = std::vector<SPoolItem>;

    // The rows to show, both ends included. Reached: no row is hidden beyond that end.
    struct SPoolWindow {
        int minIndex = 0;
        int maxIndex = -1;
        bool topReached = true;
        bool bottomReached = true;
    };

    void SetMargins(float top, float bottom); // seen after the next Init
    // Rows are shown between SetActive(true), when the page opens, and SetActive(false).
    void SetActive(bool state);
    bool IsActive() const { return isActive; }
    void ForceRefresh();

    SPoolList& GetPoolList() const { return *pool; }
    const SPoolWindow& GetCurrentWindow() const { return currentWindow; }
    bool Inited() const { return pool != nullptr; }
    float elementHeight() const;
    // How much of the content is hidden below the view.
    float GetScrolledDistance() const;
    // Over the rows alone: 0 when the last one stands on the lower edge of the view.
    float GetCorrectedNormalizedPosition() const;
    virtual SPoolWindow GetWindow() const;

    static Rect GetWorldRect(const RectTransform& t);
    // Each row hangs below the one before; the first one hangs from `start`.
    static void PlaceRow(RectTransform& row, int index, Vec3 start);

    CEvent<> OnPoolResize; // a row was made. Init forgets its listeners
    CEvent<> OnMove;

    virtual void OnBuild(BuildContext& context);

protected:
    void InitRows(bool calculateContentSize, std::shared_ptr<SPoolList> sharedPool);

    virtual int Count() const = 0;
    virtual IScrollRow* RowOn(const SceneObject& object) const = 0;
    virtual void SetRow(IScrollRow& row, int index) const = 0;

private:
    void FitContent();
    void OnRectMove(float);
    void Insert(int index);
    void Remove(SPoolItem& item);
    void ReturnAllOwned();
    SPoolItem* ItemByActualIndex(int index);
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
