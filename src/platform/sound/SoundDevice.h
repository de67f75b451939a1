#pragma once

// The audio output.
namespace SoundDevice {
bool Open(); // tries only once; false if there is no audio device
void Close();
} // namespace SoundDevice
