/*
 * Switches objects, components and canvas groups on or off, and finds the topmost canvas above a
 * component.
 */
#include "engine/CExtension.h"
#include "platform/scene/SceneObject.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/CanvasGroup.h"

void CExtension::SetActiveObject(SceneObject& target, bool state) { target.SetActive(state); }

void CExtension::SetActiveBehaviour(Component& component, bool state) { component.SetEnabled(state); }

void CExtension::SetEnableCanvas(CanvasGroup& canvasGroup, bool state) {
    // Alpha alone only hides the group; the other two setters keep an invisible group from
    // reacting to touches.
    canvasGroup.SetAlpha(state ? 1 : 0);
    canvasGroup.SetInteractable(state);
    canvasGroup.SetCatchesPointer(state);
}

Canvas* CExtension::GetRootCanvas(const Component& component) {
    Canvas* nearest = component.InParents<Canvas>(true);
    return nearest ? &nearest->Root() : nullptr;
}
