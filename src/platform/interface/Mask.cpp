/*
 * Marks the canvas tree as changed whenever a mask is enabled or disabled.
 */
#include "platform/interface/Mask.h"
#include "platform/interface/CanvasTree.h"

DESCRIBE(Mask, Component)
    FIELDS(showsShape)
END

void Mask::OnEnable() { CanvasTree::MarkChanged(); }
void Mask::OnDisable() { CanvasTree::MarkChanged(); }
