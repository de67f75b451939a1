/*
 * Controls group volumes and the sources that play sounds. Init builds the pool and subscribes its
 * sources to the stop events; after that, TakeSource supplies a free source for each sound and
 * remembers it for fading. Volumes are clamped, converted to decibels and passed to the sound
 * system, which holds the only copy of them.
 */
#include "engine/audio/CAudioControllerCore.h"
#include "platform/scene/Transform.h"
#include "platform/sound/Sound.h"
#include <cmath>

DESCRIBE(CAudioControllerCore, CExtendedBehaviour)
    FIELDS(poolSize, poolHolder)
END

void CAudioControllerCore::Init() {
    audioSourcePool = std::make_unique<CAudioSourcePool>(poolHolder.Get(), poolSize);
    // Sources that the pool adds later don't pass through this loop and so get no stop events.
    for (const Ref<CAudioSourceWrapper>& source : audioSourcePool->Items()) {
        onSfxStopped += Bind<&CAudioSourceWrapper::StopWhilePlayingSfx>(source.Get());
        onMusicStopped += Bind<&CAudioSourceWrapper::StopWhilePlayingMusic>(source.Get());
    }
}

CAudioSourceWrapper& CAudioControllerCore::TakeSource() {
    Require(audioSourcePool != nullptr, "A sound was played before Init");
    CAudioSourceWrapper& source = audioSourcePool->GetSourceNotPlaying();
    recentlyUsedAudioSource = &source;
    return source;
}

static void SetLevel(std::string_view group, float volume) {
    // Clamping comes first because a negative volume has no logarithm. Volume 1 gives 0 dB, 0.5
    // about -6 dB, and 0 gives -80 dB.
    Sound::SetLevel(group, CAudioControllerCore::LinearToDecibels(CAudioControllerCore::ClampVolume(volume)));
}

void CAudioControllerCore::SetGlobalVolume(float volume) { SetLevel(ExposedMasterGroupVolumeParameter, volume); }

void CAudioControllerCore::SetMusicVolume(float volume) { SetLevel(ExposedMusicGroupVolumeParameter, volume); }

void CAudioControllerCore::SetSfxVolume(float volume) { SetLevel(ExposedSfxGroupVolumeParameter, volume); }

float CAudioControllerCore::GetGlobalVolume() const {
    // After muting, the level of -80 dB reads back as 0.0001, not as exactly 0.
    return DecibelsToLinear(Sound::Level(ExposedMasterGroupVolumeParameter));
}

// The earlier volume isn't kept: unmuting sets full volume.
void CAudioControllerCore::MuteAll(bool mute) { SetGlobalVolume(mute ? 0 : 1); }

void CAudioControllerCore::MuteAllMusic(bool mute) { SetMusicVolume(mute ? 0 : 1); }

void CAudioControllerCore::MuteAllSfx(bool mute) { SetSfxVolume(mute ? 0 : 1); }

void CAudioControllerCore::StopAll() {
    StopAllMusic();
    StopAllSfx();
}

void CAudioControllerCore::PauseAudioListener(bool pause) { Sound::PauseAll(pause); }

void CAudioControllerCore::FadeIn(float time, float target) {
    // Empty until a source has been taken; then there is nothing to fade.
    if (recentlyUsedAudioSource)
        recentlyUsedAudioSource->FadeIn(time, target);
}

void CAudioControllerCore::FadeOut(float time, float target) {
    if (recentlyUsedAudioSource)
        recentlyUsedAudioSource->FadeOut(time, target);
}

float CAudioControllerCore::DecibelsToLinear(float decibels) { return std::pow(10.0f, decibels / 20); }

// The logarithm of 0 is minus infinity, hence the fixed value.
float CAudioControllerCore::LinearToDecibels(float volume) { return volume == 0 ? -80 : 20 * std::log10(volume); }

float CAudioControllerCore::ClampVolume(float volume) { return Clamp01(volume); }
