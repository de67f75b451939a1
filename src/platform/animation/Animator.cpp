#include "platform/animation/Animator.h"
#include "platform/animation/Animation.h"
#include "platform/animation/ClipMotion.h"
#include "platform/core/Log.h"
#include "platform/scene/Time.h"
#include <algorithm>
#include <cmath>

DESCRIBE(Animator, Component)
    FIELDS(graph, realTime)
END

namespace {
// A state that plays, and how far it has come.
struct Playing {
    int state = -1;
    float time = 0; // in lengths
};

// Of one layer. While `next` comes in over `now`, `cut` is the state whose own coming was cut short.
struct LayerRun {
    Playing now, next, cut;
    float cutShare = 0;
    float fade = 0, faded = 0; // seconds
    float Share() const { return fade > 0 ? Clamp01(faded / fade) : 1; }
};
} // namespace

struct Animator::Run {
    Animator& owner;
    AnimatorGraph& graph;
    std::vector<Parameter> parameters;
    std::vector<LayerRun> layers;
    std::vector<Ref<Clip>> own, clips; // as the graph has them, and as they play here
    ClipMotion motion;
    bool isBound = false;
    Ref<Posed> figure;
    std::vector<int> unknown; // logged once

    Run(Animator& owner, AnimatorGraph& graph) : owner(owner), graph(graph) {
        for (const GraphLayer& layer : graph.Layers())
            for (const GraphState& state : layer.states) {
                if (state.blend.empty())
                    own.push_back(state.clip);
                for (const GraphBlend& blend : state.blend)
                    own.push_back(blend.clip);
            }
        clips = own;
        Begin();
    }

    void Begin() {
        parameters = graph.Parameters();
        layers.assign(graph.Layers().size(), {});
        for (size_t i = 0; i < layers.size(); i++)
            if (!graph.Layers()[i].states.empty())
                layers[i].now.state = 0;
    }

    const GraphState& StateOf(int layer, int place) const {
        return graph.Layers()[static_cast<size_t>(layer)].states[static_cast<size_t>(place)];
    }

    Parameter* Find(int id, bool complains = true) {
        for (Parameter& parameter : parameters)
            if (parameter.id == id)
                return &parameter;
        if (complains)
            Complain("parameter", id);
        return nullptr;
    }
    void Complain(std::string_view what, int id) {
        if (std::ranges::find(unknown, id) != unknown.end())
            return;
        unknown.push_back(id);
        Log::Warning(std::string(owner.Name()) + ": " + std::string(graph.Name()) + " has no such " + std::string(what),
                     &owner);
    }

    // Visits the clips that a state shows now, each with its share of it.
    template <class F> void ForClips(const GraphState& state, F visit) const {
        if (state.blend.size() < 2 || state.blendParameter < 0)
            return visit(state.firstClip, 1.0f);
        const Parameter& by = parameters[static_cast<size_t>(state.blendParameter)];
        float value = by.kind == ParameterKind::Float ? by.value : static_cast<float>(by.number);
        size_t above = 0;
        while (above < state.blend.size() && state.blend[above].at <= value)
            above++;
        if (above == 0 || above == state.blend.size())
            return visit(state.firstClip + static_cast<int>(above ? above - 1 : 0), 1.0f);
        float from = state.blend[above - 1].at, part = (value - from) / (state.blend[above].at - from);
        visit(state.firstClip + static_cast<int>(above) - 1, 1 - part);
        if (part > 0)
            visit(state.firstClip + static_cast<int>(above), part);
    }

    // Without a clip a state is one second long.
    float LengthOf(const GraphState& state) const {
        float length = 0;
        ForClips(state, [&](int place, float share) {
            const Clip* clip = clips[static_cast<size_t>(place)].Get();
            length += share * (clip && clip->Length() > 0 ? clip->Length() : 1);
        });
        return length;
    }

    float SpeedOf(const GraphState& state) const {
        return state.speed *
               (state.speedParameter < 0 ? 1 : parameters[static_cast<size_t>(state.speedParameter)].value);
    }

    void Mix(int layer, const Playing& playing, float share) {
        if (playing.state < 0 || share <= 0)
            return;
        ForClips(StateOf(layer, playing.state), [&](int place, float part) {
            const Clip* clip = clips[static_cast<size_t>(place)].Get();
            if (!clip)
                return;
            bool loops = clip->Wrap() == WrapKind::Loop;
            float time = loops ? playing.time - std::floor(playing.time) : Clamp01(playing.time);
            motion.Mix(place, time * clip->Length(), share * part);
        });
    }

    void Show() {
        if (!isBound) {
            motion.Bind(owner, clips, figure);
            isBound = true;
        }
        for (int i = 0; i < static_cast<int>(layers.size()); i++) {
            const LayerRun& layer = layers[static_cast<size_t>(i)];
            float coming = layer.next.state < 0 ? 0 : layer.Share();
            float cut = layer.cut.state < 0 ? 0 : layer.cutShare;
            Mix(i, layer.now, (1 - coming) * (1 - cut));
            Mix(i, layer.cut, (1 - coming) * cut);
            Mix(i, layer.next, coming);
            motion.EndLayer();
        }
        motion.Show(true);
    }

    // The clip that shows most speaks for its state.
    void Move(int layer, Playing& playing, float seconds) {
        if (playing.state < 0)
            return;
        const GraphState& state = StateOf(layer, playing.state);
        float from = playing.time;
        playing.time += seconds * SpeedOf(state) / LengthOf(state);
        int loudest = -1;
        float most = 0;
        ForClips(state, [&](int place, float share) {
            if (share > most) {
                most = share;
                loudest = place;
            }
        });
        if (Clip* clip = clips[static_cast<size_t>(loudest)].Get(); clip && !clip->Events().empty())
            heard.push_back({clip, from, playing.time});
    }
    struct Heard {
        Ref<Clip> clip;
        float from, to;
    };
    std::vector<Heard> heard;

    template <class F> void Tell(const std::vector<Ref<StateBehaviour>>& behaviours, F tell) {
        for (auto& behaviour : behaviours)
            if (behaviour)
                tell(*behaviour);
    }
    const GraphMachine* MachineOf(int layer, int state) const {
        int place = state < 0 ? -1 : StateOf(layer, state).machinePlace;
        return place < 0 ? nullptr : &graph.Layers()[static_cast<size_t>(layer)].machines[static_cast<size_t>(place)];
    }
    void TellState(int layer, int state, void (StateBehaviour::*hook)(Animator&, int)) {
        if (state < 0)
            return;
        auto tell = [&](StateBehaviour& behaviour) { (behaviour.*hook)(owner, layer); };
        Tell(StateOf(layer, state).behaviours, tell);
        if (const GraphMachine* machine = MachineOf(layer, state))
            Tell(machine->behaviours, tell);
    }
    void TellMachine(const GraphMachine* machine, int layer, void (StateBehaviour::*hook)(Animator&, int)) {
        if (machine)
            Tell(machine->behaviours, [&](StateBehaviour& behaviour) { (behaviour.*hook)(owner, layer); });
    }

    // From its beginning a coming state counts as entered; the old one is left when it has gone.
    void Enter(int place, int state, float time, float fade) {
        LayerRun& layer = layers[static_cast<size_t>(place)];
        const GraphMachine* from = MachineOf(place, layer.next.state < 0 ? layer.now.state : layer.next.state);
        const GraphMachine* to = MachineOf(place, state);
        if (layer.next.state >= 0) {
            int cut = layer.next.state;
            layer.cut = layer.next;
            layer.cutShare = layer.Share();
            layer.next.state = -1;
            TellState(place, cut, &StateBehaviour::OnStateLeave);
        }
        if (from != to)
            TellMachine(from, place, &StateBehaviour::OnMachineLeave);
        if (fade > 0) {
            layer.next = {state, time};
            layer.fade = fade;
            layer.faded = 0;
        } else {
            int old = layer.now.state;
            layer.now = {state, time};
            layer.cut.state = -1;
            TellState(place, old, &StateBehaviour::OnStateLeave);
        }
        if (from != to && !isChoosing)
            TellMachine(to, place, &StateBehaviour::OnMachineEnter);
        TellState(place, state, &StateBehaviour::OnStateEnter);
    }
    bool isChoosing = false; // a machine that is entered has been told

    void EndFade(int place) {
        LayerRun& layer = layers[static_cast<size_t>(place)];
        int old = layer.now.state;
        layer.now = layer.next;
        layer.next.state = layer.cut.state = -1;
        TellState(place, old, &StateBehaviour::OnStateLeave);
    }

    bool IsOpen(const GraphWay& way, const Playing& from) const {
        if (way.state < 0 && way.machine < 0)
            return false;
        if (way.after && from.time < *way.after)
            return false;
        return std::ranges::all_of(way.conditions, [&](const auto& condition) { return condition.Holds(parameters); });
    }
    bool UsesTrigger(const GraphWay& way) const {
        return std::ranges::any_of(way.conditions, [&](const GraphWay::Condition& condition) {
            return parameters[static_cast<size_t>(condition.parameter)].kind == ParameterKind::Trigger;
        });
    }
    void Take(int place, const GraphWay& way) {
        for (const GraphWay::Condition& condition : way.conditions)
            if (Parameter& used = parameters[static_cast<size_t>(condition.parameter)];
                used.kind == ParameterKind::Trigger)
                used.number = 0;
        if (way.state >= 0)
            return Enter(place, way.state, 0, way.fade);

        // A machine chooses after its behaviours have heard of it: they may set what decides.
        const GraphLayer& layer = graph.Layers()[static_cast<size_t>(place)];
        const GraphMachine& machine = layer.machines[static_cast<size_t>(way.machine)];
        TellMachine(&machine, place, &StateBehaviour::OnMachineEnter);
        int state = -1;
        for (const GraphWay& begin : machine.begin)
            if (state < 0 && begin.state >= 0 && IsOpen(begin, {}))
                state = begin.state;
        for (int i = 0; state < 0 && i < static_cast<int>(layer.states.size()); i++)
            if (layer.states[static_cast<size_t>(i)].machinePlace == way.machine)
                state = i;
        if (state < 0)
            return;
        isChoosing = true;
        Enter(place, state, 0, way.fade);
        isChoosing = false;
    }

    // Ways from anywhere come first and may cut a transition short. The first open one decides, also when it leads to
    // where the layer is: then nothing changes, unless a trigger asks for it again.
    bool Choose(int place) {
        const GraphLayer& layer = graph.Layers()[static_cast<size_t>(place)];
        LayerRun& run = layers[static_cast<size_t>(place)];
        if (run.now.state < 0)
            return false;
        const Playing& present = run.next.state < 0 ? run.now : run.next;
        for (const GraphWay& way : layer.anywhere) {
            if (!IsOpen(way, present))
                continue;
            bool isThere =
                way.state >= 0 ? way.state == present.state : StateOf(place, present.state).machinePlace == way.machine;
            if (isThere && !UsesTrigger(way))
                break;
            Take(place, way);
            return true;
        }
        if (run.next.state >= 0)
            return false;
        return TakeFirstOpen(place, StateOf(place, run.now.state).ways) ||
               (IsOver(place, run.now) && TakeFirstOpen(place, layer.over));
    }
    bool TakeFirstOpen(int place, const std::vector<GraphWay>& ways) {
        auto open = std::ranges::find_if(
            ways, [&](const GraphWay& way) { return IsOpen(way, layers[static_cast<size_t>(place)].now); });
        if (open == ways.end())
            return false;
        Take(place, *open);
        return true;
    }
    bool IsOver(int layer, const Playing& playing) const {
        const Clip* clip = clips[static_cast<size_t>(StateOf(layer, playing.state).firstClip)].Get();
        return clip && clip->Wrap() == WrapKind::Once && playing.time >= 1;
    }

    void Advance(float seconds) {
        for (int i = 0; i < static_cast<int>(layers.size()); i++) {
            LayerRun& layer = layers[static_cast<size_t>(i)];
            Move(i, layer.now, seconds);
            Move(i, layer.next, seconds);
            if (layer.next.state >= 0) {
                layer.faded += seconds;
                if (layer.faded >= layer.fade)
                    EndFade(i);
            }
            for (int changes = 0; changes < 8 && Choose(i); changes++)
                ;
        }
        Show();
    }
};

Animator::Animator() = default;
Animator::~Animator() = default;

// Made at first use, which may come before the object is active for the first time.
Animator::Run* Animator::Ready() const {
    if (!run && graph)
        run = std::make_unique<Run>(const_cast<Animator&>(*this), *graph);
    return graph ? run.get() : nullptr;
}

void Animator::SetGraph(AnimatorGraph* newGraph) {
    if (graph == newGraph)
        return;
    graph = newGraph;
    run.reset();
}

void Animator::OnFields() { run.reset(); }

void Animator::OnEnable() {
    Animation::Join(*this, [](Component& component) {
        auto& self = static_cast<Animator&>(component);
        self.Advance(self.realTime ? Time::RealDelta() : Time::Delta());
    });
}

void Animator::OnDisable() { Animation::Leave(*this); }

void Animator::Advance(float seconds) {
    Run* ready = Ready();
    if (!ready)
        return;
    ready->Advance(seconds);
    // Handlers may advance, rebind or end this very animator.
    std::vector<Run::Heard> heard = std::move(ready->heard);
    ready->heard.clear();
    Ref<Animator> alive = this;
    for (Run::Heard& one : heard)
        if (alive && one.clip)
            ClipEvents::Pass(*this, *one.clip, one.from, one.to, one.clip->Wrap() == WrapKind::Loop);
    if (alive && run && run->heard.empty()) {
        heard.clear();
        run->heard = std::move(heard); // keeps its memory
    }
}

void Animator::Rebind() {
    if (Run* ready = Ready()) {
        if (ready->isBound)
            ready->motion.ShowRest();
        ready->isBound = false;
        ready->heard.clear();
        ready->Begin();
    }
}

void Animator::Replace(std::string_view clip, Clip* by) {
    Run* ready = Ready();
    if (!ready)
        return;
    bool isKnown = false;
    for (size_t i = 0; i < ready->own.size(); i++)
        if (Clip* own = ready->own[i].Get(); own && own->ShortName() == clip) {
            ready->clips[i] = by ? by : own;
            isKnown = true;
        }
    if (!isKnown)
        return ready->Complain("clip", Hash(clip));
    if (ready->isBound)
        ready->motion.ShowRest();
    ready->isBound = false;
}

void Animator::TakeSkeleton(Animator& from) {
    Run* ready = Ready();
    if (!ready)
        return;
    ready->figure = from.run && from.run->figure ? from.run->figure : Ref<Posed>(from.InChildren<Posed>(true));
    ready->isBound = false;
}

void Animator::Play(int state, int layer, float time) { Go(state, layer, time, 0); }

void Animator::CrossFade(int state, float fraction, int layer, float time) { Go(state, layer, time, fraction); }

void Animator::Go(int id, int layer, float time, float fraction) {
    Run* ready = Ready();
    if (!ready)
        return;
    if (layer < 0 || layer >= static_cast<int>(ready->layers.size()))
        return ready->Complain("layer", layer);
    const std::vector<GraphState>& states = ready->graph.Layers()[static_cast<size_t>(layer)].states;
    auto found = std::ranges::find(states, id, &GraphState::id);
    if (found == states.end())
        return ready->Complain("state", id);
    const Playing& now = ready->layers[static_cast<size_t>(layer)].now;
    float fade = fraction > 0 ? fraction * ready->LengthOf(ready->StateOf(layer, now.state)) : 0;
    ready->Enter(layer, static_cast<int>(found - states.begin()), time, fade);
}

void Animator::SetBool(int id, bool value) { SetInt(id, value); }

void Animator::SetInt(int id, int value) {
    Run* ready = Ready();
    if (Parameter* parameter = ready ? ready->Find(id) : nullptr) {
        parameter->number = value;
        if (parameter->kind == ParameterKind::Float)
            parameter->value = static_cast<float>(value);
    }
}

void Animator::SetFloat(int id, float value, float damping, float dt) {
    Run* ready = Ready();
    Parameter* parameter = ready ? ready->Find(id) : nullptr;
    if (!parameter)
        return;
    if (damping > 0)
        value = parameter->value + (value - parameter->value) * (dt / (damping + dt));
    parameter->value = value;
    if (parameter->kind != ParameterKind::Float)
        parameter->number = static_cast<int>(value);
}

void Animator::SetTrigger(int id) { SetInt(id, 1); }
void Animator::ResetTrigger(int id) { SetInt(id, 0); }
bool Animator::GetBool(int id) const { return GetInt(id) != 0; }

int Animator::GetInt(int id) const {
    Run* ready = Ready();
    const Parameter* parameter = ready ? ready->Find(id) : nullptr;
    return parameter ? parameter->number : 0;
}

float Animator::GetFloat(int id) const {
    Run* ready = Ready();
    const Parameter* parameter = ready ? ready->Find(id) : nullptr;
    return parameter ? parameter->value : 0;
}

std::span<const Parameter> Animator::Parameters() const {
    if (Run* ready = Ready())
        return ready->parameters;
    return {};
}

AnimatorState Animator::Told(int layer, bool isNext) const {
    Run* ready = Ready();
    if (!ready || layer < 0 || layer >= static_cast<int>(ready->layers.size()))
        return {};
    const LayerRun& run = ready->layers[static_cast<size_t>(layer)];
    const Playing& playing = isNext ? run.next : run.now;
    if (playing.state < 0)
        return {};
    const GraphState& state = ready->StateOf(layer, playing.state);
    return {state.id, playing.time, ready->LengthOf(state)};
}

AnimatorState Animator::Now(int layer) const { return Told(layer, false); }

std::optional<AnimatorState> Animator::Next(int layer) const {
    AnimatorState next = Told(layer, true);
    return next.state ? std::optional(next) : std::nullopt;
}
