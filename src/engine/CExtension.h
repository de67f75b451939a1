#pragma once

class Canvas;
class CanvasGroup;
class Component;
class SceneObject;

// Setters for UI objects. They do nothing if the state is already set.
namespace CExtension {
void SetActiveObject(SceneObject& target, bool state);
void SetActiveBehaviour(Component& component, bool state);
// Visible and touchable, or neither.
void SetEnableCanvas(CanvasGroup& canvasGroup, bool state);
// The topmost canvas above the component; null if there is none.
Canvas* GetRootCanvas(const Component& component);
template <class E> constexpr int ToInt(E value) { return static_cast<int>(value); }
} // namespace CExtension
