#pragma once
#include "engine/CExtendedBehaviour.h"
#include "engine/audio/EAudioType.h"
#include "platform/sound/SoundSource.h"

// A pooled sound source. It knows what it plays, and is free again at the end.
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
    void DoCleanUp(); // frees the source, but doesn't stop its sound
    // Frees the source after `duration` seconds of game time; below 0: after the length of the clip. Loops aren't
    // freed.
    void CleanupAfterClipEnds(float duration = -1);

    // Attaches the source to an object for 3D sound. The setters below affect only 3D sources.
    void Set3DMode(Transform& parent);
    CAudioSourceWrapper& SetMinDistance(float distance);
    CAudioSourceWrapper& SetMaxDistance(float distance);
    CAudioSourceWrapper& SetRolloff(RolloffKind mode);

    void FadeIn(float time, float target = 1);  // from volume 0
    void FadeOut(float time, float target = 0); // from volume 1
    static float ClampVolume(float volume);

private:
    Routine Fade(float level, float target, float rate);
    void StartFade(float level, float target, float time);

    Ref<SoundSource> source;
    Ref<Transform> cachedPoolHolder;
    RoutineHandle fade;
    bool isPlaying = false;
};
