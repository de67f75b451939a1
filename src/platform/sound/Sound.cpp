#include "platform/sound/Sound.h"
#include "platform/content/Content.h"
#include "platform/core/Log.h"
#include "platform/scene/Frame.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/sound/MusicPiece.h"
#include "platform/sound/PlayingSounds.h"
#include "platform/sound/SoundBank.h"
#include <algorithm>
#include <cmath>

namespace {
constexpr std::string_view levelNames[] = {"MasterVolume", "MusicVolume", "SfxVolume"};

struct Chosen {
    Ref<SceneObject> on; // none: of the whole game
    uint32_t group, state;
};

// Kinds that sound alike are one crowd.
struct Posted {
    uint32_t event;
    const SoundClip* clip;
    float pitch;
    float when;
    int inRow;
};

struct Told {
    Ref<SoundBank> bank;
    std::vector<Chosen> switches, states;
    std::vector<std::pair<uint32_t, float>> values;
    std::vector<Posted> lastPosts;
    std::vector<Ref<SoundClip>> unmade;
    float levels[3] = {0, 0, 0};
    bool hasMusic = true;
    bool isPaused = false;
} told;

// Chance of its own: what is heard must not change what happens.
uint32_t chance = 2463534242u;
float Chance() {
    chance ^= chance << 13;
    chance ^= chance >> 17;
    chance ^= chance << 5;
    return static_cast<float>(chance >> 8) / (1 << 24);
}

float Linear(float decibels) { return decibels <= -80 ? 0 : std::pow(10.0f, decibels / 20); }

float* LevelOf(std::string_view name) {
    auto found = std::ranges::find(levelNames, name);
    if (found != std::end(levelNames))
        return &told.levels[found - std::begin(levelNames)];
    Log::Warning("There is no sound level '" + std::string(name) + "'");
    return nullptr;
}

// The object's own switch, or the nearest one above; else the game's state.
uint32_t StateOf(uint32_t group, const SceneObject* on) {
    for (const Transform* place = on ? &on->GetTransform() : nullptr; place; place = place->Parent())
        for (const Chosen& one : told.switches)
            if (one.group == group && one.on == &place->GetObject())
                return one.state;
    for (const Chosen& one : told.states)
        if (one.group == group)
            return one.state;
    return 0;
}

void Silence(const std::vector<uint32_t>& events, const SceneObject* on) {
    for (PlayingSound& sound : PlayingSounds::All())
        if (!sound.isStopped && std::ranges::find(events, sound.event) != events.end() &&
            (!on || sound.on == on || sound.group == SoundGroup::Music))
            PlayingSounds::End(sound);
}

// One piece plays at a time. False when it is the one that plays already.
bool MakeRoomFor(PlayingSound& music) {
    float key = 0;
    for (PlayingSound& other : PlayingSounds::All()) {
        if (other.isStopped || other.group != SoundGroup::Music || other.source)
            continue;
        if (other.clip == music.clip && other.on == music.on)
            return false;
        if (auto* piece = dynamic_cast<MusicPiece*>(other.clip.Get()); piece && !other.isInterlude)
            key = piece->Key() + 12 * std::log2(other.pitch);
        if (!music.isInterlude || other.isInterlude)
            PlayingSounds::End(other);
    }
    music.higher = music.isInterlude ? key : 0;
    return true;
}

// How many have come before it in a row. None: too soon after the last one. Forty enemies that fall at once are not
// forty times as loud.
std::optional<int> Admit(const SoundEvent& event, const SoundClip* clip, float pitch) {
    float now = Time::ForegroundSinceStart();
    auto isSame = [&](const Posted& one) { return one.event == event.id && one.clip == clip && one.pitch == pitch; };
    auto last = std::ranges::find_if(told.lastPosts, isSame);
    if (last == told.lastPosts.end()) {
        told.lastPosts.push_back({event.id, clip, pitch, now, 0});
        return 0;
    }
    float since = now - last->when;
    if (since >= 0 && since < event.apart)
        return std::nullopt;
    last->inRow = since >= 0 && since < 0.5f ? last->inRow + 1 : 0;
    last->when = now;
    return last->inRow;
}

// One after the other: while a game starts, the other threads have more urgent things to do.
void MakeNext() {
    auto isMade = [](const Ref<SoundClip>& clip) { return !clip || clip->Samples(); };
    while (!told.unmade.empty() && PlayingSounds::HasOutput() && isMade(told.unmade.back()))
        told.unmade.pop_back();
}

[[maybe_unused]] const bool isRegistered = [] {
    Frame::Add(Phase::End, MakeNext);
    Frame::AddReset([] { told = {}; });
    return true;
}();
} // namespace

namespace Sound {
void LoadBank(std::string_view path) {
    auto* bank = Content::Load<SoundBank>("sound/" + std::string(path));
    if (!bank)
        return Log::Error("There is no sound bank '" + std::string(path) + "'");
    UseBank(bank);
}

void UseBank(SoundBank* bank) {
    told.bank = bank;
    told.unmade.clear();
    for (const SoundEvent& event : told.bank->Events()) {
        if (event.group == SoundGroup::Music) // made when it is asked for
            continue;
        told.unmade.insert(told.unmade.end(), event.clips.begin(), event.clips.end());
        for (const SoundChoice& choice : event.choices)
            told.unmade.insert(told.unmade.end(), choice.clips.begin(), choice.clips.end());
    }
}

void Post(uint32_t id, SceneObject* on) {
    const SoundEvent* event = told.bank ? told.bank->Find(id) : nullptr;
    if (!event)
        return;
    if (event->music)
        told.hasMusic = *event->music;
    Silence(event->silences, on);

    const std::vector<Ref<SoundClip>>* clips = &event->clips;
    float decibels = event->volume, pitch = 1;
    uint32_t state = event->by ? StateOf(event->by, on) : 0;
    auto choice = std::ranges::find(event->choices, state, &SoundChoice::state);
    if (choice != event->choices.end()) {
        clips = &choice->clips;
        decibels += choice->volume;
        pitch = choice->pitch;
    }
    if (clips->empty())
        return;
    std::optional<int> inRow = event->loop ? 0 : Admit(*event, clips->front().Get(), pitch);
    if (!inRow)
        return;

    PlayingSound sound;
    sound.event = id;
    sound.on = on;
    sound.hasObject = on != nullptr;
    sound.clip =
        (*clips)[std::min(static_cast<size_t>(Chance() * static_cast<float>(clips->size())), clips->size() - 1)];
    sound.group = event->group;
    sound.volume = Linear(decibels);
    sound.pitch = pitch * (event->pitch.x + (event->pitch.y - event->pitch.x) * Chance()) *
                  std::exp2(std::min(event->climb * static_cast<float>(*inRow), 12.0f) / 12);
    sound.loops = event->loop;
    sound.begins = event->loop && event->group == SoundGroup::Sfx ? Chance() : 0;
    sound.fade = event->loop ? event->fade : 0;
    if (!sound.clip)
        return;
    for (auto& [value, seconds] : told.values)
        if (event->lasts && value == event->lasts && seconds > 0)
            sound.pitch = sound.clip->Length() / seconds;
    sound.isInterlude = event->interlude;
    if (event->group == SoundGroup::Music && !MakeRoomFor(sound))
        return;
    PlayingSounds::Begin(std::move(sound));
}

void SetSwitch(uint32_t group, uint32_t state, SceneObject* on) {
    if (!on)
        return;
    std::erase_if(told.switches, [](const Chosen& one) { return !one.on; });
    for (Chosen& one : told.switches)
        if (one.group == group && one.on == on) {
            one.state = state;
            return;
        }
    told.switches.push_back({on, group, state});
}

void SetState(uint32_t group, uint32_t state) {
    for (Chosen& one : told.states)
        if (one.group == group) {
            one.state = state;
            return;
        }
    told.states.push_back({{}, group, state});
}

void SetValue(uint32_t id, float value) {
    auto found = std::ranges::find(told.values, id, &std::pair<uint32_t, float>::first);
    if (found == told.values.end())
        told.values.emplace_back(id, value);
    else
        found->second = value;
    if (const SoundValue* meaning = told.bank ? told.bank->FindValue(id) : nullptr)
        SetLevel(meaning->level, meaning->decibels.Evaluate(value));
}

void StopAll() {
    for (PlayingSound& sound : PlayingSounds::All())
        PlayingSounds::End(sound);
}

void PauseAll(bool paused) { told.isPaused = paused; }
bool IsPaused() { return told.isPaused; }

float Level(std::string_view group) {
    const float* level = LevelOf(group);
    return level ? *level : 0;
}

void SetLevel(std::string_view group, float decibels) {
    if (float* level = LevelOf(group))
        *level = decibels;
}
} // namespace Sound

float PlayingSounds::Volume(SoundGroup group) {
    bool isMusic = group == SoundGroup::Music;
    return isMusic && !told.hasMusic ? 0 : Linear(told.levels[0]) * Linear(told.levels[isMusic ? 1 : 2]);
}
