#pragma once
#include "platform/animation/Clip.h"
#include "platform/animation/StateBehaviour.h"
#include "platform/core/OrderedMap.h"
#include <memory>
#include <span>

class BuildContext;

ENUM(ParameterKind, uint8_t, Bool, Int, Float, Trigger)

// Authored as `{ "name": "MoveSpeedMod", "kind": "Float", "value": 1 }`.
struct Parameter {
    DESCRIBED(Parameter)
    std::string name;
    ParameterKind kind = ParameterKind::Bool;
    float value = 0; // value of a Float; the others start with its integer part

    int id = 0;
    int number = 0; // value of all other kinds

    float AsFloat() const { return kind == ParameterKind::Float ? value : static_cast<float>(number); }
};

// A transition from one state to another.
struct GraphTransition {
    DESCRIBED(GraphTransition)
    std::string to; // a state, or a machine, which then selects its first state
    // All must be true: "IsMoving", "!IsMoving", "Speed > 0.1", "Kind == 2" (also <, <=, >=, !=). The transition resets
    // its triggers.
    std::vector<std::string> when;
    std::optional<float> after; // minimum time in the old state, in clip lengths
    float fade = 0.1f;          // seconds

    struct Condition {
        enum class Test : uint8_t { True, False, Less, AtMost, More, AtLeast, Equal, Different };
        int parameter = -1;
        Test test = Test::True;
        float value = 0;

        bool Holds(std::span<const Parameter> parameters) const;
    };
    std::vector<Condition> conditions;
    int state = -1;   // index of the target state
    int machine = -1; // index of the target machine, if it is none
};

// One clip of a blend, and the parameter value at which it plays alone.
struct GraphBlend {
    DESCRIBED(GraphBlend)
    float at = 0;
    Ref<Clip> clip;
};

struct GraphState {
    DESCRIBED(GraphState)
    std::string name;
    Ref<Clip> clip;
    std::vector<GraphBlend> blend; // replaces `clip`: blended by the parameter blendBy, in rising order
    std::string blendBy;
    float speed = 1;
    std::string speedBy; // parameter that multiplies the speed; negative plays backwards
    float fade = 0;      // minimum seconds of all transitions out of this state
    std::string machine; // the group that the state belongs to
    std::vector<GraphTransition> transitions;
    std::vector<Ref<StateBehaviour>> behaviours;

    int id = 0;
    int blendParameter = -1, speedParameter = -1, machineIndex = -1;
    int firstClip = 0; // index of its first clip in AnimatorRun::clips
};

// A group of states. Its behaviours are also notified of each state change inside it.
struct GraphMachine {
    DESCRIBED(GraphMachine)
    std::string name;
    std::vector<GraphTransition> begin; // select the first state; if none is open: the first one of the group
    std::vector<Ref<StateBehaviour>> behaviours;
};

// A layer plays one state at a time. Later layers override the fields that they animate, and add their key poses.
struct GraphLayer {
    DESCRIBED(GraphLayer)
    std::string name;
    std::vector<GraphState> states; // starts with the first one
    std::vector<GraphMachine> machines;
    std::vector<GraphTransition> anyState; // possible in every state except their target
    std::vector<GraphTransition> over;     // taken when a clip of kind Once has ended
};

// The states of an animator and their transitions. A graph may have a base: it takes over its layers, adds its own
// after them, and can replace clips of the first layer. A graph without states has a single empty one.
class AnimatorGraph : public Record {
    DESCRIBED(AnimatorGraph)

public:
    const std::vector<Parameter>& Parameters() const { return parameters; }
    const std::vector<GraphLayer>& Layers() const { return layers; }
    bool Plays(std::string_view state) const; // false without a clip; also works during the content build
    void OnLoad() override;
    void OnBuild(BuildContext& context);

private:
    void AddMove(const std::string& name, Clip* clip);
    void Resolve(GraphLayer& layer, GraphTransition& transition);
    int IndexOfParameter(std::string_view name) const;

    // authored
    std::vector<Parameter> parameters;
    std::vector<GraphLayer> layers;
    Ref<AnimatorGraph> base;
    OrderedMap<std::string, std::unique_ptr<Clip>> moves; // clips by state; unknown states are added
    std::string moveSpeedBy;                              // speedBy of added states
};
