#include "platform/ui/FitContent.h"
#include "platform/core/Change.h"
#include "platform/ui/Layout.h"

DESCRIBE(FitContent, Component)
    FIELDS(fitsWidth, fitsHeight)
END

void FitContent::SetFitsHeight(bool on) {
    if (Change(fitsHeight, on))
        Layout::ContentChanged(*this);
}

void FitContent::OnFields() { Layout::ContentChanged(*this); }
void FitContent::OnEnable() { Layout::ContentChanged(*this); }
