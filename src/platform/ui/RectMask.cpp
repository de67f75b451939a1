/*
 * Reports to the canvas tree when a mask is switched on or off.
 */
#include "platform/ui/RectMask.h"
#include "platform/ui/CanvasTree.h"

DESCRIBE(RectMask, Component)
END

void RectMask::OnEnable() { CanvasTree::MarkChanged(); }
void RectMask::OnDisable() { CanvasTree::MarkChanged(); }
