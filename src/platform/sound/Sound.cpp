/*
 * Turns posted event numbers into playing sounds. Post looks the event up in the current bank,
 * picks clips by the switch or state in force, drops equal posts that come too close together,
 * works out volume and pitch, and hands the result to PlayingSounds::Begin. What callers set, such
 * as switches, values, levels and pause, lives in `current`, which a frame reset replaces by a
 * fresh State. Meanwhile SynthesiseNext prepares the bank's clips in the background, so that they
 * are more likely to be ready when they are posted.
 */
#include "platform/sound/Sound.h"
#include "platform/content/Content.h"
#include "platform/core/Log.h"
#include "platform/scene/Frame.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/sound/MusicPiece.h"
#include "platform/sound/MusicStream.h"
#include "platform/sound/PlayingSounds.h"
#include "platform/sound/SoundBank.h"
#include <algorithm>
#include <cmath>

namespace {
// The order is that of State::levels, and PlayingSounds::Volume relies on it.
constexpr std::string_view levelNames[] = {"MasterVolume", "MusicVolume", "SfxVolume"};

struct SwitchState {
    Ref<SceneObject> on; // empty: a state of the whole game
    uint32_t group, state;
};

// The last time that a sound was posted. Switch states with the same clips and pitch count as the same sound.
struct LastPost {
    uint32_t event;
    // Only compared, never followed. It is the first clip of the list, not the one chosen at
    // random.
    const SoundClip* clip;
    float pitch;
    double when;
    int repetitions;
};

struct State {
    Ref<SoundBank> bank;
    std::vector<SwitchState> switches, states;
    std::vector<std::pair<uint32_t, float>> values;
    std::vector<LastPost> lastPosts;
    std::vector<Ref<SoundClip>> notSynthesised;
    float levels[3] = {0, 0, 0};
    bool hasMusic = true;
    bool isPaused = false;
} current;

// A random generator of its own: sounds must not influence the game's random numbers.
uint32_t randomState = 2463534242u;
// Xorshift, whose state must never become 0. Only the top 24 bits are used, which a float holds
// exactly, so the result stays below 1.
float RandomValue() {
    randomState ^= randomState << 13;
    randomState ^= randomState >> 17;
    randomState ^= randomState << 5;
    return static_cast<float>(randomState >> 8) / (1 << 24);
}

// At -80 and below the result is exactly 0, which callers test for to skip muted music; -20 gives
// 0.1.
float Linear(float decibels) { return decibels <= -80 ? 0 : std::pow(10.0f, decibels / 20); }

float* LevelOf(std::string_view name) {
    auto found = std::ranges::find(levelNames, name);
    if (found != std::end(levelNames))
        return &current.levels[found - std::begin(levelNames)];
    Log::Warning("There is no sound level '" + std::string(name) + "'");
    return nullptr;
}

// The switch of the object or its nearest parent; otherwise the state of the whole game.
uint32_t StateOf(uint32_t group, const SceneObject* on) {
    for (const Transform* ancestor = on ? &on->GetTransform() : nullptr; ancestor; ancestor = ancestor->Parent())
        for (const SwitchState& one : current.switches)
            if (one.group == group && one.on == &ancestor->GetObject())
                return one.state;
    const SwitchState* state = FindIn(current.states, group, &SwitchState::group);
    return state ? state->state : 0;
}

// Ending only marks a sound, and it leaves the list in a later step, so the loop can go on.
// Without an object, the events stop everywhere.
void StopEvents(const std::vector<uint32_t>& events, const SceneObject* on) {
    for (PlayingSound& sound : PlayingSounds::All())
        if (!sound.isStopped && Contains(events, sound.event) &&
            (!on || sound.on == on || sound.group == SoundGroup::Music))
            PlayingSounds::End(sound);
}

// Only one piece of music plays at a time. Returns false if this one is already playing.
bool StopOtherMusic(PlayingSound& music) {
    float key = 0;
    for (PlayingSound& other : PlayingSounds::All()) {
        if (other.isStopped || other.group != SoundGroup::Music || other.source)
            continue;
        if (other.clip == music.clip && other.on == music.on)
            return false;
        // An interlude takes over the key of the piece it interrupts, including its pitch: a
        // factor of 2 counts as 12 semitones.
        if (auto* piece = dynamic_cast<MusicPiece*>(other.clip.Get()); piece && !other.isInterlude)
            key = piece->Key() + 12 * std::log2(other.pitch);
        // Normal music ends interludes too. An interlude ends only another interlude, and the
        // piece below is held until it is over.
        if (!music.isInterlude || other.isInterlude)
            PlayingSounds::End(other);
    }
    music.transposition = music.isInterlude ? key : 0;
    return true;
}

// The factor that transposes a sound from D to the chord of the music, at most half an octave up or down.
float PitchInHarmony() {
    const PlayingSound* music = nullptr;
    // An interlude is preferred, because it is what is heard while the other music is held.
    for (const PlayingSound& sound : PlayingSounds::All())
        if (sound.stream && !sound.isStopped && (!music || sound.isInterlude))
            music = &sound;
    if (!music || PlayingSounds::Volume(SoundGroup::Music) <= 0)
        return 1;
    constexpr float ahead = 0.25f; // seconds: a sound that starts shortly before a chord change fits the next chord
    const float root = music->stream->Root(SoundMixer::Get().Played(music->channel) + ahead) + std::log2(music->pitch);
    // Whole octaves are dropped and the nearer direction is taken: a root 0.75 octaves above D
    // gives -0.25, a factor of 0.84.
    return std::exp2(std::remainder(root, 1.0f));
}

// Records the sound, and returns how many equal ones came directly before it, or none if the last one was too recent.
// So forty enemies that fall at once aren't forty times as loud.
std::optional<int> RecordPost(const SoundEvent& event, const SoundClip* clip, float pitch) {
    const double now = Time::ForegroundSinceStart();
    auto isSame = [&](const LastPost& one) { return one.event == event.id && one.clip == clip && one.pitch == pitch; };
    auto last = std::ranges::find_if(current.lastPosts, isSame);
    if (last == current.lastPosts.end()) {
        current.lastPosts.push_back({event.id, clip, pitch, now, 0});
        return 0;
    }
    const double since = now - last->when;
    if (since >= 0 && since < event.apart)
        return std::nullopt;
    // With 0.03 seconds apart, posts at 0, 0.02 and 0.04 return 0, nothing and 1. A dropped post
    // doesn't move `when`, so a dense series isn't silenced for good. If the clock has gone back,
    // counting starts afresh.
    last->repetitions = since >= 0 && since < 0.5f ? last->repetitions + 1 : 0;
    last->when = now;
    return last->repetitions;
}

// Samples() starts the synthesis. One at a time: during loading, other work needs the threads more.
void SynthesiseNext() {
    auto isMade = [](const Ref<SoundClip>& clip) { return !clip || clip->Samples(); };
    // The output is checked first, because isMade would start the synthesis. Finished and empty
    // clips are removed in one go, up to the first that is still being made.
    while (!current.notSynthesised.empty() && PlayingSounds::HasOutput() && isMade(current.notSynthesised.back()))
        current.notSynthesised.pop_back();
}

[[maybe_unused]] const bool isSoundRegistered = [] {
    Frame::Add(Phase::End, SynthesiseNext);
    Frame::AddReset([] { current = {}; });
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

// Switches, states, values and levels stay as they are. The bank must not be null.
void UseBank(SoundBank* bank) {
    current.bank = bank;
    current.notSynthesised.clear();
    for (const SoundEvent& event : current.bank->Events()) {
        if (event.group == SoundGroup::Music) // synthesised on demand
            continue;
        current.notSynthesised.insert(current.notSynthesised.end(), event.clips.begin(), event.clips.end());
        for (const SoundChoice& choice : event.choices)
            current.notSynthesised.insert(current.notSynthesised.end(), choice.clips.begin(), choice.clips.end());
    }
}

void Post(uint32_t id, SceneObject* on) {
    const SoundEvent* event = current.bank ? current.bank->Find(id) : nullptr;
    if (!event) {
        if (current.bank && id)
            Log::Warning("There is no sound " + std::to_string(id), on);
        return;
    }
    if (event->music)
        current.hasMusic = *event->music;
    // Comes before the checks below, so an event without clips, or one too soon after its equal,
    // still silences others.
    StopEvents(event->silences, on);

    const std::vector<Ref<SoundClip>>* clips = &event->clips;
    float decibels = event->volume, pitch = 1;
    uint32_t state = event->by ? StateOf(event->by, on) : 0;
    // Without a choice for the state, the event's own clips play. A choice replaces them even if
    // its list is empty, which makes the event silent in that state.
    if (auto* choice = FindIn(event->choices, state, &SoundChoice::state)) {
        clips = &choice->clips;
        decibels += choice->volume;
        pitch = choice->pitch;
    }
    if (clips->empty())
        return;
    std::optional<int> repetitions = event->loop ? 0 : RecordPost(*event, clips->front().Get(), pitch);
    if (!repetitions)
        return;

    PlayingSound sound;
    sound.event = id;
    sound.on = on;
    // Once the object is destroyed, `on` is empty as if there had never been one; this flag tells
    // Advance to end the loop.
    sound.hasObject = on != nullptr;
    sound.clip =
        (*clips)[std::min(static_cast<size_t>(RandomValue() * static_cast<float>(clips->size())), clips->size() - 1)];
    sound.group = event->group;
    sound.volume = Linear(decibels);
    // Three repetitions with a climb of 2 add 6 semitones, a factor of 1.41.
    sound.pitch = pitch * (event->pitch.x + (event->pitch.y - event->pitch.x) * RandomValue()) *
                  std::exp2(std::min(event->climb * static_cast<float>(*repetitions), 12.0f) / 12) *
                  (event->inHarmony ? PitchInHarmony() : 1);
    sound.loops = event->loop;
    sound.start = event->loop && event->group == SoundGroup::Sfx ? RandomValue() : 0;
    sound.fade = event->loop ? event->fade : 0;
    if (!sound.clip)
        return;
    // Replaces the pitch worked out above: a clip of 3 seconds that should last 2 plays at 1.5.
    for (auto& [value, seconds] : current.values)
        if (event->lasts && value == event->lasts && seconds > 0)
            sound.pitch = sound.clip->Length() / seconds;
    sound.isInterlude = event->interlude;
    // Needs the clip, object and `isInterlude` to be set already, and sets the transposition that
    // Begin passes to the stream.
    if (event->group == SoundGroup::Music && !StopOtherMusic(sound))
        return;
    PlayingSounds::Begin(std::move(sound));
}

void SetSwitch(uint32_t group, uint32_t state, SceneObject* on) {
    if (!on)
        return;
    std::erase_if(current.switches, [](const SwitchState& one) { return !one.on; });
    for (SwitchState& one : current.switches)
        if (one.group == group && one.on == on) {
            one.state = state;
            return;
        }
    current.switches.push_back({on, group, state});
}

void SetState(uint32_t group, uint32_t state) {
    for (SwitchState& one : current.states)
        if (one.group == group) {
            one.state = state;
            return;
        }
    current.states.push_back({{}, group, state});
}

// The value is kept even without a bank, for events that take their length from it. A level
// changes only if the current bank maps the id at this moment.
void SetValue(uint32_t id, float value) {
    if (auto* found = FindIn(current.values, id, &std::pair<uint32_t, float>::first))
        found->second = value;
    else
        current.values.emplace_back(id, value);
    if (const SoundValue* meaning = current.bank ? current.bank->FindValue(id) : nullptr)
        SetLevel(meaning->level, meaning->decibels.Evaluate(value));
}

void StopAll() {
    for (PlayingSound& sound : PlayingSounds::All())
        PlayingSounds::End(sound);
}

void PauseAll(bool paused) { current.isPaused = paused; }
bool IsPaused() { return current.isPaused; }

float Level(std::string_view group) {
    const float* level = LevelOf(group);
    return level ? *level : 0;
}

void SetLevel(std::string_view group, float decibels) {
    if (float* level = LevelOf(group))
        *level = decibels;
}
} // namespace Sound

// Defined here because the levels are. Decibels become factors first, so -20 for both master and
// group gives 0.1 * 0.1 = 0.01.
float PlayingSounds::Volume(SoundGroup group) {
    bool isMusic = group == SoundGroup::Music;
    return isMusic && !current.hasMusic ? 0 : Linear(current.levels[0]) * Linear(current.levels[isMusic ? 1 : 2]);
}
