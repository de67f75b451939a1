/*
 * Marks the canvas tree as changed when a rect mask goes on or off.
 */
#include "platform/interface/RectMask.h"
#include "platform/interface/CanvasTree.h"

DESCRIBE(RectMask, Component)
END

void RectMask::OnEnable() { CanvasTree::MarkChanged(); }
void RectMask::OnDisable() { CanvasTree::MarkChanged(); }
