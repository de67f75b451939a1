#pragma once
#include "platform/core/Object.h"
#include "platform/maths/Maths.h"

class Component;
class SceneObject;

// State of one pointer, in screen pixels.
struct PointerEvent {
    int finger = 0;
    int button = 0; // 0: primary
    Vec2 position;
    Vec2 pressPosition;
    Vec2 delta;         // since the last frame
    float farthest = 0; // greatest distance from pressPosition until now
    bool isDragging = false;
    bool usesThreshold = true; // OnPotentialDrag may clear it: then the first pixel starts the drag
    bool isBlocked = false;    // OnClick of an invisible blocker sets it: the tap was meant for what is behind it
    Ref<SceneObject> pressed;  // object that received the press
    Ref<SceneObject> dragged;  // object that receives the drag
};

// An element at the pointer's position.
struct PointerHit {
    SceneObject* object = nullptr;
    int drawOrder = 0; // highest: in front
};

ENUM(PointerHook, uint8_t, Down, Up, Click, PotentialDrag, BeginDrag, Drag, EndDrag)

// Sends the event to the nearest receiver above the component.
void PassUp(Component& from, PointerHook hook, PointerEvent& event);
