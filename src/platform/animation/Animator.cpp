/*
 * Gives access to an AnimatorRun, which holds the playing states and parameters of a graph. Ready
 * creates the run on demand, and a new graph or changed fields discard it, so the next use starts
 * afresh. Without a graph, commands do nothing and queries return defaults. Frame steps come only
 * while the component is enabled, but the other methods don't check for that.
 */
#include "platform/animation/Animator.h"
#include "platform/animation/AnimatorRun.h"
#include "platform/animation/RunningAnimations.h"
#include "platform/core/Change.h"
#include "platform/scene/Time.h"

DESCRIBE(Animator, Component)
    FIELDS(graph, realTime)
END

Animator::Animator() = default;
Animator::~Animator() = default;

// Created at first use, which may be before the first activation. Callers hold the pointer, because callbacks may
// replace the graph.
std::shared_ptr<AnimatorRun> Animator::Ready() const {
    // Even a const query such as GetFloat may be the first to need the run, hence the cast.
    if (!run && graph)
        run = std::make_shared<AnimatorRun>(const_cast<Animator&>(*this), *graph);
    return graph ? run : nullptr;
}

void Animator::SetGraph(AnimatorGraph* newGraph) {
    // Setting the same graph again keeps the run with its states and parameters.
    if (Change(graph, newGraph))
        run.reset();
}

void Animator::OnFields() { run.reset(); }

void Animator::OnEnable() {
    RunningAnimations::Join(*this, [](Component& component) {
        auto& self = static_cast<Animator&>(component);
        // Chosen at each step, so a change of `realTime` takes effect without joining again.
        self.Advance(self.realTime ? Time::RealDelta() : Time::Delta());
        return true;
    });
}

void Animator::OnDisable() { RunningAnimations::Leave(*this); }

void Animator::Advance(float seconds) {
    if (auto ready = Ready()) {
        ready->Advance(seconds);
        // Comes last, because a callback may discard this run; `ready` keeps it alive until the
        // end.
        ready->RaiseEvents();
    }
}

void Animator::Rebind() {
    if (auto ready = Ready()) {
        ready->Unbind();
        ready->Begin();
    }
}

void Animator::Replace(std::string_view clip, Clip* by) {
    if (auto ready = Ready())
        ready->Replace(clip, by);
}

void Animator::TakeSkeleton(Animator& from) {
    if (auto ready = Ready())
        ready->SetFigure(from.InChildren<PoseTarget>(true));
}

void Animator::Play(int state, int layer, float time) { Go(state, layer, time, 0); }

void Animator::CrossFade(int state, float fraction, int layer, float time) { Go(state, layer, time, fraction); }

void Animator::Go(int id, int layerIndex, float time, float fraction) {
    auto ready = Ready();
    AnimatorRun::Layer* layer = ready ? ready->FindLayer(layerIndex) : nullptr;
    const GraphState* state = layer ? ready->FindState(*layer, id) : nullptr;
    // The fraction refers to the length of the current state: 0.25 of a length of 2 fades for 0.5.
    // Play passes 0 and so gets no fade.
    if (state)
        ready->Enter(*layer, *state, time, fraction > 0 ? fraction * ready->LengthOf(*layer->now.state) : 0);
}

void Animator::SetBool(int id, bool value) { SetInt(id, value); }

void Animator::SetInt(int id, int value) {
    if (Parameter* parameter = Find(id)) {
        parameter->number = value;
        // GetInt reads `number` and GetFloat reads `value`, so a Float parameter needs both.
        if (parameter->kind == ParameterKind::Float)
            parameter->value = static_cast<float>(value);
    }
}

void Animator::SetFloat(int id, float value, float damping, float dt) {
    Parameter* parameter = Find(id);
    if (!parameter)
        return;
    // Covers only a part of the way: from 0 towards 10 with damping 0.1 and dt 0.1, the result is
    // 5, and 7.5 after the next call. Without damping the value is set at once.
    if (damping > 0)
        value = parameter->value + (value - parameter->value) * (dt / (damping + dt));
    parameter->value = value;
    // Cuts towards zero: 2.7 gives 2, and -2.7 gives -2.
    if (parameter->kind != ParameterKind::Float)
        parameter->number = static_cast<int>(value);
}

// A trigger is stored as 1 or 0 like a bool, so GetBool can read it too.
void Animator::SetTrigger(int id) { SetInt(id, 1); }
void Animator::ResetTrigger(int id) { SetInt(id, 0); }
bool Animator::GetBool(int id) const { return GetInt(id) != 0; }

int Animator::GetInt(int id) const {
    const Parameter* parameter = Find(id);
    return parameter ? parameter->number : 0;
}

float Animator::GetFloat(int id) const {
    const Parameter* parameter = Find(id);
    return parameter ? parameter->value : 0;
}

// Use the result at once and don't keep it: it comes from the run, which SetGraph or OnFields may
// discard.
Parameter* Animator::Find(int id) const {
    auto ready = Ready();
    return ready ? ready->FindParameter(id) : nullptr;
}

std::span<const Parameter> Animator::Parameters() const {
    auto ready = Ready();
    return ready ? ready->Parameters() : std::span<const Parameter>();
}

AnimatorState Animator::StateOf(int layerIndex, bool isNext) const {
    auto ready = Ready();
    const AnimatorRun::Layer* layer = ready ? ready->FindLayer(layerIndex) : nullptr;
    if (!layer)
        return {};
    const AnimatorRun::Playing& playing = isNext ? layer->next : layer->now;
    // A layer without a following state ends here when `isNext` is set.
    if (!playing.state)
        return {};
    return {playing.state->id, playing.time, ready->LengthOf(*playing.state)};
}

AnimatorState Animator::Now(int layer) const { return StateOf(layer, false); }

std::optional<AnimatorState> Animator::Next(int layer) const {
    AnimatorState next = StateOf(layer, true);
    // Turns the empty answer of StateOf into nullopt, so callers needn't test the state
    // themselves.
    return next.state ? std::optional(next) : std::nullopt;
}
