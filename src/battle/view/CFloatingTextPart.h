/*
 * Gives a floating text an authored id, converted to the plain int that the base class works with.
 */
#pragma once
#include "data/ids/EFloatingTextPart.h"
#include "ui/widgets/CFloatingTextPartBase.h"

// One floating number or text.
class CFloatingTextPart final : public CFloatingTextPartBase {
    DESCRIBED(CFloatingTextPart)

public:
    int Id() const override { return static_cast<int>(id); }

private:
    EFloatingTextPart id = EFloatingTextPart::None; // authored
};
