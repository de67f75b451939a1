#pragma once
#include "platform/scene/Component.h"

// Resizes its rectangle to the preferred size of the text, image or layout on the same object.
class FitContent final : public Component {
    DESCRIBED(FitContent)

public:
    bool FitsWidth() const { return fitsWidth; }
    bool FitsHeight() const { return fitsHeight; }

protected:
    void OnFields() override;
    void OnEnable() override;

private:
    // authored
    bool fitsWidth = false;
    bool fitsHeight = false;
};
