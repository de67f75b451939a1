#pragma once
#include "platform/scene/Component.h"

class CWalker;
class RectTransform;

// Button handlers of the demonstration "showcase".
class CShowcase final : public Component {
    DESCRIBED(CShowcase)

public:
    void button_Call();             // another champion walks in, or the last one leaves
    void slider_Speed(float speed); // of all walkers
    void button_Panel();            // slides in and out

private:
    // authored
    Ref<CWalker> first;
    Ref<SceneObject> guest; // template
    Vec3 door;
    Ref<RectTransform> panel;
    Vec2 panelIn, panelOut;

    Ref<CWalker> second;
    float speed = 4;
    bool isPanelIn = true;
};
