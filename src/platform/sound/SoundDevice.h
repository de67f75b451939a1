#pragma once

// The machine's loudspeaker.
namespace SoundDevice {
bool Open(); // once; false: the machine has none
void Close();
} // namespace SoundDevice
