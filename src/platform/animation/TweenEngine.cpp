#include "platform/animation/TweenEngine.h"
#include "platform/core/Log.h"
#include "platform/scene/Frame.h"
#include "platform/scene/Time.h"

namespace {
[[maybe_unused]] const bool isHung = [] {
    Frame::Add(Phase::Tweens, [] { TweenEngine::Get().Step(); });
    Frame::AddReset([] { TweenEngine::Get().Forget(); });
    return true;
}();

constexpr float hair = 1e-5f; // so much too early still counts as the end: steps do not add up exactly

Vec4 Wide(float v) { return {v, 0, 0, 0}; }
Vec4 Wide(Vec2 v) { return {v.x, v.y, 0, 0}; }
Vec4 Wide(const Vec3& v) { return {v.x, v.y, v.z, 0}; }
Vec4 Wide(const Quat& q) { return {q.x, q.y, q.z, q.w}; }
Vec4 Wide(const Color& c) { return {c.r, c.g, c.b, c.a}; }
void Narrow(const Vec4& v, float& to) { to = v.x; }
void Narrow(const Vec4& v, Vec2& to) { to = {v.x, v.y}; }
void Narrow(const Vec4& v, Vec3& to) { to = {v.x, v.y, v.z}; }
void Narrow(const Vec4& v, Quat& to) { to = {v.x, v.y, v.z, v.w}; }
void Narrow(const Vec4& v, Color& to) { to = {v.x, v.y, v.z, v.w}; }
template <class V> V As(const Vec4& v) {
    V narrow;
    Narrow(v, narrow);
    return narrow;
}

Transform* TransformOf(const TweenRun& run) { return static_cast<Transform*>(run.target.Get()); }

Vec4 Read(const TweenRun& run) {
    switch (run.what) {
    case TweenRun::What::LocalPlace:
        return Wide(TransformOf(run)->LocalPosition());
    case TweenRun::What::WorldPlace:
        return Wide(TransformOf(run)->Position());
    case TweenRun::What::Scale:
        return Wide(TransformOf(run)->LocalScale());
    case TweenRun::What::Rotation:
        return Wide(TransformOf(run)->LocalRotation());
    case TweenRun::What::Euler:
        return Wide(TransformOf(run)->LocalEuler());
    default:
        return std::visit(
            []<class A>(const A& access) -> Vec4 {
                if constexpr (std::is_same_v<A, std::monostate>)
                    return {};
                else
                    return Wide(access.get());
            },
            run.access);
    }
}

Vec3 OnAxes(const Vec4& value, Vec3 now, Axes axes) {
    for (int axis = 0; axis < 3; axis++)
        if (static_cast<int>(axes) >> axis & 1)
            now[axis] = axis == 0 ? value.x : axis == 1 ? value.y : value.z;
    return now;
}

void Write(const TweenRun& run, const Vec4& value) {
    switch (run.what) {
    case TweenRun::What::LocalPlace:
        return TransformOf(run)->SetLocalPosition(OnAxes(value, TransformOf(run)->LocalPosition(), run.axes));
    case TweenRun::What::WorldPlace:
        return TransformOf(run)->SetPosition(OnAxes(value, TransformOf(run)->Position(), run.axes));
    case TweenRun::What::Scale:
        return TransformOf(run)->SetLocalScale(As<Vec3>(value));
    case TweenRun::What::Rotation:
        return TransformOf(run)->SetLocalRotation(As<Quat>(value));
    case TweenRun::What::Euler:
        return TransformOf(run)->SetLocalEuler(As<Vec3>(value));
    default:
        std::visit(
            [&]<class A>(const A& access) {
                if constexpr (!std::is_same_v<A, std::monostate>)
                    access.set(As<decltype(access.get())>(value));
            },
            run.access);
    }
}

bool Turns(const TweenRun& run) {
    return run.what == TweenRun::What::Rotation || std::holds_alternative<Access<Quat>>(run.access);
}

// The axis and the angle in radians of the shorter way from one rotation to another.
Vec4 WayBetween(const Quat& from, const Quat& to) {
    Quat way = to * Inverse(from);
    if (way.w < 0)
        way = {-way.x, -way.y, -way.z, -way.w};
    Vec3 axis = Normalized(Vec3{way.x, way.y, way.z});
    return {axis.x, axis.y, axis.z, 2 * std::atan2(Length(Vec3{way.x, way.y, way.z}), way.w)};
}

void ReadStart(TweenRun& run) {
    run.start = Read(run);
    run.hasStart = true;
    if (run.isPunch)
        return;
    if (!Turns(run)) {
        if (run.isRelative)
            run.end = run.start + run.end;
        return;
    }
    Quat start = As<Quat>(run.start), end = As<Quat>(run.end);
    if (run.isRelative)
        run.end = Wide(end = start * end);
    run.way = WayBetween(start, end);
}

// Where a punch is between its furthest points, which lie on both sides in turn: 1 is as far as it goes.
float PunchAt(const TweenRun& run, float part) {
    int legs = run.swings > 0 ? std::max(2, static_cast<int>(std::lround(run.swings * run.length))) : 2;
    auto furthest = [&](int leg) {
        if (leg == 0 || leg >= legs)
            return 0.0f;
        float size = 1 - static_cast<float>(leg - 1) / static_cast<float>(legs);
        return leg % 2 ? size : -size * run.elasticity;
    };
    float at = part * static_cast<float>(legs);
    int leg = std::min(static_cast<int>(at), legs - 1);
    float from = furthest(leg);
    return from + (furthest(leg + 1) - from) * Eased(run.ease, at - static_cast<float>(leg));
}

// Shows the value after this part of one pass. Both ends are exact.
void Show(const TweenRun& run, float part) {
    if (part <= 0 || (run.isPunch && part >= 1))
        return Write(run, run.start);
    if (run.isPunch) {
        Vec4 away = run.end * PunchAt(run, part);
        return Write(run, run.what == TweenRun::What::Rotation ? Wide(As<Quat>(run.start) * Euler(As<Vec3>(away)))
                                                               : run.start + away);
    }
    if (part >= 1)
        return Write(run, run.end);
    float done = Eased(run.ease, part);
    if (!Turns(run))
        return Write(run, run.start + (run.end - run.start) * done);
    float half = run.way.w * done / 2, sine = std::sin(half);
    Quat turn{run.way.x * sine, run.way.y * sine, run.way.z * sine, std::cos(half)};
    Write(run, Wide(turn * As<Quat>(run.start)));
}

void MoveValue(TweenRun& run, double moving) {
    if (!run.hasStart)
        ReadStart(run);
    double pass = 0;
    float part = 1;
    if (run.length > 0) {
        pass = std::floor(moving / run.length);
        part = static_cast<float>(moving / run.length - pass);
    }
    if (run.loops >= 0 && (pass >= run.loops || run.length <= 0)) {
        pass = run.loops - 1;
        part = 1;
    }
    bool isWayBack = run.loop == LoopKind::Yoyo && std::fmod(pass, 2) == 1;
    Show(run, isWayBack ? 1 - part : part);
}
} // namespace

void TweenRun::Forget() {
    auto keptItems = std::move(items);
    keptItems.clear();
    uint32_t nextUse = use + 1;
    *this = TweenRun();
    items = std::move(keptItems);
    use = nextUse;
}

void TweenRun::Put(Item item) {
    auto after = std::find_if(items.begin(), items.end(), [&](const Item& other) { return other.at > item.at; });
    items.insert(after, std::move(item));
}

TweenEngine& TweenEngine::Get() {
    static TweenEngine engine;
    return engine;
}

Tween TweenEngine::Make(Object* target, TweenRun::What what, Vec4 end, float seconds) {
    if (free.empty()) {
        uint32_t first = static_cast<uint32_t>(runs.size()) * block;
        runs.push_back(std::make_unique<TweenRun[]>(block));
        for (uint32_t i = block; i-- > 0;)
            free.push_back(first + i);
    }
    Tween tween;
    tween.place = free.back();
    free.pop_back();
    active.push_back(tween.place);
    TweenRun& run = At(tween.place);
    run.use = std::max(run.use, 1u);
    tween.use = run.use;
    tween.isSequence = what == TweenRun::What::Sequence;
    run.stage = TweenRun::Stage::Running;
    run.what = what;
    run.target = target;
    run.hasTarget = target || what != TweenRun::What::Value;
    if (what == TweenRun::What::Sequence)
        run.hasTarget = false;
    run.end = end;
    run.length = std::max(seconds, 0.0f);
    run.madeIn = Time::Frame();
    return tween;
}

TweenRun* TweenEngine::Find(const Tween& tween) {
    if (tween.use == 0)
        return nullptr;
    TweenRun& run = At(tween.place);
    return run.use == tween.use && run.stage != TweenRun::Stage::Ended ? &run : nullptr;
}

void TweenEngine::Step() {
    float game = Time::Delta(), real = Time::RealDelta();
    int frame = Time::Frame();
    ForEach(false, [&](TweenRun& run) {
        if (run.madeIn == frame)
            return;
        if (run.hasTarget && !run.target)
            return Drop(run);
        run.time += run.realTime ? real : game;
        double total = run.Total();
        if (run.time < total - hair)
            return MoveTo(run, run.time);
        MoveTo(run, total);
        End(run, true);
    });
}

void TweenEngine::MoveTo(TweenRun& run, double time) {
    double moving = time - run.delay;
    if (moving < -hair && !run.hasStart)
        return;
    moving = std::max(moving, 0.0);
    try {
        if (run.what == TweenRun::What::Sequence)
            MoveSequence(run, moving);
        else
            MoveValue(run, moving);
    } catch (...) {
        Log::Exception(std::current_exception(), run.target.Get());
    }
}

void TweenEngine::MoveSequence(TweenRun& run, double moving) {
    run.hasStart = true;
    if (run.length <= 0) {
        Rewind(run);
        return PassTo(run, 0);
    }
    while (run.stage != TweenRun::Stage::Ended) {
        double begin = static_cast<double>(run.length) * run.pass;
        float local = static_cast<float>(std::clamp(moving - begin, 0.0, static_cast<double>(run.length)));
        bool isWayBack = run.loop == LoopKind::Yoyo && run.pass % 2 == 1;
        PassTo(run, isWayBack ? run.length - local : local);
        if (moving < begin - hair && run.pass > 0) { // an outer sequence is on its way back
            run.pass--;
            if (run.loop == LoopKind::Restart) {
                run.local = run.length;
                for (TweenRun::Item& item : run.items)
                    item.isPassed = true;
            }
        } else if (moving > begin + run.length + hair && (run.loops < 0 || run.pass + 1 < run.loops)) {
            run.pass++;
            if (run.loop == LoopKind::Restart)
                Rewind(run);
        } else {
            break;
        }
    }
}

// Calls are heard on the way forward only.
void TweenEngine::PassTo(TweenRun& run, float local) {
    if (local < run.local) {
        for (size_t i = run.items.size(); i-- > 0;) {
            TweenRun::Item& item = run.items[i];
            if (item.at > run.local || (item.isPassed && item.at + item.length <= local && item.length > 0))
                continue;
            item.isPassed = false;
            if (item.place == TweenRun::none)
                continue;
            TweenRun& inner = At(item.place);
            if (inner.stage == TweenRun::Stage::Ended || (inner.hasTarget && !inner.target))
                continue;
            if (local > item.at) {
                MoveTo(inner, local - item.at);
            } else {
                Rewind(inner);
                inner.pass = 0;
            }
        }
        run.local = local;
        return;
    }
    run.local = local;
    for (size_t i = 0; i < run.items.size() && run.items[i].at <= local + hair; i++) {
        if (run.items[i].isPassed)
            continue;
        if (run.items[i].place == TweenRun::none) {
            run.items[i].isPassed = true;
            Call(run, run.items[i].call);
        } else {
            TweenRun& inner = At(run.items[i].place);
            double time = local - run.items[i].at;
            bool isDone = time >= run.items[i].length - hair;
            run.items[i].isPassed = isDone;
            if (inner.stage == TweenRun::Stage::Ended)
                continue;
            if (inner.hasTarget && !inner.target) {
                Drop(inner);
                continue;
            }
            MoveTo(inner, isDone ? inner.Total() : time);
            if (isDone) {
                Call(inner, inner.done);
                Call(inner, inner.ended);
            }
        }
        if (run.stage == TweenRun::Stage::Ended)
            return;
    }
}

// Back to the values with which it began.
void TweenEngine::Rewind(TweenRun& run) {
    if (!run.hasStart)
        return;
    if (run.what != TweenRun::What::Sequence)
        return Show(run, 0);
    PassTo(run, -1);
    run.local = 0;
}

void TweenEngine::Forget() {
    ForEach(true, [this](TweenRun& run) { Drop(run); });
}

void TweenEngine::Kill(TweenRun& run) { End(run, false); }

void TweenEngine::Complete(TweenRun& run) {
    if (run.hasTarget && !run.target)
        return Drop(run);
    if (run.loops < 0) {
        int pass = run.length > 0 ? static_cast<int>(std::max(run.time - run.delay, 0.0) / run.length) : 0;
        run.loops = run.loop == LoopKind::Restart ? pass + 1 : pass / 2 * 2 + 2;
    }
    Busy busy(*this);
    MoveTo(run, run.Total());
    if (run.stage != TweenRun::Stage::Ended)
        End(run, true);
}

void TweenEngine::End(TweenRun& run, bool isDone) {
    if (run.stage == TweenRun::Stage::Ended)
        return;
    Busy busy(*this);
    run.stage = TweenRun::Stage::Ended;
    hasEnded = true;
    for (size_t i = 0; i < run.items.size(); i++)
        if (run.items[i].place != TweenRun::none) {
            TweenRun& inner = At(run.items[i].place);
            if (isDone || run.items[i].isPassed)
                Drop(inner);
            else
                End(inner, false);
        }
    if (isDone)
        Call(run, run.done);
    Call(run, run.ended);
}

// Without a word.
void TweenEngine::Drop(TweenRun& run) {
    Busy busy(*this);
    run.stage = TweenRun::Stage::Ended;
    hasEnded = true;
    for (TweenRun::Item& item : run.items)
        if (item.place != TweenRun::none)
            Drop(At(item.place));
}

void TweenEngine::Call(TweenRun& run, const std::function<void()>& call) {
    if (!call)
        return;
    try {
        call();
    } catch (...) {
        Log::Exception(std::current_exception(), run.target.Get());
    }
}

void TweenEngine::ClearEnded() {
    if (!hasEnded)
        return;
    hasEnded = false;
    std::erase_if(active, [this](uint32_t place) {
        TweenRun& run = At(place);
        if (run.stage != TweenRun::Stage::Ended)
            return false;
        run.Forget();
        free.push_back(place);
        return true;
    });
}
