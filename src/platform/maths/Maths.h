// Vectors, rotations and matrices. Coordinates are left-handed: X right, Y up, Z forward. Angles are in degrees.
// Calculations use plain 32-bit floats in the written order, so that client and server get the same results.
#pragma once
#include "platform/core/Describe.h"
#include <algorithm>
#include <cmath>
#include <cstdint>
#include <optional>
#include <vector>

constexpr float pi = 3.14159265f;
constexpr float toRadians = 0.0174532924f;
constexpr float toDegrees = 57.29578f;

struct Vec2 {
    float x = 0, y = 0;

    constexpr float& operator[](int axis) { return axis == 0 ? x : y; }
    constexpr float operator[](int axis) const { return axis == 0 ? x : y; }
    constexpr bool operator==(const Vec2&) const = default;
    constexpr Vec2 operator-() const { return {-x, -y}; }
    constexpr Vec2& operator+=(Vec2 o) { return *this = {x + o.x, y + o.y}; }
    constexpr Vec2& operator-=(Vec2 o) { return *this = {x - o.x, y - o.y}; }
    constexpr Vec2& operator*=(float f) { return *this = {x * f, y * f}; }
    constexpr Vec2& operator/=(float f) { return *this = {x / f, y / f}; }
};
constexpr Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
constexpr Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
constexpr Vec2 operator*(Vec2 a, Vec2 b) { return {a.x * b.x, a.y * b.y}; }
constexpr Vec2 operator*(Vec2 v, float f) { return {v.x * f, v.y * f}; }
constexpr Vec2 operator*(float f, Vec2 v) { return v * f; }
constexpr Vec2 operator/(Vec2 v, float f) { return {v.x / f, v.y / f}; }

struct Vec3 {
    float x = 0, y = 0, z = 0;

    constexpr float& operator[](int axis) { return axis == 0 ? x : axis == 1 ? y : z; }
    constexpr float operator[](int axis) const { return axis == 0 ? x : axis == 1 ? y : z; }
    constexpr bool operator==(const Vec3&) const = default;
    constexpr Vec3 operator-() const { return {-x, -y, -z}; }
    constexpr Vec3& operator+=(const Vec3& o) { return *this = {x + o.x, y + o.y, z + o.z}; }
    constexpr Vec3& operator-=(const Vec3& o) { return *this = {x - o.x, y - o.y, z - o.z}; }
    constexpr Vec3& operator*=(float f) { return *this = {x * f, y * f, z * f}; }
    constexpr Vec3& operator/=(float f) { return *this = {x / f, y / f, z / f}; }
};
constexpr Vec3 operator+(const Vec3& a, const Vec3& b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
constexpr Vec3 operator-(const Vec3& a, const Vec3& b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
constexpr Vec3 operator*(const Vec3& a, const Vec3& b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
constexpr Vec3 operator*(const Vec3& v, float f) { return {v.x * f, v.y * f, v.z * f}; }
constexpr Vec3 operator*(float f, const Vec3& v) { return v * f; }
constexpr Vec3 operator/(const Vec3& v, float f) { return {v.x / f, v.y / f, v.z / f}; }

struct Vec4 {
    float x = 0, y = 0, z = 0, w = 0;

    constexpr bool operator==(const Vec4&) const = default;
    constexpr Vec4 operator-() const { return {-x, -y, -z, -w}; }
};
constexpr Vec4 operator+(const Vec4& a, const Vec4& b) { return {a.x + b.x, a.y + b.y, a.z + b.z, a.w + b.w}; }
constexpr Vec4 operator-(const Vec4& a, const Vec4& b) { return {a.x - b.x, a.y - b.y, a.z - b.z, a.w - b.w}; }
constexpr Vec4 operator*(const Vec4& v, float f) { return {v.x * f, v.y * f, v.z * f, v.w * f}; }
constexpr Vec4 operator*(float f, const Vec4& v) { return v * f; }
constexpr Vec4 operator/(const Vec4& v, float f) { return {v.x / f, v.y / f, v.z / f, v.w / f}; }

struct Color {
    float r = 0, g = 0, b = 0, a = 1;

    constexpr bool operator==(const Color&) const = default;
    static const Color white, black, clear;
};
inline constexpr Color Color::white{1, 1, 1, 1}, Color::black{0, 0, 0, 1}, Color::clear{0, 0, 0, 0};
constexpr Color operator*(const Color& c, const Color& d) { return {c.r * d.r, c.g * d.g, c.b * d.b, c.a * d.a}; }

// x, y is the lower left corner.
struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    constexpr float Right() const { return x + width; }
    constexpr float Top() const { return y + height; }
    constexpr Vec2 Center() const { return {x + width / 2, y + height / 2}; }
    // Includes the left and lower edges, but not the right and upper ones.
    constexpr bool Contains(Vec2 p) const { return p.x >= x && p.x < Right() && p.y >= y && p.y < Top(); }
    constexpr bool operator==(const Rect&) const = default;
};

// Width and height in pixels.
struct Size {
    int width = 0, height = 0;
    constexpr bool operator==(const Size&) const = default;
};

// A set of the 32 layers.
struct LayerMask {
    uint32_t bits = 0;

    static constexpr LayerMask Of(int layer) { return {1u << (layer & 31)}; }
    static constexpr LayerMask All() { return {~0u}; }
    constexpr bool Has(int layer) const { return bits >> (layer & 31) & 1; }
    constexpr LayerMask operator|(LayerMask other) const { return {bits | other.bits}; }
    constexpr LayerMask operator&(LayerMask other) const { return {bits & other.bits}; }
    constexpr LayerMask operator~() const { return {~bits}; }
    constexpr bool operator==(const LayerMask&) const = default;
};

// A rotation. `a * b` applies b first.
struct Quat {
    float x = 0, y = 0, z = 0, w = 1;

    constexpr bool operator==(const Quat&) const = default;
};
constexpr Quat operator*(const Quat& a, const Quat& b) {
    return {a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y, a.w * b.y + a.y * b.w + a.z * b.x - a.x * b.z,
            a.w * b.z + a.z * b.w + a.x * b.y - a.y * b.x, a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z};
}
constexpr Vec3 operator*(const Quat& q, const Vec3& v) {
    Vec3 t{2 * (q.y * v.z - q.z * v.y), 2 * (q.z * v.x - q.x * v.z), 2 * (q.x * v.y - q.y * v.x)};
    return {v.x + q.w * t.x + (q.y * t.z - q.z * t.y), v.y + q.w * t.y + (q.z * t.x - q.x * t.z),
            v.z + q.w * t.z + (q.x * t.y - q.y * t.x)};
}
constexpr Quat Inverse(const Quat& q) { return {-q.x, -q.y, -q.z, q.w}; } // for unit quaternions
constexpr float Dot(const Quat& a, const Quat& b) { return a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w; }

// Column-major, as OpenGL expects.
struct Mat4 {
    float m[16] = {1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1};

    // Scales first, then rotates, then translates.
    static Mat4 Of(const Vec3& position, const Quat& turn, const Vec3& scale = {1, 1, 1});
    constexpr float At(int row, int column) const { return m[column * 4 + row]; }
    constexpr Vec3 Point(const Vec3& v) const { return Direction(v) + Vec3{m[12], m[13], m[14]}; }
    constexpr Vec3 Direction(const Vec3& v) const {
        return {m[0] * v.x + m[4] * v.y + m[8] * v.z, m[1] * v.x + m[5] * v.y + m[9] * v.z,
                m[2] * v.x + m[6] * v.y + m[10] * v.z};
    }
    constexpr bool operator==(const Mat4&) const = default;
};
Mat4 operator*(const Mat4& a, const Mat4& b);
Vec4 operator*(const Mat4& a, const Vec4& v);
Mat4 Inverse(const Mat4& matrix); // all zeros if the matrix has no inverse

// A curve through keys. Outside of them it keeps the first or last value.
struct CurveKey {
    float time = 0, value = 0;
    std::optional<float> slope = {}; // without a slope, the curve is linear towards its neighbours
    bool operator==(const CurveKey&) const = default;
};
struct Curve {
    std::vector<CurveKey> keys; // sorted by time

    float Evaluate(float time) const; // 0 without keys
    static Curve EaseInOut();         // from 0 to 1
    bool operator==(const Curve&) const = default;
};

constexpr float Dot(Vec2 a, Vec2 b) { return a.x * b.x + a.y * b.y; }
constexpr float Dot(const Vec3& a, const Vec3& b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
constexpr Vec3 Cross(const Vec3& a, const Vec3& b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
constexpr float SqrLength(Vec2 v) { return Dot(v, v); }
constexpr float SqrLength(const Vec3& v) { return Dot(v, v); }
inline float Length(Vec2 v) { return std::sqrt(Dot(v, v)); }
inline float Length(const Vec3& v) { return std::sqrt(Dot(v, v)); }
inline float Distance(Vec2 a, Vec2 b) { return Length(a - b); }
inline float Distance(const Vec3& a, const Vec3& b) { return Length(a - b); }

// Zero if the length is 1e-5 or less.
inline Vec2 Normalized(Vec2 v) {
    float length = Length(v);
    return length > 1e-5f ? v / length : Vec2{};
}
inline Vec3 Normalized(const Vec3& v) {
    float length = Length(v);
    return length > 1e-5f ? v / length : Vec3{};
}
Quat Normalized(const Quat& q); // the identity for a zero quaternion

constexpr float Clamp01(float x) { return x < 0 ? 0 : x > 1 ? 1 : x; }

// `t` is clamped to 0..1.
constexpr float Lerp(float a, float b, float t) { return a + (b - a) * Clamp01(t); }
constexpr Vec2 Lerp(Vec2 a, Vec2 b, float t) { return a + (b - a) * Clamp01(t); }
constexpr Vec3 Lerp(const Vec3& a, const Vec3& b, float t) { return a + (b - a) * Clamp01(t); }
constexpr Vec4 Lerp(const Vec4& a, const Vec4& b, float t) { return a + (b - a) * Clamp01(t); }
constexpr Color Lerp(const Color& a, const Color& b, float t) {
    return {Lerp(a.r, b.r, t), Lerp(a.g, b.g, t), Lerp(a.b, b.b, t), Lerp(a.a, b.a, t)};
}
float LerpAngle(float a, float b, float t); // takes the shorter direction
Quat Slerp(const Quat& a, const Quat& b, float t);
Quat Nlerp(const Quat& a, const Quat& b, float t);

// Never overshoots the goal.
float MoveTowards(float now, float goal, float step);
Vec3 MoveTowards(const Vec3& now, const Vec3& goal, float step);
Vec3 RotateTowards(const Vec3& now, const Vec3& goal, float maxRadians, float maxLengthChange);

// Smoothly approaches a goal that may move, in about `time` seconds. `rate` stores the speed between calls.
float SmoothDamp(float now, float goal, float& rate, float time, float dt);
Vec3 SmoothDamp(const Vec3& now, const Vec3& goal, Vec3& rate, float time, float dt);
float SmoothDampAngle(float now, float goal, float& rate, float time, float dt);

Vec3 RotateY(const Vec3& v, float degrees);       // a positive angle turns +z towards +x
float Angle(const Vec3& a, const Vec3& b);        // degrees, 0..180
float SignedAngleY(const Vec3& a, const Vec3& b); // positive from +z towards +x
Vec3 Reflect(const Vec3& v, const Vec3& normal);

Quat LookRotation(const Vec3& forward, const Vec3& up = {0, 1, 0});
Quat AngleAxis(float degrees, const Vec3& axis);
Quat Euler(float x, float y, float z); // degrees; rotates about z, then x, then y
inline Quat Euler(const Vec3& degrees) { return Euler(degrees.x, degrees.y, degrees.z); }
Vec3 EulerOf(const Quat& q); // each angle is in 0..360

// Parameters are double, so that floats convert exactly. Integer results are clamped to the range of int.
int RoundHalfEven(double x);
double RoundHalfEven(double x, int digits);
int Floor(double x);
int Ceil(double x);
int Truncate(double x);

bool IsNear(float a, float b);
float PingPong(float t, float length);
float Perlin(float x, float y); // 0..1

template <> inline constexpr uint32_t floatCount<Vec2> = 2;
template <> inline constexpr uint32_t floatCount<Vec3> = 3;
template <> inline constexpr uint32_t floatCount<Vec4> = 4;
template <> inline constexpr uint32_t floatCount<Quat> = 4;
template <> inline constexpr uint32_t floatCount<Rect> = 4;
template <> inline constexpr uint32_t floatCount<Mat4> = 16;
template <> inline constexpr uint32_t floatCount<Color> = 4;
template <> inline constexpr ValueKind mathsKind<Color> = ValueKind::Color;
template <> inline constexpr ValueKind mathsKind<LayerMask> = ValueKind::Mask;
template <> inline constexpr ValueKind mathsKind<Curve> = ValueKind::Curve;
