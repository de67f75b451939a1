#pragma once
#include "engine/audio/CAudioControllerCore.h"
#include "engine/audio/CConfigAudioClipBase.h"

// Plays sounds by key. T is the key type, U the type of the sound assets.
template <class T, class U> class CAudioControllerBase : public CAudioControllerCore {
    DESCRIBED_TEMPLATE(CAudioControllerBase, CAudioControllerCore)

public:
    virtual U* GetAudioClip(T key) = 0;

    // Returns the source that plays it; null if the key has no sound. With a duration, the sound is stretched to it.
    CAudioSourceWrapper* PlayClip(T key, bool loop) { return PlayClip(key, -1, loop); }
    CAudioSourceWrapper* PlayClip(T key, float duration, bool loop) { return Play(key, nullptr, duration, loop); }
    // The sound follows the position of `parent`.
    CAudioSourceWrapper* PlayClip3D(T key, Transform& parent, bool loop) { return PlayClip3D(key, parent, -1, loop); }
    CAudioSourceWrapper* PlayClip3D(T key, Transform& parent, float duration, bool loop) {
        return Play(key, &parent, duration, loop);
    }

private:
    CAudioSourceWrapper* Play(T key, Transform* parent, float duration, bool loop) {
        CAudioSourceWrapper& source = TakeSource();
        const CConfigAudioClipBase<T>* asset = GetAudioClip(key);
        if (!asset)
            return nullptr;
        if (parent)
            source.Set3DMode(*parent);
        bool isSfx = asset->AudioClipType() == EAudioType::Sfx;
        source.CurrentlyPlaying = isSfx ? EAudioType::Sfx : EAudioType::Music;
        asset->Play(source.Source(), isSfx ? SoundGroup::Sfx : SoundGroup::Music, loop, duration);
        source.StartPlaying();
        source.CleanupAfterClipEnds(duration);
        return &source;
    }
};
