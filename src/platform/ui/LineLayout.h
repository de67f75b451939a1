#pragma once
#include "platform/ui/LayoutGroup.h"

// Arranges children in a row or column. Children that stretch along it share the free space. Those that stretch across
// it fill the space between the paddings, or keep their own margins if the padding is 0.
class LineLayout : public LayoutGroup {
    DESCRIBED(LineLayout)

public:
    float PreferredLength(Axis axis) override;
    void Arrange(Axis axis) override;

protected:
    virtual Axis Along() const = 0;

private:
    void ArrangeAlong();
    void ArrangeAcross(Axis axis);
};
