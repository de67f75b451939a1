#pragma once
#include "platform/sound/PlayingSounds.h"

// How loud a sound is on the left and on the right, from the position of its object on the screen.
namespace StereoPanning {
SoundMixer::StereoVolume VolumeOf(const PlayingSound& sound);
bool IsInWorld(const PlayingSound& sound); // false: music, or a sound of the user interface, which is centred
} // namespace StereoPanning
