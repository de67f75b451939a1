#pragma once
#include "engine/CConfig.h"
#include "engine/audio/EAudioType.h"
#include "engine/scene/RangedFloat.h"
#include "platform/maths/Random.h"
#include "platform/sound/SoundSource.h"

// A sound of the game: its variants, and how loud and high each time. A class that derives from it describes
// FIELDS(id, audioClipType, clips, volume, pitch).
template <class T> class CConfigAudioClipBase : public CConfig<T> {
    DESCRIBED_TEMPLATE(CConfigAudioClipBase, CConfig<T>)

public:
    EAudioType AudioClipType() const { return audioClipType; }
    SoundClip* GetRandomClip() const { return clips.empty() ? nullptr : Random::Pick(clips).Get(); }
    // With a duration above 0 the clip lasts exactly that long.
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
