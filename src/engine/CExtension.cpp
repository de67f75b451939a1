#include "engine/CExtension.h"
#include "platform/scene/SceneObject.h"
#if __has_include("platform/interface/Button.cpp") && __has_include("platform/animation/Animator.cpp")
#include "platform/interface/Canvas.h"
#include "platform/interface/CanvasGroup.h"
#endif

void CExtension::SetActiveObject(SceneObject& target, bool state) { target.SetActive(state); }

void CExtension::SetActiveBehaviour(Component& component, bool state) { component.SetEnabled(state); }

#if __has_include("platform/interface/Button.cpp") && __has_include("platform/animation/Animator.cpp")
void CExtension::SetEnableCanvas(CanvasGroup& canvasGroup, bool state) {
    canvasGroup.SetAlpha(state ? 1 : 0);
    canvasGroup.SetInteractable(state);
    canvasGroup.SetCatchesPointer(state);
}

Canvas* CExtension::GetRootCanvas(const Component& component) {
    Canvas* nearest = component.InParents<Canvas>(true);
    Canvas* root = nearest ? nearest->Root() : nullptr;
    return root ? root : nearest;
}
#endif
