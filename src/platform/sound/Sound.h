// Events by number, as the game posts them. One bank gives each event its sounds. Event 0 and unknown numbers are
// silent, and so is a machine without a sound device: the calls succeed and keep what was set.
#pragma once
#include <cstdint>
#include <string_view>

class SceneObject;
class SoundBank;

namespace Sound {
void LoadBank(std::string_view path); // of content's sound folder
void UseBank(SoundBank* bank);
void Post(uint32_t event, SceneObject* on); // a loop ends with its object
void SetSwitch(uint32_t group, uint32_t state, SceneObject* on);
void SetState(uint32_t group, uint32_t state); // of the whole game
void SetValue(uint32_t id, float value);
void StopAll();
void PauseAll(bool paused);
bool IsPaused();

// In decibels: MasterVolume, MusicVolume, SfxVolume.
float Level(std::string_view group);
void SetLevel(std::string_view group, float decibels);
} // namespace Sound
