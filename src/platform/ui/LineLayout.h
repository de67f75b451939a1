#pragma once
#include "platform/ui/LayoutGroup.h"

// Children one after the other. Those that stretch along the line share what the others leave; those that stretch
// across it reach from padding to padding, or keep their own margins where there is none.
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
