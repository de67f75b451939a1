/*
 * Tells the canvas tree when a mask is switched on or off.
 */
#include "platform/ui/Mask.h"
#include "platform/ui/CanvasTree.h"

DESCRIBE(Mask, Component)
END

void Mask::OnEnable() { CanvasTree::MarkChanged(); }
void Mask::OnDisable() { CanvasTree::MarkChanged(); }
