#include "platform/sound/SoundDevice.h"
#include "platform/core/Log.h"
#include "platform/sound/SoundMixer.h"
#include <SDL.h>
#include <SDL_mixer.h>

namespace {
enum class Stage { Untried, Open, Missing } stage = Stage::Untried;

void Fill(void*, uint8_t* stream, int length) {
    SoundMixer::Get().Fill({reinterpret_cast<float*>(stream), static_cast<size_t>(length) / sizeof(float)});
}
} // namespace

bool SoundDevice::Open() {
    if (stage != Stage::Untried)
        return stage == Stage::Open;
    stage = Stage::Missing;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0 ||
        Mix_OpenAudioDevice(SoundMixer::rate, AUDIO_F32SYS, 2, 1024, nullptr, 0) != 0) {
        Log::Info(std::string("The game is silent: ") + SDL_GetError());
        return false;
    }
    Mix_HookMusic(Fill, nullptr);
    stage = Stage::Open;
    return true;
}

void SoundDevice::Close() {
    if (stage != Stage::Open)
        return;
    Mix_HookMusic(nullptr, nullptr);
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    stage = Stage::Untried;
}
