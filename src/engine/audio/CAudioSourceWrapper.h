#pragma once
#include "engine/CExtendedBehaviour.h"
#include "engine/audio/EAudioType.h"
#include "platform/sound/SoundSource.h"

// A source of the audio pool: knows what it plays, and is free again when that has ended.
class CAudioSourceWrapper final : public CExtendedBehaviour {
    DESCRIBED(CAudioSourceWrapper)

public:
    void Init(Transform* parent);
    SoundSource& Source() const { return *source; }
    EAudioType CurrentlyPlaying = EAudioType::None;
    bool IsPlaying() const { return isPlaying; }

    void StartPlaying() { isPlaying = true; }
    void StopWhilePlaying();
    void StopWhilePlayingSfx();
    void StopWhilePlayingMusic();
    void DoCleanUp();
    // After so many seconds of game time, or the clip's own length; never for a loop.
    void CleanupAfterClipEnds(float duration = -1);

    // Heard from where this object is. The setters below act only on such a source.
    void Set3DMode(Transform& parent);
    CAudioSourceWrapper& SetMinDistance(float distance);
    CAudioSourceWrapper& SetMaxDistance(float distance);
    CAudioSourceWrapper& SetRolloff(RolloffKind mode);

    void FadeIn(float time, float target = 1);  // from silence
    void FadeOut(float time, float target = 0); // from full loudness
    static float ClampVolume(float volume);

private:
    Routine Fade(float level, float target, float rate);
    void StartFade(float level, float target, float time);

    Ref<SoundSource> source;
    Ref<Transform> cachedPoolHolder;
    RoutineHandle fade;
    bool isPlaying = false;
};
