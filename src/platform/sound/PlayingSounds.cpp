#include "platform/sound/PlayingSounds.h"
#include "platform/device/Window.h"
#include "platform/scene/Frame.h"
#include "platform/scene/Time.h"
#include "platform/sound/MusicPiece.h"
#include "platform/sound/MusicStream.h"
#include "platform/sound/Sound.h"
#include "platform/sound/SoundDevice.h"
#include "platform/sound/StereoPanning.h"
#include <algorithm>
#include <cmath>

namespace {
std::vector<PlayingSound> all;
uint32_t lastNumber = 0;
bool isOutputForced = false;
// Device steps since the last full frame; more than two mean that the game is minimised, and mute it.
int deviceSteps = 0;

constexpr float latestStart = 0.25f; // seconds: a short sound that isn't ready by then is skipped

float PitchOf(const PlayingSound& sound) {
    const SoundSource* source = sound.source.Get();
    return std::clamp(source ? source->Pitch() : sound.pitch, 0.05f, 8.0f);
}

// Music resumes while the last notes of the interlude fade out.
bool IsInterrupted(const PlayingSound& sound) {
    return sound.group == SoundGroup::Music && !sound.isInterlude && !sound.source &&
           std::ranges::any_of(all, [&](const PlayingSound& one) {
               return one.isInterlude && !one.isStopped && one.clip &&
                      (one.loops || one.age + sound.fade < one.clip->Length());
           });
}

// Loops in the world pause together with the fight.
bool IsPausedWithTheGame(const PlayingSound& sound) {
    return sound.loops && !sound.source && Time::Scale() <= 0 && StereoPanning::IsInWorld(sound);
}

void Start(PlayingSound& sound, std::shared_ptr<const SoundSamples> samples) {
    const float fade = sound.isInterlude ? 0 : sound.fade; // interludes start without fading in
    sound.channel = SoundMixer::Get().Start(std::move(samples), StereoPanning::VolumeOf(sound), PitchOf(sound),
                                            sound.loops, fade, sound.start);
}

// Passes the next page of music to the mixer when it is ready.
void Stream(PlayingSound& sound) {
    if (PlayingSounds::Volume(sound.group) <= 0 || // don't synthesise muted music
        (sound.channel && !SoundMixer::Get().WantsPage(sound.channel)))
        return;
    auto page = sound.stream->Next();
    if (page && sound.channel)
        SoundMixer::Get().AddPage(sound.channel, std::move(page));
    else if (page)
        Start(sound, std::move(page));
}

// Returns false if the sound has ended.
bool Advance(PlayingSound& sound, float seconds) {
    SoundClip* clip = sound.clip.Get();
    if (!clip || (sound.loops && sound.hasObject && !sound.on))
        PlayingSounds::End(sound);
    if (sound.isStopped)
        return false;
    const bool isInterrupted = IsInterrupted(sound) || IsPausedWithTheGame(sound);
    if (sound.channel)
        SoundMixer::Get().Hold(sound.channel, isInterrupted, sound.fade);
    if (isInterrupted)
        return true;
    sound.age += seconds * PitchOf(sound);
    if (!sound.loops && sound.age >= clip->Length()) {
        if (sound.stream) // a stream would otherwise continue with the next page
            PlayingSounds::End(sound);
        return false;
    }
    if (!PlayingSounds::HasOutput())
        return true;
    if (sound.channel)
        SoundMixer::Get().Change(sound.channel, StereoPanning::VolumeOf(sound), PitchOf(sound));
    if (sound.stream) {
        Stream(sound);
    } else if (auto samples = sound.channel ? nullptr : clip->Samples()) {
        if (!sound.loops && sound.group == SoundGroup::Sfx && sound.age > latestStart)
            return false;
        Start(sound, std::move(samples));
    }
    return true;
}

void Step() {
    deviceSteps = 0;
    bool isPaused = Sound::IsPaused();
    if (PlayingSounds::HasOutput())
        SoundMixer::Get().SetPaused(isPaused);
    if (isPaused)
        return;
    float seconds = Time::RealDelta();
    std::erase_if(all, [&](PlayingSound& sound) { return !Advance(sound, seconds); });
}

[[maybe_unused]] const bool arePlayingSoundsRegistered = [] {
    Frame::Add(Phase::End, Step);
    Frame::Add(Phase::Device, [] {
        if (++deviceSteps > 2 && PlayingSounds::HasOutput())
            SoundMixer::Get().SetPaused(true);
    });
    Frame::AddReset([] {
        SoundMixer::Get().Reset();
        all.clear();
    });
    return true;
}();
} // namespace

namespace PlayingSounds {
uint32_t Begin(PlayingSound sound) {
    sound.number = ++lastNumber;
    if (auto* piece = dynamic_cast<MusicPiece*>(sound.clip.Get()))
        sound.stream = piece->Stream(sound.transposition);
    all.push_back(std::move(sound));
    Advance(all.back(), 0);
    return lastNumber;
}

void End(PlayingSound& sound) {
    sound.isStopped = true;
    if (sound.channel)
        SoundMixer::Get().Stop(sound.channel, sound.fade);
}

PlayingSound* Find(uint32_t number) {
    PlayingSound* found = FindIn(all, number, &PlayingSound::number);
    return found && !found->isStopped ? found : nullptr;
}

std::vector<PlayingSound>& All() { return all; }

bool HasOutput() { return isOutputForced || (Window::Kind() == WindowKind::Shown && SoundDevice::Open()); }

void SetOutput(bool on) { isOutputForced = on; }
} // namespace PlayingSounds
