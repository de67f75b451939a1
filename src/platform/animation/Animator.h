#pragma once
#include "platform/animation/AnimatorGraph.h"
#include "platform/animation/Hash.h"
#include "platform/animation/PoseTarget.h"
#include "platform/scene/Component.h"
#include <memory>
#include <span>

class AnimatorRun;

struct AnimatorState {
    int state = 0;    // Hash of its name
    float time = 0;   // in clip lengths; continues beyond 1 and below 0
    float length = 0; // seconds
};

// Animates its object and everything below it by the states of a graph. While disabled, it keeps its state.
class Animator : public Component {
    DESCRIBED(Animator)

public:
    Animator();
    ~Animator() override;

    void Play(int state, int layer = 0, float time = 0);
    // fade time as a fraction of the old state's length
    void CrossFade(int state, float fraction, int layer = 0, float time = 0);
    void Advance(float seconds);
    void Rebind();                                 // restarts with the current child objects, and resets all parameters
    void Replace(std::string_view clip, Clip* by); // for this animator only
    void TakeSkeleton(Animator& from);             // animates the same figure as the other animator

    void SetBool(int id, bool value);
    void SetInt(int id, int value);
    void SetFloat(int id, float value, float damping = 0, float dt = 0);
    void SetTrigger(int id); // stays set until a transition uses it
    void ResetTrigger(int id);
    bool GetBool(int id) const; // also for triggers
    int GetInt(int id) const;
    float GetFloat(int id) const;
    std::span<const Parameter> Parameters() const;

    AnimatorState Now(int layer = 0) const; // the old state until a transition has ended
    std::optional<AnimatorState> Next(int layer = 0) const;

    AnimatorGraph* Graph() const { return graph.Get(); }
    void SetGraph(AnimatorGraph* newGraph);

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnFields() override;

private:
    std::shared_ptr<AnimatorRun> Ready() const;
    Parameter* Find(int id) const;
    void Go(int state, int layer, float time, float fraction);
    AnimatorState StateOf(int layer, bool isNext) const;

    // authored
    Ref<AnimatorGraph> graph;
    bool realTime = false;

    mutable std::shared_ptr<AnimatorRun> run;
};
