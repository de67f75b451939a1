/*
 * Tells Layout about changed fields and about enabling, as either can alter the size.
 */
#include "platform/ui/FitContent.h"
#include "platform/ui/Layout.h"

DESCRIBE(FitContent, Component)
    FIELDS(fitsWidth, fitsHeight)
END

void FitContent::OnFields() { Layout::ContentChanged(*this); }
void FitContent::OnEnable() { Layout::ContentChanged(*this); }
