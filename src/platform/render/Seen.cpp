#include "platform/render/Seen.h"

// Never destroyed: components may end after everything else.
Roster<Renderer>& Seen::Renderers() {
    static auto& all = *new Roster<Renderer>;
    return all;
}

Roster<Light>& Seen::Lights() {
    static auto& all = *new Roster<Light>;
    return all;
}

Roster<LitPlace>& Seen::LitPlaces() {
    static auto& all = *new Roster<LitPlace>;
    return all;
}
