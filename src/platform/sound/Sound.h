// Plays sound events, which the game posts by number. A sound bank assigns the sounds. Event 0 and unknown events are
// silent. Without an audio device, all calls succeed and settings are kept.
#pragma once
#include <cstdint>
#include <string_view>

class SceneObject;
class SoundBank;

namespace Sound {
void LoadBank(std::string_view path); // path below content's sound folder
void UseBank(SoundBank* bank);
void Post(uint32_t event, SceneObject* on); // loops end when the object is destroyed
void SetSwitch(uint32_t group, uint32_t state, SceneObject* on);
void SetState(uint32_t group, uint32_t state); // for the whole game, while a switch belongs to an object
void SetValue(uint32_t id, float value);
void StopAll();
void PauseAll(bool paused);
bool IsPaused();

// In decibels. Groups: MasterVolume, MusicVolume, SfxVolume.
float Level(std::string_view group);
void SetLevel(std::string_view group, float decibels);
} // namespace Sound
