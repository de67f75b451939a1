#include "platform/sound/PlayingSounds.h"
#include "platform/device/Window.h"
#include "platform/render/Camera.h"
#include "platform/scene/Frame.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/sound/MusicPiece.h"
#include "platform/sound/MusicStream.h"
#include "platform/sound/Sound.h"
#include "platform/sound/SoundDevice.h"
#include <algorithm>
#include <cmath>

namespace {
std::vector<PlayingSound> all;
uint32_t lastNumber = 0;
bool hasGivenEars = false;
int framesHeard = 0; // the device's steps since the last whole frame: a minimised game is silent

constexpr float patience = 0.25f; // a short sound that is made later than this comes too late

// What lies on the screen sounds from its middle, and goes on when the fight stands still.
bool StandsInTheWorld(const PlayingSound& sound) {
    return sound.on && sound.group == SoundGroup::Sfx && &sound.on->GetTransform().GetType() == &TypeOf<Transform>();
}

// How loud it is at each ear: from where it stands on the screen, or as its source wants it.
SoundMixer::StereoVolume Hear(const PlayingSound& sound) {
    float volume = sound.volume * PlayingSounds::Volume(sound.group), side = 0;
    const Camera* camera = Camera::All().empty() ? nullptr : Camera::All().front();
    const SoundSource* source = sound.source.Get();
    if (source)
        volume *= source->Volume();
    if (camera && StandsInTheWorld(sound) && (!source || source->IsSpatial())) {
        Vec3 place = sound.on->GetTransform().Position(), seen = camera->ToViewport(place);
        side = std::clamp((seen.x - 0.5f) * 1.2f, -0.7f, 0.7f);
        if (source)
            volume *= source->Carried(Distance(place, camera->Position()));
        else if (float beyond = std::max(std::abs(seen.x - 0.5f), std::abs(seen.y - 0.5f)) - 0.5f; beyond > 0)
            volume /= 1 + 4 * beyond;
    }
    return {volume * std::sqrt(1 - side), volume * std::sqrt(1 + side)};
}

// Fourteen storms are no louder than the nearest of them.
SoundMixer::StereoVolume EarsFor(const PlayingSound& sound) {
    SoundMixer::StereoVolume own = Hear(sound);
    if (!sound.loops || !sound.event || sound.group != SoundGroup::Sfx)
        return own;
    auto power = [](SoundMixer::StereoVolume ears) { return ears.left * ears.left + ears.right * ears.right; };
    float loudest = power(own), sum = loudest;
    for (const PlayingSound& other : all)
        if (&other != &sound && other.event == sound.event && !other.isStopped) {
            const float one = power(Hear(other));
            loudest = std::max(loudest, one);
            sum += one;
        }
    const float share = sum > 0 ? std::sqrt(loudest / sum) : 1;
    return {own.left * share, own.right * share};
}

float PitchOf(const PlayingSound& sound) {
    const SoundSource* source = sound.source.Get();
    return std::clamp(source ? source->Pitch() : sound.pitch, 0.05f, 8.0f);
}

// Music comes back while the last chord of what interrupted it dies away.
bool IsInterrupted(const PlayingSound& sound) {
    return sound.group == SoundGroup::Music && !sound.isInterlude && !sound.source &&
           std::ranges::any_of(all, [&](const PlayingSound& one) {
               return one.isInterlude && !one.isStopped && one.clip &&
                      (one.loops || one.age + sound.fade < one.clip->Length());
           });
}

// Saws and storms wait with the fight behind a menu.
bool StandsStill(const PlayingSound& sound) {
    return sound.loops && !sound.source && Time::Scale() <= 0 && StandsInTheWorld(sound);
}

void Start(PlayingSound& sound, std::shared_ptr<const SoundSamples> samples) {
    const float fade = sound.isInterlude ? 0 : sound.fade; // what interrupts comes with its first stroke
    sound.channel =
        SoundMixer::Get().Start(std::move(samples), EarsFor(sound), PitchOf(sound), sound.loops, fade, sound.begins);
}

// Hands on what its musicians have ready.
void Stream(PlayingSound& sound) {
    if (PlayingSounds::Volume(sound.group) <= 0 || // nobody plays to a deaf house
        (sound.channel && !SoundMixer::Get().WantsPage(sound.channel)))
        return;
    auto page = sound.stream->Next();
    if (page && sound.channel)
        SoundMixer::Get().AddPage(sound.channel, std::move(page));
    else if (page)
        Start(sound, std::move(page));
}

// False when there is nothing more to hear.
bool Advance(PlayingSound& sound, float seconds) {
    SoundClip* clip = sound.clip.Get();
    if (!clip || (sound.loops && sound.hasObject && !sound.on))
        PlayingSounds::End(sound);
    if (sound.isStopped)
        return false;
    const bool isInterrupted = IsInterrupted(sound) || StandsStill(sound);
    if (sound.channel)
        SoundMixer::Get().Hold(sound.channel, isInterrupted, sound.fade);
    if (isInterrupted)
        return true;
    sound.age += seconds * PitchOf(sound);
    if (!sound.loops && sound.age >= clip->Length()) {
        if (sound.stream) // has always another page
            PlayingSounds::End(sound);
        return false;
    }
    if (!PlayingSounds::HasOutput())
        return true;
    if (sound.channel)
        SoundMixer::Get().Change(sound.channel, EarsFor(sound), PitchOf(sound));
    if (sound.stream) {
        Stream(sound);
    } else if (auto samples = sound.channel ? nullptr : clip->Samples()) {
        if (!sound.loops && sound.group == SoundGroup::Sfx && sound.age > patience)
            return false;
        Start(sound, std::move(samples));
    }
    return true;
}

void Step() {
    framesHeard = 0;
    bool isPaused = Sound::IsPaused();
    if (PlayingSounds::HasOutput())
        SoundMixer::Get().SetPaused(isPaused);
    if (isPaused)
        return;
    float seconds = Time::RealDelta();
    std::erase_if(all, [&](PlayingSound& sound) { return !Advance(sound, seconds); });
}

[[maybe_unused]] const bool isRegistered = [] {
    Frame::Add(Phase::End, Step);
    Frame::Add(Phase::Device, [] {
        if (++framesHeard > 2 && PlayingSounds::HasOutput())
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
        sound.stream = piece->Stream(sound.higher);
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
    auto found = std::ranges::find(all, number, &PlayingSound::number);
    return found == all.end() || found->isStopped ? nullptr : &*found;
}

std::vector<PlayingSound>& All() { return all; }

bool HasOutput() { return hasGivenEars || (Window::Kind() == WindowKind::Shown && SoundDevice::Open()); }

void SetOutput(bool on) { hasGivenEars = on; }
} // namespace PlayingSounds
