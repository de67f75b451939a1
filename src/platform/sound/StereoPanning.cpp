/*
 * Computes the volume of a sound for each ear from the current state of its object, its source and
 * the first camera. SingleVolume looks at one sound alone; VolumeOf then lowers loops of the same
 * event according to their combined power. Nothing is cached.
 */
#include "platform/sound/StereoPanning.h"
#include "platform/render/Camera.h"
#include "platform/scene/Transform.h"
#include <algorithm>
#include <cmath>

// The transform's type must be exactly Transform; an object with any other type of transform is
// treated as part of the interface.
bool StereoPanning::IsInWorld(const PlayingSound& sound) {
    return sound.on && sound.group == SoundGroup::Sfx && &sound.on->GetTransform().GetType() == &TypeOf<Transform>();
}

// A SoundSource controls how the volume falls with the distance; other sounds fade outside of the screen.
static SoundMixer::StereoVolume SingleVolume(const PlayingSound& sound) {
    float volume = sound.volume * PlayingSounds::Volume(sound.group), side = 0;
    const Camera* camera = Camera::All().empty() ? nullptr : Camera::All().front();
    const SoundSource* source = sound.source.Get();
    if (source)
        volume *= source->Volume();
    if (camera && StereoPanning::IsInWorld(sound) && (!source || source->IsSpatial())) {
        Vec3 position = sound.on->GetTransform().Position(), onScreen = camera->ToViewport(position);
        // A place at 0.75 of the width gives 0.3. The limit of 0.7 keeps the farther ear from
        // falling silent.
        side = std::clamp((onScreen.x - 0.5f) * 1.2f, -0.7f, 0.7f);
        // Without a source the volume halves a quarter of a screen beyond the edge: 1 + 4 * 0.25 =
        // 2.
        if (source)
            volume *= source->Attenuation(Distance(position, camera->Position()));
        else if (float outside = std::max(std::abs(onScreen.x - 0.5f), std::abs(onScreen.y - 0.5f)) - 0.5f; outside > 0)
            volume /= 1 + 4 * outside;
    }
    // The squares of both sides add up to the same power wherever the sound is, so moving sideways
    // doesn't change its loudness.
    return {volume * std::sqrt(1 - side), volume * std::sqrt(1 + side)};
}

// Several equal loops together are no louder than the loudest of them.
SoundMixer::StereoVolume StereoPanning::VolumeOf(const PlayingSound& sound) {
    SoundMixer::StereoVolume own = SingleVolume(sound);
    if (!sound.loops || !sound.event || sound.group != SoundGroup::Sfx)
        return own;
    auto power = [](SoundMixer::StereoVolume volume) {
        return volume.left * volume.left + volume.right * volume.right;
    };
    float loudest = power(own), sum = loudest;
    for (const PlayingSound& other : PlayingSounds::All())
        if (&other != &sound && other.event == sound.event && !other.isStopped) {
            const float one = power(SingleVolume(other));
            loudest = std::max(loudest, one);
            sum += one;
        }
    // Two loops of power 1 each get sqrt(1/2), about 0.71, and together have power 1 again.
    const float factor = sum > 0 ? std::sqrt(loudest / sum) : 1;
    return {own.left * factor, own.right * factor};
}
