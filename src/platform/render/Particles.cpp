/*
 * Simulates particle effects on the CPU and hands them to the draw list. Each update first ages
 * and moves the living particles, then, while the effect plays, adds new ones from bursts and the
 * steady rate; Collect turns the result into quads facing the camera or into small meshes.
 * Positions and velocities are in world space or in the object's space depending on `inWorld`, and
 * emission and both ways of collecting must agree on this. The clock, `emittedUntil` and
 * `pendingCount` carry the emission state from one update to the next.
 */
#include "platform/render/Particles.h"
#include "platform/maths/Random.h"
#include "platform/render/DrawList.h"
#include "platform/render/Light.h"
#include "platform/render/SoftColors.h"
#include "platform/render/figures/Recipes.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(Burst)
    FIELDS(time, count)
END

DESCRIBE(Particles, Renderer)
    FIELDS(length, loops, playsOnEnable, inWorld, rate, bursts, most, look, recipe, colors, stretch, life, speed, size,
           turn, spin, gravity, drag, angle, radius, color, endColor, sizeOverLife, alphaOverLife)
END

float Span::Pick() const { return low == high ? low : Random::Range(low, high); }

void Particles::OnCreate() {
    Reserve();
    OnFields();
}

// Allocates for the largest possible number of particles, so that no frame allocates and idle effects need little
// memory.
void Particles::Reserve() {
    // Rounds whose burst particles can be alive together: with a life of up to 2 s and a length of
    // 0.5 s, 1 + 4 = 5. The lower limit of 0.1 s avoids a division by zero.
    const float rounds = 1 + std::ceil(life.high / std::max(length, 0.1f));
    float atOnce = rate * life.high + 1;
    for (const Burst& burst : bursts)
        atOnce += rounds * static_cast<float>(burst.count);
    // Emit stops at the same limit `most`, so reserving beyond it would be wasted. A negative
    // limit counts as zero.
    living.reserve(static_cast<size_t>(std::clamp(atOnce, 0.0f, static_cast<float>(std::max(most, 0)))));
}

// CollectThings uses the model without a check, so this must run again whenever the recipe or its
// colors change.
void Particles::OnFields() { model = recipe.empty() ? nullptr : Recipes::Figure({recipe, "", colors, {}}); }

void Particles::OnEnable() {
    Renderer::OnEnable();
    if (playsOnEnable)
        Play(false);
}

void Particles::OnDisable() {
    Renderer::OnDisable();
    isPlaying = false;
    living.clear();
}

void Particles::Play(bool withChildren) {
    // Passing false keeps the found effects from going through their own children again.
    if (withChildren) {
        for (Particles* each : AllInChildren<Particles>())
            each->Play(false);
        return;
    }
    // Ignored in the middle of a round. After Stop it starts a new round, even if old particles
    // are still alive.
    if (isPlaying && clock < length)
        return;
    isPlaying = true;
    // The first particles are emitted in the next update, because pooled effects are positioned after Play.
    clock = 0;
    // Below zero, so that a burst at time 0 passes the strict comparison in EmitBursts.
    emittedUntil = -1;
    pendingCount = 0;
    if (Light* flash = InParents<Light>(true); flash && flash->Fades() > 0)
        flash->LightUp();
}

void Particles::Stop(bool withChildren, bool clear) {
    if (withChildren) {
        for (Particles* each : AllInChildren<Particles>(true))
            each->Stop(false, clear);
        return;
    }
    isPlaying = false;
    if (clear)
        living.clear();
}

void Particles::EndWithin(float seconds) {
    Stop(false);
    // Raises the age until at most `seconds` remain: with a life of 2, an age of 0.5 and 0.3
    // seconds, it becomes 1.7. Particles that would end sooner keep theirs. Color, size and alpha
    // jump ahead too, as they depend on age / life.
    for (Particle& particle : living)
        particle.age = std::max(particle.age, particle.life - seconds);
}

void Particles::SetLife(float seconds) { life = {seconds, seconds}; }

void Particles::LookLike(const Particles& example) {
    const float ownRate = rate;
    const bool isLoop = loops;
    CopyFields(GetType(), this, &example);
    rate = ownRate;
    loops = isLoop;
    // The old particles were made with the previous ranges. The copied life, bursts and recipe
    // also require a new reservation and model before Prewarm emits again.
    living.clear();
    Reserve();
    OnFields();
    Prewarm();
}

void Particles::Prewarm() {
    if (!isPlaying)
        return;
    // Other random choices must not depend on it.
    const Random::State random = Random::Save();
    living.clear();
    constexpr float step = 0.1f;
    float due = 0;
    // Going back by the longest life is enough, since older particles would be gone by now. Bursts
    // are left out, and the clock stays as it is.
    for (float left = life.high; left > 0; left -= step) {
        due += rate * step;
        Emit(static_cast<int>(due));
        // Carries the fraction over: at a rate of 25, 2.5 are due in the first step, so 2 are
        // emitted, and 3 in the next.
        due -= std::floor(due);
        Move(step);
    }
    Random::Restore(random);
}

void Particles::EmitBursts(float until) {
    // The interval excludes its start and includes its end, so consecutive calls within a round
    // emit each burst once.
    for (const Burst& burst : bursts)
        if (burst.time > emittedUntil && burst.time <= until)
            Emit(burst.count);
    emittedUntil = until;
}

void Particles::Emit(int count) {
    const Mat4& toWorld = GetTransform().ToWorld();
    for (int i = 0; i < count && Count() < most; i++) {
        // A random direction within the cone around the object's forward axis.
        float tilt = Random::Range(0.0f, angle), round = Random::Range(0.0f, 360.0f);
        // Tilts the forward axis, then turns it around that axis. An angle of 0 emits straight
        // ahead, 180 in all directions.
        Vec3 direction = Euler(0, 0, round) * (Euler(tilt, 0, 0) * Vec3{0, 0, 1});
        Vec3 at = Random::InBall() * radius;
        if (inWorld) {
            // Normalized so that the object's scale doesn't change the speed.
            direction = Normalized(toWorld.Direction(direction));
            at = toWorld.Point(at);
        }
        // The minimum life keeps age / life from dividing by zero.
        living.push_back(
            {at, direction * speed.Pick(), 0, std::max(life.Pick(), 0.001f), size.Pick(), turn.Pick(), spin.Pick()});
    }
}

void Particles::Move(float dt) {
    // With a drag of 2 and a step of 0.1 s, 0.8 of the velocity is kept. The limit makes a very
    // long step stop particles instead of reversing them.
    float kept = std::max(0.0f, 1 - drag * dt);
    for (size_t i = 0; i < living.size();) {
        Particle& particle = living[i];
        particle.age += dt;
        if (particle.age >= particle.life) {
            // Fills the gap with the last particle, which is cheap but changes the order. The
            // index stays, because the particle moved here must be handled next.
            particle = living.back();
            living.pop_back();
            continue;
        }
        // Without `inWorld` this is the object's own y axis, so the pull turns with the object.
        particle.velocity = particle.velocity * kept + Vec3{0, -9.81f * gravity * dt, 0};
        particle.position += particle.velocity * dt;
        particle.turn += particle.spin * dt;
        i++;
    }
}

void Particles::OnUpdate() {
    float dt = Time::Delta();
    // Before emission, so that new particles are first shown where they were emitted. It also runs
    // after Stop, to let the remaining ones finish.
    Move(dt);
    if (!isPlaying)
        return;
    float before = clock;
    clock += dt;
    EmitBursts(std::min(clock, length));
    // Counts only time within the round: if the length is 1 and the clock goes from 0.9 to 1.05,
    // that is 0.1 s.
    pendingCount += rate * (std::min(clock, length) - before);
    Emit(static_cast<int>(pendingCount));
    pendingCount -= std::floor(pendingCount);
    if (clock < length)
        return;
    isPlaying = loops;
    if (loops && length > 0) {
        // Keeps the time beyond the end, such as 0.05 of 1.05, and directly emits the bursts of
        // the new round that are due by then.
        clock = std::fmod(clock, length);
        emittedUntil = -1;
        EmitBursts(clock);
    }
}

// Particles with a recipe are small rotating meshes.
void Particles::CollectThings(DrawList& list) const {
    const Mat4& toWorld = GetTransform().ToWorld();
    VolumeLook plain;
    plain.isRaised = plain.castsShadow = false;
    for (const Particle& particle : living) {
        float size = particle.size * SizeAt(particle);
        if (size <= 0)
            continue;
        // The inverse of alpha: 0.25 gives 191, and a fully visible particle 0.
        plain.dissolved = static_cast<uint8_t>(255 * (1 - AlphaAt(particle)));
        Mat4 own = Mat4::Of(particle.position, Euler(particle.turn * 0.7f, particle.turn, 0), {size, size, size});
        list.AddVolume(model->mesh, 1, plain)[0] = inWorld ? own : toWorld * own;
    }
}

float Particles::SizeAt(const Particle& particle) const {
    return sizeOverLife.keys.empty() ? 1 : std::max(0.0f, sizeOverLife.Evaluate(particle.age / particle.life));
}

float Particles::AlphaAt(const Particle& particle) const {
    return alphaOverLife.keys.empty() ? 1 : Clamp01(alphaOverLife.Evaluate(particle.age / particle.life));
}

void Particles::Collect(DrawList& list) {
    if (living.empty())
        return;
    if (!recipe.empty())
        return CollectThings(list);
    const CameraView& view = list.View();
    const Mat4& toWorld = GetTransform().ToWorld();
    auto corners = list.AddQuads(living.size(), Position(), GetMaterial(), &Values());
    bool shines = look == ParticleLook::Glow;
    // Glow and Smoke share the disc and differ in blending: Glow is additive, the others are
    // premultiplied.
    auto shape = static_cast<uint32_t>(look == ParticleLook::Shard     ? SoftLook::Flat
                                       : look == ParticleLook::Picture ? SoftLook::Picture
                                                                       : SoftLook::Disc);
    for (size_t i = 0; i < living.size(); i++) {
        const Particle& particle = living[i];
        float part = particle.age / particle.life;
        Color now = endColor ? Lerp(color, *endColor, part) : color;
        now.a *= AlphaAt(particle);
        float half = particle.size / 2 * SizeAt(particle);
        float sine = std::sin(particle.turn * toRadians), cosine = std::cos(particle.turn * toRadians);
        Vec3 x = (view.right * cosine + view.up * sine) * half, y = (view.up * cosine - view.right * sine) * half;
        if (stretch > 0) { // stretched along its movement, as seen by the camera
            Vec3 direction = inWorld ? particle.velocity : toWorld.Direction(particle.velocity);
            // Removes the movement towards or away from the camera. If nothing is left, the
            // particle keeps its unstretched quad.
            Vec3 along = Normalized(direction - view.forward * Dot(direction, view.forward));
            if (SqrLength(along) > 0) {
                // Only the length grows: with half = 0.1, stretch = 0.5 and a speed of 4, it is
                // 0.1 * (1 + 2) = 0.3 to each side of the centre.
                y = along * half * (1 + stretch * ::Length(direction));
                x = Cross(along, view.forward) * half;
            }
        }
        Vec3 at = inWorld ? particle.position : toWorld.Point(particle.position);
        Color32 drawn = shines ? Additive(now) : Premultiplied(now);
        auto quad = corners.subspan(i * 4, 4);
        quad[0] = {at - x - y, {-1, -1}, drawn, shape};
        quad[1] = {at - x + y, {-1, 1}, drawn, shape};
        quad[2] = {at + x + y, {1, 1}, drawn, shape};
        quad[3] = {at + x - y, {1, -1}, drawn, shape};
    }
}
