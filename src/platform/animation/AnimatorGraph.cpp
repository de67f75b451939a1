/*
 * Turns an authored graph, which refers to states, machines and parameters by name, into one that
 * can be played by index. OnBuild merges the base and the moves into the layers while the content
 * is built. OnLoad then hashes names, numbers the clips and resolves each transition, so that
 * playing needs no text. Condition::Holds later tests the resolved conditions against the
 * parameters that the caller passes in, not against the graph's own.
 */
#include "platform/animation/AnimatorGraph.h"
#include "platform/animation/Hash.h"
#include "platform/content/BuildContext.h"
#include "platform/core/Log.h"
#include "platform/text/Text.h"
#include <algorithm>
#include <utility>

// Only authored fields are described here. Ids, indices and parsed conditions are left out,
// because OnLoad derives them.
DESCRIBE(StateBehaviour, Record)
END

DESCRIBE(Parameter)
    SOME_FIELDS(name, kind, value)
END

DESCRIBE(GraphTransition)
    SOME_FIELDS(to, when, after, fade)
END

DESCRIBE(GraphBlend)
    FIELDS(at, clip)
END

DESCRIBE(GraphState)
    SOME_FIELDS(name, clip, blend, blendBy, speed, speedBy, fade, machine, transitions, behaviours)
END

DESCRIBE(GraphMachine)
    FIELDS(name, begin, behaviours)
END

DESCRIBE(GraphLayer)
    FIELDS(name, states, machines, anyState, over)
END

DESCRIBE(AnimatorGraph, Record)
    FIELDS(parameters, layers, base, moves, moveSpeedBy)
END

namespace {
// With duplicate names, the first one wins.
template <class T> int IndexOf(const std::vector<T>& items, std::string_view name) {
    for (size_t i = 0; i < items.size(); i++)
        if (items[i].name == name)
            return static_cast<int>(i);
    return -1;
}

void LogError(const AnimatorGraph& graph, std::string_view what, std::string_view name) {
    Log::Error(std::string(graph.Name()) + ": " + std::string(what) + " '" + std::string(name) + "'", &graph);
}

using Test = GraphTransition::Condition::Test;
// The spaces belong to the operators: they keep " > " from matching inside " >= ", so the order of
// the table doesn't matter. "Speed>0.1" matches none and is taken as a parameter name as a whole.
constexpr std::pair<std::string_view, Test> comparisons[] = {
    {" >= ", Test::AtLeast},   {" <= ", Test::AtMost}, {" == ", Test::Equal},
    {" != ", Test::Different}, {" > ", Test::More},    {" < ", Test::Less},
};
} // namespace

// Needs a valid parameter index; Resolve keeps no condition without one. Bools and triggers are
// compared as numbers, so a set one is not 0.
bool GraphTransition::Condition::Holds(std::span<const Parameter> parameters) const {
    const float now = parameters[static_cast<size_t>(parameter)].AsFloat();
    switch (test) {
    case Test::True:
        return now != 0;
    case Test::False:
        return now == 0;
    case Test::Less:
        return now < value;
    case Test::AtMost:
        return now <= value;
    case Test::More:
        return now > value;
    case Test::AtLeast:
        return now >= value;
    case Test::Equal:
        return now == value;
    default:
        return now != value;
    }
}

// Packed graphs contain everything of their base.
void AnimatorGraph::OnBuild(BuildContext& context) {
    // Taking the base out first makes a second call harmless: a base shared by several graphs is
    // built through each of them, but inserts its own base's layers only once.
    if (AnimatorGraph* from = std::exchange(base, nullptr).Get()) {
        from->OnBuild(context); // the base may have a base itself
        parameters = from->parameters;
        // Base layers go in front, so the moves apply to the first layer of the base, and this
        // graph's own layers override it.
        layers.insert(layers.begin(), from->layers.begin(), from->layers.end());
    }
    // AddMove needs a first layer.
    if (layers.empty())
        layers.emplace_back().states.emplace_back().name = "Rest";
    for (auto& [name, move] : moves) {
        // Must run before the next line, which gives the clip's ownership away. The state only
        // refers to the clip.
        AddMove(name, move.get());
        context.Publish(context.PathOf(this) + "/" + name, std::move(move));
    }
    moves.Clear();
}

bool AnimatorGraph::Plays(std::string_view state) const {
    for (const GraphLayer& layer : layers)
        for (const GraphState& one : layer.states)
            if (one.name == state && (one.clip || !one.blend.empty()))
                return true;
    // Before OnBuild, moves and base are not yet part of the layers, so they are asked separately.
    return moves.Has(state) || (base && base->Plays(state));
}

void AnimatorGraph::AddMove(const std::string& name, Clip* clip) {
    std::vector<GraphState>& states = layers.front().states;
    auto known = std::ranges::find(states, name, &GraphState::name);
    // A known state keeps its transitions and speed, and only gets another clip. A new one goes to
    // the end, so that the layer still starts with the same state.
    if (known == states.end()) {
        known = states.emplace(states.end());
        known->name = name;
        known->speedBy = moveSpeedBy;
    }
    known->clip = clip;
}

void AnimatorGraph::OnLoad() {
    for (Parameter& parameter : parameters) {
        parameter.id = Hash(parameter.name);
        parameter.number = static_cast<int>(parameter.value);
    }
    int clipCount = 0;
    for (GraphLayer& layer : layers) {
        for (GraphState& state : layer.states) {
            state.id = Hash(state.name);
            // Numbers the clips through all layers, in the order in which AnimatorRun's
            // constructor collects them. A clip state, a blend of three and another clip state
            // start at 0, 1 and 4. A state without a clip also takes a number.
            state.firstClip = clipCount;
            clipCount += state.blend.empty() ? 1 : static_cast<int>(state.blend.size());
            // AnimatorRun::ForClips searches the blend in rising order.
            std::ranges::stable_sort(state.blend, {}, &GraphBlend::at);
            state.blendParameter = state.blendBy.empty() ? -1 : IndexOfParameter(state.blendBy);
            state.speedParameter = state.speedBy.empty() ? -1 : IndexOfParameter(state.speedBy);
            state.machineIndex = state.machine.empty() ? -1 : IndexOf(layer.machines, state.machine);
            if (state.machineIndex < 0 && !state.machine.empty())
                LogError(*this, "unknown machine", state.machine);
            for (GraphTransition& transition : state.transitions)
                Resolve(layer, transition);
        }
        for (GraphMachine& machine : layer.machines)
            for (GraphTransition& transition : machine.begin)
                Resolve(layer, transition);
        for (GraphTransition& transition : layer.anyState)
            Resolve(layer, transition);
        for (GraphTransition& transition : layer.over)
            Resolve(layer, transition);
    }
}

void AnimatorGraph::Resolve(GraphLayer& layer, GraphTransition& transition) {
    // If a state and a machine have the same name, the state is the target.
    transition.state = IndexOf(layer.states, transition.to);
    transition.machine = transition.state < 0 ? IndexOf(layer.machines, transition.to) : -1;
    if (transition.state < 0 && transition.machine < 0)
        LogError(*this, "transition to the unknown state", transition.to);

    transition.conditions.clear();
    for (std::string_view text : transition.when) {
        GraphTransition::Condition condition;
        if (text.starts_with('!')) {
            condition.test = Test::False;
            text.remove_prefix(1);
        }
        for (auto& [comparison, test] : comparisons) {
            // "Speed > 0.1" is found at 5: the number is read from 8 on, and "Speed" remains as
            // the parameter's name.
            size_t at = text.find(comparison);
            if (at == text.npos)
                continue;
            std::optional<float> value = ParseFloat(text.substr(at + comparison.size()));
            if (!value)
                LogError(*this, "not a number in", text);
            condition.test = test;
            condition.value = value.value_or(0);
            text = text.substr(0, at);
            break;
        }
        // The loop goes on after an unknown parameter, so that the others are reported too.
        condition.parameter = IndexOfParameter(text);
        if (condition.parameter >= 0)
            transition.conditions.push_back(condition);
        else
            transition.state = transition.machine = -1; // never open, because its condition is invalid
    }
}

int AnimatorGraph::IndexOfParameter(std::string_view name) const {
    int index = IndexOf(parameters, name);
    if (index < 0)
        LogError(*this, "unknown parameter", name);
    return index;
}
