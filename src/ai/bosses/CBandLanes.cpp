/*
 * At build time, places a row of safe zones along each lane and hands their references to the
 * CBossPattern on the same object as its freePositions.
 */
#include "ai/bosses/CBandLanes.h"
#include "ai/bosses/CBossPattern.h"
#include "ai/bosses/CBossPatternSafeZone.h"
#include "battle/rooms/kit/Furnish.h"
#include "platform/content/BuildReport.h"
#include "platform/text/Text.h"

DESCRIBE(CBandLanes, Component)
    FIELDS(lanes, depth, radius, apart, bend, bendDepth)
END

void CBandLanes::OnBuild(BuildReport& report) {
    auto* band = Get<CBossPattern>();
    if (!band)
        return report.Error("lanes lead through a CBossPattern", this);
    std::vector<std::string> zones;
    for (float lane : lanes)
        for (float z = 0; z <= depth; z += apart) {
            // Runs from 0 up to 2 and starts over; the upper half is mirrored, so the lane
            // zigzags. With bendDepth 4 and bend 2, z = 6 gives 1.5, mirrored 0.5, a shift of 1.
            float way = std::fmod(z / bendDepth, 2.0f);
            SceneObject& zone = Furnish::Add(GetObject(), "Free " + ToText(zones.size()),
                                             {lane + bend * (way < 1 ? way : 2 - way), 0, z});
            Furnish::Set(*zone.Add<CBossPatternSafeZone>(), zone, {{"radius", ToText(radius)}}, report);
            zones.push_back("#" + std::string(zone.Name()) + ":CBossPatternSafeZone");
        }
    Furnish::Set(*band, GetObject(), {{"freePositions", Furnish::List(zones)}}, report);
}
