#pragma once
#include "platform/maths/Maths.h"
#include <optional>

// What a long list asks of its rows, whatever they show. Most are a CScrollRow.
class IScrollRow {
public:
    virtual ~IScrollRow() = default;
    virtual void Init() = 0;      // once, right after the row was made
    virtual void OnCollect() = 0; // scrolled into view: show it
    virtual void OnRecycle() = 0; // out of view: hide it. May come twice in a row
    virtual void Place(int index, std::optional<Vec3> start) = 0;
};

// A row that shows one D after the other.
template <class D> class IPoolableScrollRectObject : public IScrollRow {
public:
    virtual void Set(int index, const D& data) = 0;
};
