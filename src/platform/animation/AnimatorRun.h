#pragma once
#include "platform/animation/AnimatorGraph.h"
#include "platform/animation/ClipMotion.h"

class Animator;

// Runtime state of an animator.
class AnimatorRun {
public:
    // A playing state and its time.
    struct Playing {
        const GraphState* state = nullptr;
        float time = 0; // in clip lengths
    };
    // During a transition, `next` replaces `now`. `cut` is a state whose transition was interrupted.
    struct Layer {
        int index = 0;
        const GraphLayer* graph = nullptr;
        Playing now, next, cut;
        float cutShare = 0;
        float fade = 0, faded = 0; // seconds
        float Share() const { return fade > 0 ? Clamp01(faded / fade) : 1; }
    };

    AnimatorRun(Animator& owner, AnimatorGraph& graph);

    void Begin(); // resets states and parameters
    void Advance(float seconds);
    void RaiseEvents(); // events passed by the last Advance
    void Enter(Layer& layer, const GraphState& state, float time, float fade, bool isMachineNotified = false);
    void Unbind(); // restores the animated fields, and searches them again at the next Advance
    bool Replace(std::string_view clip, Clip* by);
    void SetFigure(Ref<PoseTarget> newFigure);

    Layer* FindLayer(int index); // null and a log line if unknown
    const GraphState* FindState(const Layer& layer, int id);
    Parameter* FindParameter(int id);
    std::span<const Parameter> Parameters() const { return parameters; }
    float LengthOf(const GraphState& state) const; // seconds; 1 without a clip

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
    void WarnOnce(std::string_view what, int id);

    Animator& owner;
    AnimatorGraph& graph;
    std::vector<Parameter> parameters;
    std::vector<Layer> layers;
    std::vector<Ref<Clip>> graphClips, clips; // as authored, and with replacements
    ClipMotion motion;
    bool isBound = false;
    Ref<PoseTarget> figure;
    std::vector<Passed> passed, raised;
    std::vector<int> unknown;
};
