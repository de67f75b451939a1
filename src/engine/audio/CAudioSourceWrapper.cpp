/*
 * Wraps one pooled sound source through its cycle of use. A sound may first attach it to a moving
 * object; when the clip ends or is stopped, the clean-up returns it to the pool's parent, resets
 * it and marks it idle. Fades and the timed clean-up are routines of this component, so they can
 * be stopped together.
 */
#include "engine/audio/CAudioSourceWrapper.h"
#include "engine/CTimerExtensionsForBehaviour.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CAudioSourceWrapper, CExtendedBehaviour)
END

void CAudioSourceWrapper::Init(Transform* parent) {
    cachedPoolHolder = parent;
    GetTransform().SetParent(parent);
    source = GetObject().Add<SoundSource>();
}

void CAudioSourceWrapper::StopWhilePlaying() {
    if (!isPlaying)
        return;
    source->Stop();
    DoCleanUp();
}

void CAudioSourceWrapper::StopWhilePlayingSfx() {
    // The stop event reaches each subscribed source, so those playing another kind of sound have
    // to ignore it.
    if (CurrentlyPlaying == EAudioType::Sfx)
        StopWhilePlaying();
}

void CAudioSourceWrapper::StopWhilePlayingMusic() {
    if (CurrentlyPlaying == EAudioType::Music)
        StopWhilePlaying();
}

void CAudioSourceWrapper::DoCleanUp() {
    if (source->IsSpatial()) {
        // Has to come before SetSpatial(false), because these setters do nothing on a source that
        // isn't spatial.
        SetMinDistance(1).SetMaxDistance(500).SetRolloff(RolloffKind::Logarithmic);
        GetTransform().SetParent(cachedPoolHolder.Get());
        source->SetSpatial(false);
        source->SetVolume(1);
    }
    CurrentlyPlaying = EAudioType::None;
    isPlaying = false;
    // Ends a running fade and a pending clean-up timer, which would otherwise act on the next
    // sound played by this source.
    StopRoutines();
}

void CAudioSourceWrapper::CleanupAfterClipEnds(float duration) {
    // A looping clip has no end, so it plays until it is stopped explicitly.
    if (source->Loop())
        return;
    // Negative means that the clip plays at its own length. Without a clip the delay is 0 and the
    // clean-up runs at once.
    if (duration < 0)
        duration = source->Clip() ? source->Clip()->Length() : 0;
    CTimerExtensionsForBehaviour::Timer(
        *this, [this] { DoCleanUp(); }, duration);
}

void CAudioSourceWrapper::Set3DMode(Transform& parent) {
    // Also tells DoCleanUp that the source has to be moved back to the pool's parent.
    source->SetSpatial(true);
    GetTransform().SetParent(&parent);
    GetTransform().SetLocalPosition({});
    GetTransform().SetLocalRotation({});
}

CAudioSourceWrapper& CAudioSourceWrapper::SetMinDistance(float distance) {
    if (source->IsSpatial())
        source->SetMinDistance(distance);
    return *this;
}

CAudioSourceWrapper& CAudioSourceWrapper::SetMaxDistance(float distance) {
    if (source->IsSpatial())
        source->SetMaxDistance(distance);
    return *this;
}

CAudioSourceWrapper& CAudioSourceWrapper::SetRolloff(RolloffKind mode) {
    if (source->IsSpatial())
        source->SetRolloff(mode);
    return *this;
}

// Fades start from a fixed level, 0 here and 1 in FadeOut, whatever the current volume is.
void CAudioSourceWrapper::FadeIn(float time, float target) { StartFade(0, target, time); }

void CAudioSourceWrapper::FadeOut(float time, float target) { StartFade(1, target, time); }

// Stops only an earlier fade: the clean-up at the end of the clip must stay scheduled.
void CAudioSourceWrapper::StartFade(float level, float target, float time) {
    StopRoutine(fade);
    target = ClampVolume(target);
    if (time > 0)
        fade = StartRoutine(Fade(level, target, (level < target ? 1 : -1) / time));
    else
        source->SetVolume(target);
}

Routine CAudioSourceWrapper::Fade(float level, float target, float rate) {
    // The sign of the rate tells on which side of the target the fade must stop.
    while (rate > 0 ? level <= target : level >= target) {
        source->SetVolume(level);
        level += Time::Delta() * rate;
        co_await NextFrame();
    }
    // The last step usually passes the target without being applied, so the exact value is set
    // here.
    source->SetVolume(target);
}

float CAudioSourceWrapper::ClampVolume(float volume) { return Clamp01(volume); }
