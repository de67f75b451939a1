#pragma once
#include "platform/animation/AnimatorGraph.h"
#include "platform/animation/ClipMotion.h"

class Animator;

// Everything about an animator that changes while it plays.
class AnimatorRun {
public:
    // A state that plays, and how far it has come.
    struct Playing {
        const GraphState* state = nullptr;
        float time = 0; // in lengths
    };
    // While `next` comes in over `now`, `cut` is the state whose own coming was cut short.
    struct Layer {
        int index = 0;
        const GraphLayer* graph = nullptr;
        Playing now, next, cut;
        float cutShare = 0;
        float fade = 0, faded = 0; // seconds
        float Share() const { return fade > 0 ? Clamp01(faded / fade) : 1; }
    };

    AnimatorRun(Animator& owner, AnimatorGraph& graph);

    void Begin(); // at the first states, with the parameters of the graph
    void Advance(float seconds);
    void RaiseEvents(); // those that the last advance has passed
    void Enter(Layer& layer, const GraphState& state, float time, float fade, bool isMachineNotified = false);
    void Unbind(); // all that was moved goes back to rest, and is looked for anew
    bool Replace(std::string_view clip, Clip* by);
    void SetFigure(Ref<PoseTarget> newFigure);

    Layer* FindLayer(int index); // null and a line in the log for what the graph lacks
    const GraphState* FindState(const Layer& layer, int id);
    Parameter* FindParameter(int id);
    std::span<const Parameter> Parameters() const { return parameters; }
    float LengthOf(const GraphState& state) const; // seconds; without a clip it is one long

private:
    using Behaviours = std::vector<Ref<StateBehaviour>>;
    using Hook = void (StateBehaviour::*)(Animator&, int);
    struct Passed {
        Ref<Clip> clip;
        float from, to;
    };

    template <class F> void ForClips(const GraphState& state, F visit) const;
    Clip* ClipAt(int index) const { return clips[static_cast<size_t>(index)].Get(); }
    void Move(Playing& playing, float seconds);
    void Mix(const Playing& playing, float share);
    void Show();

    bool Choose(Layer& layer);
    bool TakeFirstOpen(Layer& layer, const std::vector<GraphTransition>& transitions);
    void Follow(Layer& layer, const GraphTransition& transition);
    const GraphState* FirstStateOf(const Layer& layer, int machine) const;
    bool IsOpen(const GraphTransition& transition, const Playing& from) const;
    bool UsesTrigger(const GraphTransition& transition) const;
    bool IsOver(const Playing& playing) const;
    void EndFade(Layer& layer);

    void Notify(const Behaviours& behaviours, const Layer& layer, Hook hook);
    void NotifyState(const Layer& layer, const GraphState* state, Hook hook);
    void NotifyMachine(const Layer& layer, int machine, Hook hook);
    void WarnOnce(std::string_view what, int id); // once

    Animator& owner;
    AnimatorGraph& graph;
    std::vector<Parameter> parameters;
    std::vector<Layer> layers;
    std::vector<Ref<Clip>> graphClips, clips; // as the graph has them, and as they play here
    ClipMotion motion;
    bool isBound = false;
    Ref<PoseTarget> figure;
    std::vector<Passed> passed, raised;
    std::vector<int> unknown;
};
