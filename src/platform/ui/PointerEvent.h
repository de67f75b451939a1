#pragma once
#include "platform/core/Object.h"
#include "platform/maths/Maths.h"

class Component;
class Graphic;
class SceneObject;

// What a finger does, in screen pixels.
struct PointerEvent {
    int finger = 0;
    int button = 0; // 0: the primary one
    Vec2 position;
    Vec2 pressPosition;
    Vec2 delta; // since the last frame
    bool isDragging = false;
    bool usesThreshold = true; // cleared by OnPotentialDrag: a drag begins with the first pixel
    Ref<SceneObject> pressed;  // who took the press
    Ref<SceneObject> dragged;  // who takes the drag
};

// An element under a pointer.
struct PointerHit {
    SceneObject* object = nullptr;
    Component* raycaster = nullptr;
    int drawOrder = 0; // the highest is in front
};

ENUM(PointerHook, uint8_t, Down, Up, Click, PotentialDrag, BeginDrag, Drag, EndDrag)

// Hands the event to the nearest taker above.
void PassUp(Component& from, PointerHook hook, PointerEvent& event);
