#pragma once
#include "ui/screens/CScrollRectPoolBase.h"

// A long list with data of type D. Each visible entry has a row of type T, a component that implements
// IPoolableScrollRectObject<D>.
//
//     class CQuestsPoolableScrollRect final : public CScrollRectPool<CQuestItem, CQuestData> { DESCRIBED(...) };
//
//     list->Init(quests, true); // again after each change of the data
//     list->SetActive(true);    // when the page opens
//
// The caller keeps the vector alive: rows read it when they come into view.
template <class T, class D> class CScrollRectPool : public CScrollRectPoolBase {
    DESCRIBED_TEMPLATE(CScrollRectPool, CScrollRectPoolBase)

public:
    // Lists with the same type of row can share a pool.
    void Init(const std::vector<D>& newData, bool calculateContentSize,
              std::shared_ptr<SPoolList> sharedPool = nullptr) {
        data = &newData;
        InitRows(calculateContentSize, std::move(sharedPool));
    }
    void Init(std::vector<D>&&, bool, std::shared_ptr<SPoolList> = nullptr) = delete;

    std::vector<T*> ShownRows() const { // in any order
        std::vector<T*> rows;
        if (Inited())
            for (const SPoolItem& item : GetPoolList())
                if (item.Object && !item.Available && item.CurrentOwner.Get() == this)
                    rows.push_back(static_cast<T*>(item.PooledObject));
        return rows;
    }
    // The row that shows this entry of the data; null while it is out of view.
    T* RowOf(int index) const {
        const SPoolItem* item = Inited() ? ItemByActualIndex(index) : nullptr;
        return item ? static_cast<T*>(item->PooledObject) : nullptr;
    }
    // By index in the pool, not in the data.
    T* GetPooledObject(int index) const { return static_cast<T*>(GetPoolList().at(index).PooledObject); }

protected:
    const D& At(int index) const { return (*data)[index]; }
    int Count() const override { return data ? static_cast<int>(data->size()) : 0; }
    IScrollRow* RowOn(const SceneObject& object) const override { return object.Get<T>(); }
    void SetRow(IScrollRow& row, int index) const override { static_cast<T&>(row).Set(index, (*data)[index]); }

private:
    const std::vector<D>* data = nullptr;
};
