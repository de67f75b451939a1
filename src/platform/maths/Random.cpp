/*
 * Draws numbers from one global xorshift state, which starts from the system's random device until
 * Seed or Restore replaces it. Script puts given values ahead of the generator; while some are
 * left, Value and the integer Range take them without advancing the state. The float Range and the
 * shapes build on Value, so a script steers them too.
 */
#include "platform/maths/Random.h"
#include <random>

namespace {
uint32_t lastSeed = 0;

Random::State FromSeed(uint32_t seed) {
    Random::State state;
    // A zero part is followed by 1, so the four can't all be zero, a state that xorshift would
    // never leave.
    for (uint32_t& part : state)
        part = seed = seed * 1812433253u + 1;
    return state;
}
Random::State& Now() {
    static Random::State state = FromSeed(std::random_device()());
    return state;
}
uint32_t Next() { // xorshift
    Random::State& s = Now();
    uint32_t t = s[0] ^ (s[0] << 11);
    s = {s[1], s[2], s[3], s[3] ^ (s[3] >> 19) ^ t ^ (t >> 8)};
    return s[3];
}

std::vector<float> script;
size_t scriptIndex = 0;
std::optional<float> Scripted() {
    if (scriptIndex == script.size())
        return std::nullopt;
    return Clamp01(script[scriptIndex++]);
}
} // namespace

float Random::Value() {
    if (auto next = Scripted())
        return *next;
    return static_cast<float>(Next() & 0x7fffff) / 0x7fffff;
}

float Random::Range(float a, float b) {
    float t = Value();
    return a * (1 - t) + b * t; // exact at both ends
}

int Random::Range(int a, int end) {
    if (end <= a)
        return a;
    auto count = static_cast<uint64_t>(static_cast<int64_t>(end) - a);
    uint64_t step;
    // A scripted 1 would land on `end`, hence the limit: for Range(2, 5), 0.5 gives 3 and 1 gives
    // 4.
    if (auto next = Scripted())
        step = std::min(static_cast<uint64_t>(static_cast<double>(*next) * static_cast<double>(count)), count - 1);
    else
        step = Next() * count >> 32;
    return static_cast<int>(a + static_cast<int64_t>(step));
}

Vec3 Random::OnSphere() {
    float height = Range(-1.0f, 1.0f), turn = Range(0.0f, 2 * pi);
    // A uniform height spreads the points evenly over the sphere's surface. Rounding must not make
    // the root's argument negative.
    float width = std::sqrt(std::max(0.0f, 1 - height * height));
    return {width * std::cos(turn), height, width * std::sin(turn)};
}
Vec3 Random::InBall() {
    Vec3 direction = OnSphere();
    // Volume grows with the cube of the radius, so without the root the points would crowd at the
    // centre.
    return direction * std::cbrt(Value());
}
Vec3 Random::InDisc() {
    float turn = Range(0.0f, 2 * pi);
    return Vec3{std::cos(turn), 0, std::sin(turn)} * std::sqrt(Value());
}

void Random::Seed(uint32_t seed) {
    lastSeed = seed;
    Now() = FromSeed(seed);
}
uint32_t Random::LastSeed() { return lastSeed; }
Random::State Random::Save() { return Now(); }
void Random::Restore(const State& state) { Now() = state; }
void Random::Script(std::span<const float> values) {
    script.assign(values.begin(), values.end());
    scriptIndex = 0;
}
