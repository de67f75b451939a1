#pragma once
#include "platform/ui/Align.h"
#include "platform/ui/RectTransform.h"

// Space inside the edges of a layout, in whole units.
struct Margins {
    int32_t left = 0, right = 0, top = 0, bottom = 0;
    bool operator==(const Margins&) const = default;
};

// Base of what arranges the children of its object. What is hidden or ignored leaves no gap.
class LayoutGroup : public Component {
    DESCRIBED(LayoutGroup)

public:
    const Margins& Padding() const { return padding; }
    void SetPadding(const Margins& newPadding);
    float Spacing() const { return spacing; }
    void SetSpacing(float newSpacing);

    // What the children need together with the padding. Heights are asked when widths are set.
    virtual float PreferredLength(Axis axis) = 0;
    virtual void Arrange(Axis axis) = 0;

protected:
    void OnFields() override;
    void OnEnable() override;
    void OnDisable() override;
    // The children that take part.
    std::span<RectTransform* const> Items();
    float PaddingAlong(Axis axis) const;
    float PaddingBefore(Axis axis) const; // at the left, or at the bottom
    float InnerLength(Axis axis) const;
    float AlignmentAlong(Axis axis) const; // 0 left or bottom, 1 right or top

    // authored
    Margins padding;
    float spacing = 0;
    Align alignment = Align::TopLeft;

private:
    std::vector<RectTransform*> items;
};
