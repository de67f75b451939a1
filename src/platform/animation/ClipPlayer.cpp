/*
 * Plays the clips of a component one at a time, with a queue of those to follow. Play and
 * PlayAfter find a clip by name and Begin wakes the player; the callback registered in OnEnable
 * then passes the time step to Advance. Advance moves the clip's time, shows it through a
 * ClipMotion, starts the next queued clip if this one ended, and raises events last. States,
 * motion and queue refer to clips by index, so a changed list of clips needs a new motion, which
 * Apply creates when it is missing.
 */
#include "platform/animation/ClipPlayer.h"
#include "platform/animation/ClipEvents.h"
#include "platform/animation/ClipMotion.h"
#include "platform/animation/RunningAnimations.h"
#include "platform/animation/VisibilityGroup.h"
#include "platform/content/BuildContext.h"
#include "platform/core/Change.h"
#include "platform/core/Log.h"
#include "platform/scene/Time.h"
#include "platform/ui/RectTransform.h"
#include <algorithm>
#include <cmath>

DESCRIBE(ClipPlayer, Component)
    FIELDS(clips, playsOnEnable, realTime)
END

ClipPlayer::ClipPlayer() = default;
ClipPlayer::~ClipPlayer() = default;

void ClipPlayer::Add(Clip* clip) {
    if (!clip || Contains(clips, Ref<Clip>(clip)))
        return;
    clips.push_back(clip);
    motion.reset();
}

std::span<ClipState> ClipPlayer::States() {
    // Only missing states are added, so existing ones keep their time and speed. A null clip gets
    // a state too, which keeps the indices equal to those of the clips.
    for (size_t i = states.size(); i < clips.size(); i++) {
        ClipState state;
        if (Clip* clip = clips[i].Get()) {
            state.wrap = clip->Wrap();
            state.length = clip->Length();
            state.clip = clip;
        }
        states.push_back(state);
    }
    return states;
}

int ClipPlayer::IndexOf(std::string_view name) {
    States();
    if (name.empty() && !clips.empty())
        return 0;
    for (size_t i = 0; i < clips.size(); i++)
        if (clips[i] && clips[i]->ShortName() == name)
            return static_cast<int>(i);
    Log::Warning(std::string(Name()) + " has no clip '" + std::string(name) + "'", this);
    return -1;
}

ClipState& ClipPlayer::State(std::string_view clip) {
    static ClipState unknown;
    int index = IndexOf(clip);
    // An unknown name still needs something to refer to. It is reset on each such call, so what an
    // earlier caller wrote there is gone.
    return index < 0 ? unknown = {} : states[static_cast<size_t>(index)];
}

void ClipPlayer::Play(std::string_view clip) {
    int index = IndexOf(clip);
    if (index < 0)
        return;
    queue.clear();
    Begin(index);
}

void ClipPlayer::PlayAfter(std::string_view clip) {
    int index = IndexOf(clip);
    if (index >= 0 && playing >= 0)
        queue.push_back(index);
    else if (index >= 0)
        Begin(index);
}

void ClipPlayer::Begin(int index) {
    if (playing >= 0 && playing != index)
        states[static_cast<size_t>(playing)].time = 0; // an interrupted clip starts again next time
    ClipState& state = states[static_cast<size_t>(index)];
    // A clip standing at its end starts over, at 0 or, when played backwards, at 1. Otherwise it
    // would end again in the next step. Any time in between is kept.
    if (state.wrap != WrapKind::Loop && state.speed >= 0 && state.time >= 1)
        state.time = 0;
    else if (state.wrap != WrapKind::Loop && state.speed < 0 && state.time <= 0)
        state.time = 1;
    // Unlike playing, shown keeps its index after the end, so Apply can still show that clip.
    playing = shown = index;
    isJustStarted = true;
    RunningAnimations::Wake(*this);
}

void ClipPlayer::Stop() {
    playing = -1;
    queue.clear();
    for (ClipState& state : states)
        state.time = 0;
}

void ClipPlayer::Apply() {
    if (States().empty())
        return;
    isJustStarted = false;
    if (!motion) {
        motion = std::make_unique<ClipMotion>();
        motion->Bind(*this, clips);
    }
    const ClipState& state = states[static_cast<size_t>(shown)];
    // A looping clip of 4 seconds at time 2.25 shows 0.25 * 4 = 1 second.
    motion->Mix(shown, PartShown(state.wrap, state.time) * state.length, 1);
    motion->EndLayer();
    motion->Show(false);
}

// Needs a playing clip. Only loops can be skipped, because other clips have to reach their end and
// start the queue, and a loop with handled events must go on raising them. While skipped, its time
// stands still.
bool ClipPlayer::IsUnnoticed() {
    const ClipState& state = states[static_cast<size_t>(playing)];
    if (state.wrap != WrapKind::Loop || !state.clip)
        return false;
    if (Change(visibilityChanges, VisibilityGroup::changes))
        isHidden = VisibilityGroup::Hides(*this);
    return (isHidden || (motion && !motion->IsSeen(playing))) && !ClipEvents::HasListener(*this, *state.clip);
}

bool ClipPlayer::Advance(float seconds) {
    if (playing < 0)
        return false;
    if (IsUnnoticed())
        return !isHidden; // hidden groups report when they are shown, figures don't
    if (seconds <= 0) {
        if (isJustStarted) // clips that start while the game is paused show their first pose
            Apply();
        return true;
    }
    ClipState& state = states[static_cast<size_t>(playing)];
    float from = state.time, length = std::max(state.length, 1e-6f);
    // Time counts in clip lengths: 0.1 seconds at speed 0.5 move a clip of 2 seconds by 0.025.
    // Loops aren't wrapped here, so that the events of every pass are found.
    state.time += seconds * state.speed / length;
    bool loops = state.wrap == WrapKind::Loop;
    bool hasEnded = !loops && (state.speed < 0 ? state.time <= 0 : state.time >= 1);
    if (!loops)
        state.time = Clamp01(state.time);
    // Kept for the events, since the code below may set the time back to 0.
    float to = state.time;
    Apply();

    Ref<Clip> clip = state.clip;
    if (hasEnded) {
        if (state.wrap == WrapKind::Once)
            state.time = 0;
        // Cleared before Begin, which would otherwise take the clip for an interrupted one and set
        // the time of a Hold clip to 0.
        playing = -1;
        if (!queue.empty()) {
            int next = queue.front();
            queue.erase(queue.begin());
            Begin(next);
        }
    }
    // Comes last, because handlers may start or stop clips or destroy this player. Nothing after
    // it uses the members.
    if (clip)
        ClipEvents::Pass(*this, *clip, from, to, loops);
    return true;
}

void ClipPlayer::OnEnable() {
    visibilityChanges = -1;
    RunningAnimations::Join(*this, [](Component& component) {
        auto& self = static_cast<ClipPlayer&>(component);
        return self.Advance(self.realTime ? Time::RealDelta() : Time::Delta());
    });
    if (playsOnEnable && !clips.empty()) {
        State().time = 0;
        Play();
    }
}

void ClipPlayer::OnDisable() { RunningAnimations::Leave(*this); }

void ClipPlayer::OnFields() {
    states.clear();
    motion.reset();
    playing = -1;
    shown = 0;
}

// The object that a track of a looping clip rotates on and on; null if it only swings.
static RectTransform* RotatingElement(const ClipPlayer& player, const Clip& clip, const ClipTrack& track) {
    constexpr std::string_view rotation = "Transform.localEuler";
    const auto& first = track.keys.front();
    const auto& last = track.keys.back();
    // The comparison leaves out the time in front of each key. Keys from 0 to 360 degrees differ
    // and count as rotating; 0, 30, 0 ends where it began and only swings.
    if (clip.Wrap() != WrapKind::Loop || !track.field.ends_with(rotation) ||
        std::equal(first.begin() + 1, first.end(), last.begin() + 1, last.end()))
        return nullptr;
    const std::string_view path(track.field.data(), track.field.size() - rotation.size());
    Transform& own = player.GetTransform();
    // "Body/ArmL:Transform.localEuler" was cut to "Body/ArmL:", and the colon is dropped here.
    return RectTransform::Of(path.empty() ? &own : own.Find(path.substr(0, path.size() - 1)));
}

// Placing an element at an edge also moves its pivot there, and then it circles around the edge.
void ClipPlayer::OnBuild(BuildContext& context) {
    // A null clip gives an empty span, so it is never dereferenced in the loop.
    for (const Ref<Clip>& clip : clips)
        for (const ClipTrack& track : clip ? std::span(clip->Tracks()) : std::span<const ClipTrack>())
            if (const RectTransform* element = RotatingElement(*this, *clip, track);
                element && element->Pivot() != Vec2{0.5f, 0.5f})
                context.Error("'" + std::string(element->GetObject().Name()) +
                                  "' rotates all the time, so its pivot must be its middle",
                              this);
}
