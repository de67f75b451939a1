#pragma once
#include "platform/scene/Component.h"

// Makes its rectangle as large as the text, picture or layout on the same object asks for.
class FitContent final : public Component {
    DESCRIBED(FitContent)

public:
    bool FitsWidth() const { return fitsWidth; }
    bool FitsHeight() const { return fitsHeight; }
    void SetFitsHeight(bool on);

protected:
    void OnFields() override;
    void OnEnable() override;

private:
    // authored
    bool fitsWidth = false;
    bool fitsHeight = false;
};
