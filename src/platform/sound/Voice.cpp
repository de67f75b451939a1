/*
 * Plays a clip through Soundings and keeps only the handle `playing`, which is looked up at each
 * use, so a sounding that can't be found counts as not playing.
 */
#include "platform/sound/Voice.h"
#include "platform/sound/Soundings.h"
#include <algorithm>

DESCRIBE(Voice, Component)
    FIELDS(clip, group, loop, volume, pitch, spatial, minDistance, maxDistance, rolloff)
END

void Voice::Play() {
    Stop();
    if (!clip)
        return;
    Sounding sounding;
    sounding.on = &GetObject();
    sounding.hasObject = true;
    sounding.clip = clip;
    sounding.group = group;
    sounding.loops = loop;
    sounding.voice = this;
    playing = Soundings::Begin(std::move(sounding));
}

void Voice::Stop() {
    if (Sounding* sounding = Soundings::Find(playing))
        Soundings::End(*sounding);
    playing = 0;
}

bool Voice::IsPlaying() const { return Soundings::Find(playing) != nullptr; }

void Voice::OnDisable() { Stop(); }

float Voice::Carried(float distance) const {
    // These limits keep near above zero for the division and far from falling below near, as clamp
    // requires. With near 1, far 5 and distance 3, Logarithmic gives 1/3, otherwise 0.5.
    float near = std::max(minDistance, 0.01f), far = std::max(maxDistance, near);
    distance = std::clamp(distance, near, far);
    if (rolloff == RolloffKind::Logarithmic)
        return near / distance;
    return far > near ? (far - distance) / (far - near) : 1;
}
