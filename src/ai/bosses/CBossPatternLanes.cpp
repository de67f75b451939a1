/*
 * Turns lane settings into safe zones while the scene is built: each lane gets a zone every apart
 * units from 0 to depth, and the finished list becomes the band's freePositions. It needs apart
 * above 0, or the inner loop wouldn't end.
 */
#include "ai/bosses/CBossPatternLanes.h"
#include "ai/bosses/CBossPattern.h"
#include "ai/bosses/CBossPatternSafeZone.h"
#include "battle/rooms/builder/SceneBuilder.h"
#include "platform/content/BuildContext.h"
#include "platform/text/Text.h"

DESCRIBE(CBossPatternLanes, Component)
    FIELDS(lanes, depth, radius, apart, bend, bendDepth)
END

void CBossPatternLanes::OnBuild(BuildContext& context) {
    auto* band = Get<CBossPattern>();
    if (!band)
        return context.Error("the lanes need a CBossPattern on the same object", this);
    std::vector<std::string> zones;
    for (float lane : lanes)
        for (float z = 0; z <= depth; z += apart) {
            // A triangle wave: with bendDepth 5 and bend 3, z = 8 gives 1.6, mirrored to 0.4, so
            // the zone shifts by 1.2.
            float phase = std::fmod(z / bendDepth, 2.0f);
            SceneObject& zone = SceneBuilder::Add(GetObject(), "Free " + ToText(zones.size()),
                                                  {lane + bend * (phase < 1 ? phase : 2 - phase), 0, z});
            SceneBuilder::Set(*zone.Add<CBossPatternSafeZone>(), zone, {{"radius", ToText(radius)}}, context);
            // The running number goes on across lanes, so the names differ and each reference can
            // find its own zone.
            zones.push_back("#" + std::string(zone.Name()) + ":CBossPatternSafeZone");
        }
    SceneBuilder::Set(*band, GetObject(), {{"freePositions", SceneBuilder::List(zones)}}, context);
}
