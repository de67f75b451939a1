#include "platform/sound/Soundings.h"
#include "platform/device/Window.h"
#include "platform/render/Camera.h"
#include "platform/scene/Frame.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/sound/MusicPiece.h"
#include "platform/sound/Performance.h"
#include "platform/sound/Sound.h"
#include "platform/sound/SoundDevice.h"
#include <algorithm>
#include <cmath>

namespace {
std::vector<Sounding> all;
uint32_t lastNumber = 0;
bool hasGivenEars = false;
int framesHeard = 0; // the device's steps since the last whole frame: a minimised game is silent

constexpr float patience = 0.25f; // a short sound that is made later than this comes too late

// What lies on the screen sounds from its middle, and goes on when the fight stands still.
bool StandsInTheWorld(const Sounding& sounding) {
    return sounding.on && sounding.group == SoundGroup::Sfx &&
           &sounding.on->GetTransform().GetType() == &TypeOf<Transform>();
}

// How loud it is at each ear: from where it stands on the screen, or as its voice wants it.
SoundMixer::Ears Hear(const Sounding& sounding) {
    float volume = sounding.volume * Soundings::Volume(sounding.group), side = 0;
    const Camera* camera = Camera::All().empty() ? nullptr : Camera::All().front();
    const Voice* voice = sounding.voice.Get();
    if (voice)
        volume *= voice->Volume();
    if (camera && StandsInTheWorld(sounding) && (!voice || voice->IsSpatial())) {
        Vec3 place = sounding.on->GetTransform().Position(), seen = camera->ToViewport(place);
        side = std::clamp((seen.x - 0.5f) * 1.2f, -0.7f, 0.7f);
        if (voice)
            volume *= voice->Carried(Distance(place, camera->Position()));
        else if (float beyond = std::max(std::abs(seen.x - 0.5f), std::abs(seen.y - 0.5f)) - 0.5f; beyond > 0)
            volume /= 1 + 4 * beyond;
    }
    return {volume * std::sqrt(1 - side), volume * std::sqrt(1 + side)};
}

// Fourteen storms are no louder than the nearest of them.
SoundMixer::Ears EarsFor(const Sounding& sounding) {
    SoundMixer::Ears own = Hear(sounding);
    if (!sounding.loops || !sounding.event || sounding.group != SoundGroup::Sfx)
        return own;
    auto power = [](SoundMixer::Ears ears) { return ears.left * ears.left + ears.right * ears.right; };
    float loudest = power(own), sum = loudest;
    for (const Sounding& other : all)
        if (&other != &sounding && other.event == sounding.event && !other.isStopped) {
            const float one = power(Hear(other));
            loudest = std::max(loudest, one);
            sum += one;
        }
    const float share = sum > 0 ? std::sqrt(loudest / sum) : 1;
    return {own.left * share, own.right * share};
}

float PitchOf(const Sounding& sounding) {
    const Voice* voice = sounding.voice.Get();
    return std::clamp(voice ? voice->Pitch() : sounding.pitch, 0.05f, 8.0f);
}

// Music comes back while the last chord of what interrupted it dies away.
bool IsInterrupted(const Sounding& sounding) {
    return sounding.group == SoundGroup::Music && !sounding.isInterlude && !sounding.voice &&
           std::ranges::any_of(all, [&](const Sounding& one) {
               return one.isInterlude && !one.isStopped && one.clip &&
                      (one.loops || one.age + sounding.fade < one.clip->Length());
           });
}

// Saws and storms wait with the fight behind a menu.
bool StandsStill(const Sounding& sounding) {
    return sounding.loops && !sounding.voice && Time::Scale() <= 0 && StandsInTheWorld(sounding);
}

void Start(Sounding& sounding, std::shared_ptr<const SoundSamples> samples) {
    const float fade = sounding.isInterlude ? 0 : sounding.fade; // what interrupts comes with its first stroke
    sounding.channel = SoundMixer::Get().Start(std::move(samples), EarsFor(sounding), PitchOf(sounding), sounding.loops,
                                               fade, sounding.begins);
}

// Hands on what its musicians have ready.
void Perform(Sounding& sounding) {
    if (Soundings::Volume(sounding.group) <= 0 || // nobody plays to a deaf house
        (sounding.channel && !SoundMixer::Get().WantsPage(sounding.channel)))
        return;
    auto page = sounding.performance->Next();
    if (page && sounding.channel)
        SoundMixer::Get().AddPage(sounding.channel, std::move(page));
    else if (page)
        Start(sounding, std::move(page));
}

// False when there is nothing more to hear.
bool Advance(Sounding& sounding, float seconds) {
    SoundClip* clip = sounding.clip.Get();
    if (!clip || (sounding.loops && sounding.hasObject && !sounding.on))
        Soundings::End(sounding);
    if (sounding.isStopped)
        return false;
    const bool isInterrupted = IsInterrupted(sounding) || StandsStill(sounding);
    if (sounding.channel)
        SoundMixer::Get().Hold(sounding.channel, isInterrupted, sounding.fade);
    if (isInterrupted)
        return true;
    sounding.age += seconds * PitchOf(sounding);
    if (!sounding.loops && sounding.age >= clip->Length()) {
        if (sounding.performance) // has always another page
            Soundings::End(sounding);
        return false;
    }
    if (!Soundings::HasEars())
        return true;
    if (sounding.channel)
        SoundMixer::Get().Change(sounding.channel, EarsFor(sounding), PitchOf(sounding));
    if (sounding.performance) {
        Perform(sounding);
    } else if (auto samples = sounding.channel ? nullptr : clip->Samples()) {
        if (!sounding.loops && sounding.group == SoundGroup::Sfx && sounding.age > patience)
            return false;
        Start(sounding, std::move(samples));
    }
    return true;
}

void Step() {
    framesHeard = 0;
    bool isPaused = Sound::IsPaused();
    if (Soundings::HasEars())
        SoundMixer::Get().SetPaused(isPaused);
    if (isPaused)
        return;
    float seconds = Time::RealDelta();
    std::erase_if(all, [&](Sounding& sounding) { return !Advance(sounding, seconds); });
}

[[maybe_unused]] const bool isHung = [] {
    Frame::Add(Phase::End, Step);
    Frame::Add(Phase::Device, [] {
        if (++framesHeard > 2 && Soundings::HasEars())
            SoundMixer::Get().SetPaused(true);
    });
    Frame::AddReset([] {
        SoundMixer::Get().Reset();
        all.clear();
    });
    return true;
}();
} // namespace

namespace Soundings {
uint32_t Begin(Sounding sounding) {
    sounding.number = ++lastNumber;
    if (auto* piece = dynamic_cast<MusicPiece*>(sounding.clip.Get()))
        sounding.performance = piece->Perform(sounding.higher);
    all.push_back(std::move(sounding));
    Advance(all.back(), 0);
    return lastNumber;
}

void End(Sounding& sounding) {
    sounding.isStopped = true;
    if (sounding.channel)
        SoundMixer::Get().Stop(sounding.channel, sounding.fade);
}

Sounding* Find(uint32_t number) {
    auto found = std::ranges::find(all, number, &Sounding::number);
    return found == all.end() || found->isStopped ? nullptr : &*found;
}

std::vector<Sounding>& All() { return all; }

bool HasEars() { return hasGivenEars || (Window::Kind() == WindowKind::Shown && SoundDevice::Open()); }

void GiveEars(bool on) { hasGivenEars = on; }
} // namespace Soundings
