/*
 * Declares the volume, mute, stop and fade controls shared by audio controllers, whatever their
 * key type. The template on top looks up the sound and plays it on a source taken from here.
 */
#pragma once
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviour.h"
#include "engine/audio/CAudioSourcePool.h"

// Non-template part of CAudioControllerBase<T, U>.
class CAudioControllerCore : public CExtendedBehaviour {
    DESCRIBED(CAudioControllerCore)

public:
    // These names select the group in Sound::SetLevel and Sound::Level.
    static constexpr std::string_view ExposedMasterGroupVolumeParameter = "MasterVolume";
    static constexpr std::string_view ExposedMusicGroupVolumeParameter = "MusicVolume";
    static constexpr std::string_view ExposedSfxGroupVolumeParameter = "SfxVolume";

    // Must run before the first sound; an override has to call it, since the pool is created here.
    virtual void Init();

    // Volumes from 0 to 1.
    void SetGlobalVolume(float volume);
    void SetMusicVolume(float volume);
    void SetSfxVolume(float volume);
    float GetGlobalVolume() const;
    void MuteAll(bool mute);
    void MuteAllMusic(bool mute);
    void MuteAllSfx(bool mute);

    // These affect only the sources created by Init.
    void StopAll();
    void StopAllMusic() { onMusicStopped.Invoke(); }
    void StopAllSfx() { onSfxStopped.Invoke(); }
    void PauseAudioListener(bool pause);
    // Fades the source that was used last.
    void FadeIn(float time, float target = 1);
    void FadeOut(float time, float target = 0);

    // Inverse of LinearToDecibels for volumes above 0: -20 dB gives 0.1.
    static float DecibelsToLinear(float decibels);
    static float LinearToDecibels(float volume); // -80 for volume 0
    static float ClampVolume(float volume);

protected:
    CAudioSourceWrapper& TakeSource();

    // authored
    int poolSize = 0;
    Ref<Transform> poolHolder;

private:
    // Null until Init.
    std::unique_ptr<CAudioSourcePool> audioSourcePool;
    // A Ref, because a source attached to another object can be destroyed with it.
    Ref<CAudioSourceWrapper> recentlyUsedAudioSource;
    CEvent<> onSfxStopped, onMusicStopped;
};
