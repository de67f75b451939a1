#pragma once
#include "platform/ui/Align.h"
#include "platform/ui/RectTransform.h"

// Space between the edges of a layout and its children, in units.
struct Margins {
    int32_t left = 0, right = 0, top = 0, bottom = 0;
    bool operator==(const Margins&) const = default;
};

// Base of components that arrange the children of their object. Inactive and ignored children leave no gap.
class LayoutGroup : public Component {
    DESCRIBED(LayoutGroup)

public:
    const Margins& Padding() const { return padding; }
    void SetPadding(const Margins& newPadding);
    float Spacing() const { return spacing; }

    // Size of the children with padding. Heights are requested after widths are set.
    virtual float PreferredLength(Axis axis) = 0;
    virtual void Arrange(Axis axis) = 0;

protected:
    void OnFields() override;
    void OnEnable() override;
    void OnDisable() override;
    // The children to arrange.
    std::span<RectTransform* const> Items();
    float PaddingAlong(Axis axis) const;
    float PaddingBefore(Axis axis) const; // left or bottom
    float InnerLength(Axis axis) const;
    float AlignmentAlong(Axis axis) const; // 0: left or bottom, 1: right or top

    // authored
    Margins padding;
    float spacing = 0;
    Align alignment = Align::TopLeft;

private:
    std::vector<RectTransform*> items;
};
