#pragma once
#include "platform/scene/Component.h"

class CWalker;
class RectTransform;

// What the workshop's buttons do.
class CShowcase final : public Component {
    DESCRIBED(CShowcase)

public:
    void button_Call();             // another hunter comes through the door, or the last one leaves
    void slider_Speed(float speed); // of all who walk
    void button_Panel();            // slides in, and out again

private:
    // authored
    Ref<CWalker> first;
    Ref<SceneObject> guest; // a template
    Vec3 door;
    Ref<RectTransform> panel;
    Vec2 panelIn, panelOut;

    Ref<CWalker> second;
    float speed = 4;
    bool isPanelIn = true;
};
