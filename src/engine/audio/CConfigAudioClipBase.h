#pragma once
#include "engine/CConfig.h"
#include "engine/audio/EAudioType.h"
#include "engine/scene/RangedFloat.h"
#include "platform/maths/Random.h"
#include "platform/sound/SoundSource.h"

// A sound: its clips, and the ranges of its random volume and pitch. Derived classes must describe
// FIELDS(id, audioClipType, clips, volume, pitch).
template <class T> class CConfigAudioClipBase : public CConfig<T> {
    DESCRIBED_TEMPLATE(CConfigAudioClipBase, CConfig<T>)

public:
    EAudioType AudioClipType() const { return audioClipType; }
    SoundClip* GetRandomClip() const { return clips.empty() ? nullptr : Random::Pick(clips).Get(); }
    // With a duration above 0, the pitch is changed so that the clip lasts exactly that long.
    void Play(SoundSource& source, SoundGroup group, bool loop, float duration) const {
        SoundClip* clip = GetRandomClip();
        source.SetGroup(group);
        source.SetClip(clip);
        source.SetVolume(volume.Value());
        source.SetLoop(loop);
        source.SetPitch(duration > 0 && clip ? clip->Length() / duration : pitch.Value());
        source.Play();
    }

protected:
    // authored
    EAudioType audioClipType = EAudioType::None;
    std::vector<Ref<SoundClip>> clips;
    RangedFloat volume{1, 1};
    RangedFloat pitch{1, 1};
};
