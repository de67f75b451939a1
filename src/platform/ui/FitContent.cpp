#include "platform/ui/FitContent.h"
#include "platform/core/Change.h"
#include "platform/ui/RectTransform.h"

DESCRIBE(FitContent, Component)
    FIELDS(fitsWidth, fitsHeight)
END

void FitContent::SetFitsHeight(bool on) {
    if (Change(fitsHeight, on))
        MarkDirty();
}

void FitContent::MarkDirty() {
    if (auto* rect = dynamic_cast<RectTransform*>(&GetTransform()))
        Layout::MarkDirty(*rect);
}
void FitContent::OnFields() { MarkDirty(); }
void FitContent::OnEnable() { MarkDirty(); }
