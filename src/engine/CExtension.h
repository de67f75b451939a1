#pragma once

class Canvas;
class CanvasGroup;
class Component;
class SceneObject;

// Switches that the interface uses everywhere. Setting what is set already costs nothing.
namespace CExtension {
void SetActiveObject(SceneObject& target, bool state);
void SetActiveBehaviour(Component& component, bool state);
// Shown and touchable, or neither.
void SetEnableCanvas(CanvasGroup& canvasGroup, bool state);
// The outermost canvas above the component; null when it is under none.
Canvas* GetRootCanvas(const Component& component);
template <class E> constexpr int ToInt(E value) { return static_cast<int>(value); }
} // namespace CExtension
