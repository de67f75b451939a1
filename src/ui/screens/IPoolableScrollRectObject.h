#pragma once
#include "platform/maths/Maths.h"
#include <optional>

// The interface of a row in a long list. Most rows derive from CScrollRow.
class IScrollRow {
public:
    virtual ~IScrollRow() = default;
    virtual void Init() = 0;      // after the row was created
    virtual void OnCollect() = 0; // comes into view: show it
    virtual void OnRecycle() = 0; // leaves the view: hide it; may be called twice
    virtual void Place(int index, std::optional<Vec3> start) = 0;
};

// A row for data of type D.
template <class D> class IPoolableScrollRectObject : public IScrollRow {
public:
    virtual void Set(int index, const D& data) = 0;
};
