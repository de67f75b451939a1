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
    float value = 0; // of a Float; the others begin with its whole part

    int id = 0;
    int number = 0; // of all others

    float AsFloat() const { return kind == ParameterKind::Float ? value : static_cast<float>(number); }
};

// A way from one state to another.
struct GraphTransition {
    DESCRIBED(GraphTransition)
    std::string to; // a state, or a machine, which then chooses
    // All must hold: "IsMoving", "!IsMoving", "Speed > 0.1", "Kind == 2" (also <, <=, >=, !=). A trigger is used up.
    std::vector<std::string> when;
    std::optional<float> after; // lengths of the old state that must have passed
    float fade = 0.1f;          // seconds

    struct Condition {
        enum class Test : uint8_t { True, False, Less, AtMost, More, AtLeast, Equal, Different };
        int parameter = -1;
        Test test = Test::True;
        float value = 0;

        bool Holds(std::span<const Parameter> parameters) const;
    };
    std::vector<Condition> conditions;
    int state = -1;   // place of the state
    int machine = -1; // or of the machine
};

// One clip of a row that is blended by a parameter.
struct GraphBlend {
    DESCRIBED(GraphBlend)
    float at = 0;
    Ref<Clip> clip;
};

struct GraphState {
    DESCRIBED(GraphState)
    std::string name;
    Ref<Clip> clip;
    std::vector<GraphBlend> blend; // instead of one clip: by the value of blendBy, rising
    std::string blendBy;
    float speed = 1;
    std::string speedBy; // a parameter that multiplies the speed, also backwards
    float fade = 0;      // seconds that every way out of it takes at least
    std::string machine; // the group of states to which it belongs
    std::vector<GraphTransition> transitions;
    std::vector<Ref<StateBehaviour>> behaviours;

    int id = 0;
    int blendParameter = -1, speedParameter = -1, machineIndex = -1;
    int firstClip = 0; // its clips stand in a row in the animator's own list
};

// A group of states with behaviours of its own, which also hear of each of its states.
struct GraphMachine {
    DESCRIBED(GraphMachine)
    std::string name;
    std::vector<GraphTransition> begin; // where it begins; its first state when none is open
    std::vector<Ref<StateBehaviour>> behaviours;
};

// States of which one plays at a time. A later layer covers what it moves; its key poses come on top.
struct GraphLayer {
    DESCRIBED(GraphLayer)
    std::string name;
    std::vector<GraphState> states; // it begins with the first
    std::vector<GraphMachine> machines;
    std::vector<GraphTransition> anyState; // open from every state, but not from the one to which it leads
    std::vector<GraphTransition> over;     // open when a clip has played once; those that loop or hold stay
};

// The states of an animator and the transitions between them. One may begin from another: it takes over its layers,
// puts its own behind them, and plays some of the first layer's states in its own way. Without one it rests until it is
// told to move.
class AnimatorGraph : public Record {
    DESCRIBED(AnimatorGraph)

public:
    const std::vector<Parameter>& Parameters() const { return parameters; }
    const std::vector<GraphLayer>& Layers() const { return layers; }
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
    OrderedMap<std::string, std::unique_ptr<Clip>> moves; // by state; what the base lacks is new
    std::string moveSpeedBy;                              // of the new ones
};
