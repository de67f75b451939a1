#pragma once
#include "engine/CExtendedBehaviour.h"
#include "engine/CExtension.h"
#include "ui/screens/CScrollRectPoolBase.h"

// Base for most rows of a list: hidden by a canvas group, and placed below the previous row.
template <class D> class CScrollRow : public CExtendedBehaviour, public IPoolableScrollRectObject<D> {
public:
    void Init() override {}
    void OnCollect() override { CExtension::SetEnableCanvas(*CachedCanvasGroup(), true); }
    void OnRecycle() override { CExtension::SetEnableCanvas(*CachedCanvasGroup(), false); }
    void Place(int index, std::optional<Vec3> start) override {
        CScrollRectPoolBase::PlaceRow(*CachedRectTransform(), index, start.value_or(Vec3{}));
    }
};
