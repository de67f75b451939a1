/*
 * Connects SDL's audio callback to SoundMixer, which fills each buffer with interleaved float
 * stereo. The stage remembers the outcome of Open, so a failed attempt is not repeated, while
 * Close after a success allows a new one.
 */
#include "platform/sound/SoundDevice.h"
#include "platform/core/Log.h"
#include "platform/sound/SoundMixer.h"
#include <SDL.h>

namespace {
enum class Stage { Untried, Open, Missing } stage = Stage::Untried;
SDL_AudioDeviceID device = 0;

void Fill(void*, uint8_t* stream, int length) {
    SoundMixer::Get().Fill({reinterpret_cast<float*>(stream), static_cast<size_t>(length) / sizeof(float)});
}
} // namespace

bool SoundDevice::Open() {
    if (stage != Stage::Untried)
        return stage == Stage::Open;
    // Set before the attempt, so that a failure at either SDL call leaves later calls returning
    // false at once.
    stage = Stage::Missing;
    SDL_AudioSpec wanted{};
    wanted.freq = SoundMixer::rate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = 1024;
    wanted.callback = Fill;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0 ||
        (device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0)) == 0) {
        Log::Error(std::string("No sound output: ") + SDL_GetError());
        return false;
    }
    // SDL opens a device paused; the callback runs only from here on.
    SDL_PauseAudioDevice(device, 0);
    stage = Stage::Open;
    return true;
}

void SoundDevice::Close() {
    if (stage != Stage::Open)
        return;
    SDL_CloseAudioDevice(device);
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    stage = Stage::Untried;
}
