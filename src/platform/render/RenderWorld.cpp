#include "platform/render/RenderWorld.h"

// Never destroyed, because components may be destroyed after all other statics.
ActiveList<Renderer>& RenderWorld::Renderers() {
    static auto& all = *new ActiveList<Renderer>;
    return all;
}

ActiveList<Light>& RenderWorld::Lights() {
    static auto& all = *new ActiveList<Light>;
    return all;
}

ActiveList<LitFloor>& RenderWorld::LitFloors() {
    static auto& all = *new ActiveList<LitFloor>;
    return all;
}
