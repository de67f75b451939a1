/*
 * Plays a graph for one animator, with its own copy of the parameters. For each layer, Advance
 * moves the times, ends a finished fade and follows open transitions, and then shows the weighted
 * clips of all layers through ClipMotion. Follow and Enter change the states and notify their
 * behaviours on the way. Events that the clips pass are only collected by Advance; RaiseEvents
 * hands them out afterwards, because handlers may do anything to the animator.
 */
#include "platform/animation/AnimatorRun.h"
#include "platform/animation/Animator.h"
#include "platform/animation/ClipEvents.h"
#include "platform/core/Log.h"
#include <algorithm>
#include <cmath>

AnimatorRun::AnimatorRun(Animator& owner, AnimatorGraph& graph) : owner(owner), graph(graph) {
    for (const GraphLayer& layer : graph.Layers())
        for (const GraphState& state : layer.states) {
            // One entry for each clip number that AnimatorGraph::OnLoad has given out, including
            // null clips. Leaving one out would shift the clips of all later states.
            if (state.blend.empty())
                graphClips.push_back(state.clip);
            for (const GraphBlend& blend : state.blend)
                graphClips.push_back(blend.clip);
        }
    // Replacements change only this second list, so the authored clips can still be found by name
    // and restored.
    clips = graphClips;
    Begin();
}

// Keeps replaced clips and the binding. The first states start without a call to their behaviours.
void AnimatorRun::Begin() {
    parameters = graph.Parameters();
    passed.clear();
    layers.resize(graph.Layers().size());
    for (size_t i = 0; i < layers.size(); i++) {
        const GraphLayer& layer = graph.Layers()[i];
        layers[i] = {};
        layers[i].index = static_cast<int>(i);
        // Points into the graph, whose layers and states must therefore stay in place as long as
        // this object plays them.
        layers[i].graph = &layer;
        layers[i].now.state = layer.states.empty() ? nullptr : &layer.states.front();
    }
}

void AnimatorRun::Unbind() {
    if (isBound)
        motion.ShowRest();
    isBound = false;
}

bool AnimatorRun::Replace(std::string_view name, Clip* by) {
    bool isKnown = false;
    // Compares the authored names, so a clip can be replaced repeatedly, and null brings the
    // authored one back. The search goes on after a match, because several states may use the same
    // clip.
    for (size_t i = 0; i < graphClips.size(); i++)
        if (Clip* clip = graphClips[i].Get(); clip && clip->ShortName() == name) {
            clips[i] = by ? by : clip;
            isKnown = true;
        }
    if (isKnown)
        Unbind();
    else
        WarnOnce("clip", Hash(name));
    return isKnown;
}

void AnimatorRun::SetFigure(Ref<PoseTarget> newFigure) {
    figure = newFigure;
    // The next Show binds to the new figure.
    isBound = false;
}

AnimatorRun::Layer* AnimatorRun::FindLayer(int index) {
    if (index >= 0 && index < static_cast<int>(layers.size()))
        return &layers[static_cast<size_t>(index)];
    WarnOnce("layer", index);
    return nullptr;
}

const GraphState* AnimatorRun::FindState(const Layer& layer, int id) {
    if (const GraphState* state = FindIn(layer.graph->states, id, &GraphState::id))
        return state;
    WarnOnce("state", id);
    return nullptr;
}

Parameter* AnimatorRun::FindParameter(int id) {
    if (Parameter* parameter = FindIn(parameters, id, &Parameter::id))
        return parameter;
    WarnOnce("parameter", id);
    return nullptr;
}

void AnimatorRun::WarnOnce(std::string_view what, int id) {
    // Callers may ask for the same unknown id in every frame. Begin doesn't clear the list.
    if (Contains(unknown, id))
        return;
    unknown.push_back(id);
    Log::Warning(std::string(graph.Name()) + " has no such " + std::string(what), &owner);
}

// Calls `visit` for each clip of a state, with its weight.
template <class F> void AnimatorRun::ForClips(const GraphState& state, F visit) const {
    // A state without a real blend has just its first clip, at full weight.
    if (state.blend.size() < 2 || state.blendParameter < 0)
        return visit(state.firstClip, 1.0f);
    const Parameter& by = parameters[static_cast<size_t>(state.blendParameter)];
    float value = by.AsFloat();
    // Counts the entries at or below the value. With entries at 0, 2 and 5 and the value 3, it
    // ends at 2; part becomes (3 - 2) / (5 - 2), so the second clip gets 2/3 and the third 1/3.
    size_t above = 0;
    while (above < state.blend.size() && state.blend[above].at <= value)
        above++;
    // Outside the range, the first or last clip plays alone.
    if (above == 0 || above == state.blend.size())
        return visit(state.firstClip + static_cast<int>(above ? above - 1 : 0), 1.0f);
    // Can't divide by zero: the lower entry is at most the value, and the upper one is greater.
    float from = state.blend[above - 1].at, part = (value - from) / (state.blend[above].at - from);
    visit(state.firstClip + static_cast<int>(above) - 1, 1 - part);
    if (part > 0)
        visit(state.firstClip + static_cast<int>(above), part);
}

float AnimatorRun::LengthOf(const GraphState& state) const {
    float length = 0;
    ForClips(state, [&](int index, float share) {
        const Clip* clip = ClipAt(index);
        // Counting a missing or empty clip as one second keeps the result above 0, as Move divides
        // by it. Clips of 1 and 0.5 seconds with weights of 2/3 and 1/3 give 0.83 seconds.
        length += share * (clip && clip->Length() > 0 ? clip->Length() : 1);
    });
    return length;
}

void AnimatorRun::Advance(float seconds) {
    for (Layer& layer : layers) {
        // Both states go on during a fade, while an interrupted one in `cut` stands still.
        Move(layer.now, seconds);
        Move(layer.next, seconds);
        if (layer.next.state) {
            layer.faded += seconds;
            // Comes before Choose, so that the new state's own transitions can be taken in the
            // same frame.
            if (layer.faded >= layer.fade)
                EndFade(layer);
        }
        constexpr int mostChanges = 8; // per frame, because transitions may form a circle
        for (int changes = 0; changes < mostChanges && Choose(layer); changes++)
            ;
    }
    Show();
}

// Events are raised by the clip with the largest weight.
void AnimatorRun::Move(Playing& playing, float seconds) {
    if (!playing.state)
        return;
    const GraphState& state = *playing.state;
    float speed = state.speed;
    if (state.speedParameter >= 0)
        speed *= parameters[static_cast<size_t>(state.speedParameter)].value;
    float from = playing.time;
    // In a state of 2 seconds at speed 1.5, 0.1 seconds add 0.075. The time isn't wrapped at 1, so
    // `after` and IsOver can compare it directly.
    playing.time += seconds * speed / LengthOf(state);

    Clip* dominant = nullptr;
    float most = 0;
    ForClips(state, [&](int index, float share) {
        // With equal weights, the earlier clip of the blend wins.
        if (share > most) {
            most = share;
            dominant = ClipAt(index);
        }
    });
    if (dominant && !dominant->Events().empty())
        passed.push_back({dominant, from, playing.time});
}

// Handlers may advance, rebind or destroy this animator.
void AnimatorRun::RaiseEvents() {
    // Works on a local list, because a handler that calls Advance adds to `passed` meanwhile.
    // Swapping leaves the emptied memory of the last call there.
    std::vector<Passed> raising = std::move(raised);
    raising.swap(passed);
    Ref<Animator> alive = &owner;
    // Checks the animator again before each event, as the previous handler may have destroyed it.
    for (const Passed& one : raising)
        if (Clip* clip = one.clip.Get(); clip && alive)
            ClipEvents::Pass(owner, *clip, one.from, one.to, clip->Wrap() == WrapKind::Loop);
    raising.clear();
    // Still writes to this object after the handlers, so the caller must hold a shared pointer to
    // it during the call.
    raised = std::move(raising); // reuses the memory
}

void AnimatorRun::Mix(const Playing& playing, float share) {
    if (!playing.state || share <= 0)
        return;
    ForClips(*playing.state, [&](int index, float part) {
        const Clip* clip = ClipAt(index);
        if (!clip)
            return;
        // All clips of a blend get the same part of their own length, so that steps of different
        // length stay in time with each other.
        motion.Mix(index, PartShown(clip->Wrap(), playing.time) * clip->Length(), share * part);
    });
}

void AnimatorRun::Show() {
    if (!isBound)
        motion.Bind(owner, clips, figure);
    isBound = true;
    for (const Layer& layer : layers) {
        // The three weights add up to 1: with coming = 0.25 and cut = 0.4 they are 0.45, 0.3 and
        // 0.25. When a fade is interrupted, coming restarts at 0 and cut takes over the share
        // reached, so the pose doesn't jump.
        float coming = layer.next.state ? layer.Share() : 0;
        float cut = layer.cut.state ? layer.cutShare : 0;
        Mix(layer.now, (1 - coming) * (1 - cut));
        Mix(layer.cut, (1 - coming) * cut);
        Mix(layer.next, coming);
        motion.EndLayer();
    }
    motion.Show(true);
}

// Transitions from anyState come first and may interrupt another transition. Only the first open one counts. If it
// leads to the current state, it is ignored, unless it has a trigger.
bool AnimatorRun::Choose(Layer& layer) {
    if (!layer.now.state)
        return false;
    // During a fade, the state being entered counts as the current one, also for the minimum time
    // of a transition.
    const Playing& present = layer.next.state ? layer.next : layer.now;
    for (const GraphTransition& transition : layer.graph->anyState) {
        if (!IsOpen(transition, present))
            continue;
        // For a machine as the target, being in any of its states is enough.
        bool isThere = transition.state >= 0
                           ? &layer.graph->states[static_cast<size_t>(transition.state)] == present.state
                           : present.state->machineIndex == transition.machine;
        if (isThere && !UsesTrigger(transition))
            break;
        Follow(layer, transition);
        return true;
    }
    // The transitions of a state itself wait until the fade to it has ended.
    if (layer.next.state)
        return false;
    return TakeFirstOpen(layer, layer.now.state->transitions) ||
           (IsOver(layer.now) && TakeFirstOpen(layer, layer.graph->over));
}

bool AnimatorRun::TakeFirstOpen(Layer& layer, const std::vector<GraphTransition>& transitions) {
    // The authored order is the priority.
    auto open = std::ranges::find_if(transitions,
                                     [&](const GraphTransition& transition) { return IsOpen(transition, layer.now); });
    if (open == transitions.end())
        return false;
    Follow(layer, *open);
    return true;
}

bool AnimatorRun::IsOpen(const GraphTransition& transition, const Playing& from) const {
    // Resolve clears both targets of an invalid transition. A transition without conditions is
    // open as soon as its minimum time has passed.
    if ((transition.state < 0 && transition.machine < 0) || (transition.after && from.time < *transition.after))
        return false;
    return std::ranges::all_of(transition.conditions,
                               [&](const auto& condition) { return condition.Holds(parameters); });
}

bool AnimatorRun::UsesTrigger(const GraphTransition& transition) const {
    return std::ranges::any_of(transition.conditions, [&](const GraphTransition::Condition& condition) {
        return parameters[static_cast<size_t>(condition.parameter)].kind == ParameterKind::Trigger;
    });
}

bool AnimatorRun::IsOver(const Playing& playing) const {
    // For a blend, its first clip decides. A state that plays backwards from 0 never gets to 1.
    const Clip* clip = ClipAt(playing.state->firstClip);
    return clip && clip->Wrap() == WrapKind::Once && playing.time >= 1;
}

void AnimatorRun::Follow(Layer& layer, const GraphTransition& transition) {
    // Triggers are used up before any behaviour is notified, and before Choose runs again in this
    // frame, or one trigger could cause several transitions.
    for (const GraphTransition::Condition& condition : transition.conditions)
        if (Parameter& used = parameters[static_cast<size_t>(condition.parameter)]; used.kind == ParameterKind::Trigger)
            used.number = 0;
    // The state being left can demand a longer fade: 0.1 here and 0.25 there give 0.25. It must be
    // read before Enter changes the layer.
    const float fade = std::max(transition.fade, (layer.next.state ? layer.next : layer.now).state->fade);
    if (transition.state >= 0)
        return Enter(layer, layer.graph->states[static_cast<size_t>(transition.state)], 0, fade);
    // The machine's behaviours are notified first, because they may set the parameters that select its first state.
    NotifyMachine(layer, transition.machine, &StateBehaviour::OnMachineEnter);
    if (const GraphState* first = FirstStateOf(layer, transition.machine))
        Enter(layer, *first, 0, fade, true);
}

const GraphState* AnimatorRun::FirstStateOf(const Layer& layer, int machine) const {
    // Tested at time 0, so one with a positive minimum time is never open here. Those that lead to
    // a machine are skipped.
    for (const GraphTransition& transition : layer.graph->machines[static_cast<size_t>(machine)].begin)
        if (transition.state >= 0 && IsOpen(transition, {}))
            return &layer.graph->states[static_cast<size_t>(transition.state)];
    return FindIn(layer.graph->states, machine, &GraphState::machineIndex);
}

// The new state is entered when the transition starts; the old one is left when it ends.
void AnimatorRun::Enter(Layer& layer, const GraphState& state, float time, float fade, bool isMachineNotified) {
    const GraphState* present = layer.next.state ? layer.next.state : layer.now.state;
    int oldMachine = present ? present->machineIndex : -1;
    // An interrupted state is frozen with the weight it has reached, read before the fade restarts
    // below. It is left at once, whereas `now` is left only when the new fade ends.
    if (layer.next.state) {
        layer.cut = layer.next;
        layer.cutShare = layer.Share();
        layer.next = {};
        NotifyState(layer, layer.cut.state, &StateBehaviour::OnStateLeave);
    }
    // Changes inside a group don't notify it of entering or leaving. An index of -1 means no group
    // and is skipped by NotifyMachine.
    if (oldMachine != state.machineIndex)
        NotifyMachine(layer, oldMachine, &StateBehaviour::OnMachineLeave);
    if (fade > 0) {
        layer.next = {&state, time};
        layer.fade = fade;
        layer.faded = 0;
    } else {
        // Without a fade, the old state is left before the new one is entered.
        const GraphState* old = layer.now.state;
        layer.now = {&state, time};
        layer.cut = {};
        NotifyState(layer, old, &StateBehaviour::OnStateLeave);
    }
    if (oldMachine != state.machineIndex && !isMachineNotified)
        NotifyMachine(layer, state.machineIndex, &StateBehaviour::OnMachineEnter);
    NotifyState(layer, &state, &StateBehaviour::OnStateEnter);
}

void AnimatorRun::EndFade(Layer& layer) {
    // Remembered because the layer is updated first: a behaviour that asks for the current state
    // already gets the new one.
    const GraphState* old = layer.now.state;
    layer.now = layer.next;
    layer.next = layer.cut = {};
    NotifyState(layer, old, &StateBehaviour::OnStateLeave);
}

void AnimatorRun::NotifyState(const Layer& layer, const GraphState* state, Hook hook) {
    if (!state)
        return;
    // The state's own behaviours come before those of its group, which get the same hook.
    Notify(state->behaviours, layer, hook);
    NotifyMachine(layer, state->machineIndex, hook);
}

void AnimatorRun::NotifyMachine(const Layer& layer, int machine, Hook hook) {
    if (machine >= 0)
        Notify(layer.graph->machines[static_cast<size_t>(machine)].behaviours, layer, hook);
}

void AnimatorRun::Notify(const Behaviours& behaviours, const Layer& layer, Hook hook) {
    for (const Ref<StateBehaviour>& behaviour : behaviours)
        if (behaviour)
            ((*behaviour).*hook)(owner, layer.index);
}
