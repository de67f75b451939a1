/*
 * Does the larger calculations for vectors, rotations, matrices, curves, smoothing, rounding and
 * noise. The helpers in the unnamed namespace carry shared rules: ShorterTurn keeps angle
 * differences within half a turn, Whole makes the step from double to int defined for all input,
 * and AngleOf guards acos. Where a vector is too short or two directions coincide, the functions
 * test for it before dividing and fall back to a fixed result. Nothing is stored between calls;
 * the smoothing functions hand their speed back through a reference.
 */
#include "platform/maths/Maths.h"
#include <limits>

namespace {
// Computed in double and rounded once, so that all machines get the same result.
float Sin(float radians) { return static_cast<float>(std::sin(static_cast<double>(radians))); }
float Cos(float radians) { return static_cast<float>(std::cos(static_cast<double>(radians))); }

// Because floor rounds down, negative input wraps upwards: -90 with length 360 gives 270. The
// clamp catches rounding errors at the ends, so the result can equal length.
float Repeat(float t, float length) { return std::clamp(t - std::floor(t / length) * length, 0.0f, length); }

float ShorterTurn(float from, float to) {
    // From 350 to 10 the difference -340 repeats to 20. From 10 to 350 it is 340, which becomes
    // -20. Exactly half a turn stays +180.
    float turn = Repeat(to - from, 360);
    return turn > 180 ? turn - 360 : turn;
}

int Whole(double x) {
    // Converting NaN or a value outside the range of int is undefined, so NaN becomes 0 and the
    // rest is clamped before the cast. Double holds both limits exactly.
    if (std::isnan(x))
        return 0;
    return static_cast<int>(std::clamp(x, static_cast<double>(std::numeric_limits<int>::min()),
                                       static_cast<double>(std::numeric_limits<int>::max())));
}

double HalfEven(double x) {
    double below = std::floor(x), rest = x - below;
    // 2.5 has the even 2 below it and stays there, while 3.5 goes up to 4. For -2.5, below is -3,
    // which is odd, so the result is -2.
    if (rest > 0.5 || (rest == 0.5 && std::fmod(below, 2) != 0))
        return below + 1;
    return below;
}

// Takes the dot product of two vectors and the product of their lengths. Rounding can push the
// quotient just past 1, where acos gives NaN, hence the clamp.
float AngleOf(float dot, float lengths) {
    if (lengths < 1e-15f)
        return 0;
    return static_cast<float>(std::acos(static_cast<double>(std::clamp(dot / lengths, -1.0f, 1.0f)))) * toDegrees;
}

// From the columns of a rotation matrix.
Quat QuatOf(const Vec3& x, const Vec3& y, const Vec3& z) {
    float trace = x.x + y.y + z.z;
    // In each branch s is four times the component that comes out as s / 4. Choosing by the trace,
    // then by the largest diagonal entry, keeps s away from zero. A half turn about x has the
    // diagonal 1, -1, -1 and takes the x branch with s = 4.
    if (trace > 0) {
        float s = std::sqrt(trace + 1) * 2;
        return {(y.z - z.y) / s, (z.x - x.z) / s, (x.y - y.x) / s, s / 4};
    }
    if (x.x > y.y && x.x > z.z) {
        float s = std::sqrt(1 + x.x - y.y - z.z) * 2;
        return {s / 4, (y.x + x.y) / s, (z.x + x.z) / s, (y.z - z.y) / s};
    }
    if (y.y > z.z) {
        float s = std::sqrt(1 + y.y - x.x - z.z) * 2;
        return {(y.x + x.y) / s, s / 4, (z.y + y.z) / s, (z.x - x.z) / s};
    }
    float s = std::sqrt(1 + z.z - x.x - y.y) * 2;
    return {(z.x + x.z) / s, (z.y + y.z) / s, s / 4, (x.y - y.x) / s};
}

// Perlin's pattern depends on these values and their order; a change alters all terrain or motion
// derived from it.
constexpr uint8_t shuffled[256] = {
    151, 160, 137, 91,  90,  15,  131, 13,  201, 95,  96,  53,  194, 233, 7,   225, 140, 36,  103, 30,  69,  142,
    8,   99,  37,  240, 21,  10,  23,  190, 6,   148, 247, 120, 234, 75,  0,   26,  197, 62,  94,  252, 219, 203,
    117, 35,  11,  32,  57,  177, 33,  88,  237, 149, 56,  87,  174, 20,  125, 136, 171, 168, 68,  175, 74,  165,
    71,  134, 139, 48,  27,  166, 77,  146, 158, 231, 83,  111, 229, 122, 60,  211, 133, 230, 220, 105, 92,  41,
    55,  46,  245, 40,  244, 102, 143, 54,  65,  25,  63,  161, 1,   216, 80,  73,  209, 76,  132, 187, 208, 89,
    18,  169, 200, 196, 135, 130, 116, 188, 159, 86,  164, 100, 109, 198, 173, 186, 3,   64,  52,  217, 226, 250,
    124, 123, 5,   202, 38,  147, 118, 126, 255, 82,  85,  212, 207, 206, 59,  227, 47,  16,  58,  17,  182, 189,
    28,  42,  223, 183, 170, 213, 119, 248, 152, 2,   44,  154, 163, 70,  221, 153, 101, 155, 167, 43,  172, 9,
    129, 22,  39,  253, 19,  98,  108, 110, 79,  113, 224, 232, 178, 185, 112, 104, 218, 246, 97,  228, 251, 34,
    242, 193, 238, 210, 144, 12,  191, 179, 162, 241, 81,  51,  145, 235, 249, 14,  239, 107, 49,  192, 214, 31,
    181, 199, 106, 157, 184, 84,  204, 176, 115, 121, 50,  45,  127, 4,   150, 254, 138, 236, 205, 93,  222, 114,
    67,  29,  24,  72,  243, 141, 128, 195, 78,  66,  215, 61,  156, 180};
float Slope(int x, int y, float fromX, float fromY) {
    // The table is read twice to mix both coordinates, and the low three bits pick one of eight
    // directions. The result is the dot product of that direction and the offset. Masking with 255
    // also wraps negative coordinates: -1 reads entry 255.
    switch (shuffled[(shuffled[x & 255] + y) & 255] & 7) {
    case 0:
        return fromX + fromY;
    case 1:
        return fromX - fromY;
    case 2:
        return -fromX + fromY;
    case 3:
        return -fromX - fromY;
    case 4:
        return fromX;
    case 5:
        return -fromX;
    case 6:
        return fromY;
    default:
        return -fromY;
    }
}
// Runs from 0 to 1 with first and second derivatives of zero at both ends, so neighbouring cells
// of the noise join without a visible edge.
float Fade(float t) { return t * t * t * (t * (t * 6 - 15) + 10); }
} // namespace

Mat4 Mat4::Of(const Vec3& position, const Quat& turn, const Vec3& scale) {
    // The turned and scaled axes become the first three columns, the position the fourth.
    Vec3 x = turn * Vec3{scale.x, 0, 0}, y = turn * Vec3{0, scale.y, 0}, z = turn * Vec3{0, 0, scale.z};
    return {{x.x, x.y, x.z, 0, y.x, y.y, y.z, 0, z.x, z.y, z.z, 0, position.x, position.y, position.z, 1}};
}

Mat4 operator*(const Mat4& a, const Mat4& b) {
    Mat4 result;
    for (int column = 0; column < 4; ++column)
        for (int row = 0; row < 4; ++row) {
            float sum = 0;
            for (int i = 0; i < 4; ++i)
                sum += a.At(row, i) * b.At(i, column);
            // In the product b acts first, as with quaternions.
            result.m[column * 4 + row] = sum;
        }
    return result;
}

Vec4 operator*(const Mat4& a, const Vec4& v) {
    // Unlike Mat4::Point, this uses w and the fourth row, and does not divide by the resulting w.
    auto row = [&](int r) { return a.At(r, 0) * v.x + a.At(r, 1) * v.y + a.At(r, 2) * v.z + a.At(r, 3) * v.w; };
    return {row(0), row(1), row(2), row(3)};
}

Mat4 Inverse(const Mat4& matrix) {
    const float* m = matrix.m;
    // 2x2 determinants of the first two rows (s) and the last two (c).
    float s0 = m[0] * m[5] - m[4] * m[1], s1 = m[0] * m[9] - m[8] * m[1], s2 = m[0] * m[13] - m[12] * m[1];
    float s3 = m[4] * m[9] - m[8] * m[5], s4 = m[4] * m[13] - m[12] * m[5], s5 = m[8] * m[13] - m[12] * m[9];
    float c0 = m[2] * m[7] - m[6] * m[3], c1 = m[2] * m[11] - m[10] * m[3], c2 = m[2] * m[15] - m[14] * m[3];
    float c3 = m[6] * m[11] - m[10] * m[7], c4 = m[6] * m[15] - m[14] * m[7], c5 = m[10] * m[15] - m[14] * m[11];
    float size = s0 * c5 - s1 * c4 + s2 * c3 + s3 * c2 - s4 * c1 + s5 * c0;
    Mat4 r;
    // Only an exact zero counts as having no inverse. A uniform scale of 0.01 has a determinant of
    // about 1e-6 and must still be inverted.
    if (size == 0) {
        std::ranges::fill(r.m, 0.0f);
        return r;
    }
    float d = 1 / size;
    // Each entry is a cofactor, already transposed, times 1 / size.
    r.m[0] = (m[5] * c5 - m[9] * c4 + m[13] * c3) * d;
    r.m[4] = (-m[4] * c5 + m[8] * c4 - m[12] * c3) * d;
    r.m[8] = (m[7] * s5 - m[11] * s4 + m[15] * s3) * d;
    r.m[12] = (-m[6] * s5 + m[10] * s4 - m[14] * s3) * d;
    r.m[1] = (-m[1] * c5 + m[9] * c2 - m[13] * c1) * d;
    r.m[5] = (m[0] * c5 - m[8] * c2 + m[12] * c1) * d;
    r.m[9] = (-m[3] * s5 + m[11] * s2 - m[15] * s1) * d;
    r.m[13] = (m[2] * s5 - m[10] * s2 + m[14] * s1) * d;
    r.m[2] = (m[1] * c4 - m[5] * c2 + m[13] * c0) * d;
    r.m[6] = (-m[0] * c4 + m[4] * c2 - m[12] * c0) * d;
    r.m[10] = (m[3] * s4 - m[7] * s2 + m[15] * s0) * d;
    r.m[14] = (-m[2] * s4 + m[6] * s2 - m[14] * s0) * d;
    r.m[3] = (-m[1] * c3 + m[5] * c1 - m[9] * c0) * d;
    r.m[7] = (m[0] * c3 - m[4] * c1 + m[8] * c0) * d;
    r.m[11] = (-m[3] * s3 + m[7] * s1 - m[11] * s0) * d;
    r.m[15] = (m[2] * s3 - m[6] * s1 + m[10] * s0) * d;
    return r;
}

float Curve::Evaluate(float time) const {
    if (keys.empty())
        return 0;
    // Finds the first key later than time. A time equal to a key's thus belongs to the stretch
    // that starts there, and length below is above zero even if several keys share a time.
    auto after =
        std::upper_bound(keys.begin(), keys.end(), time, [](float t, const CurveKey& key) { return t < key.time; });
    if (after == keys.begin())
        return keys.front().value;
    if (after == keys.end())
        return keys.back().value;
    const CurveKey &a = *(after - 1), &b = *after;
    float length = b.time - a.time;
    float t = (time - a.time) / length;
    // The stretch is straight only if both keys lack a slope. If one has a slope, the other uses
    // that of the straight line.
    if (!a.slope && !b.slope)
        return a.value + (b.value - a.value) * t;
    float line = (b.value - a.value) / length;
    // Slopes are per unit of time, but t runs from 0 to 1 over the stretch, hence the factor
    // length.
    float out = a.slope.value_or(line) * length, in = b.slope.value_or(line) * length;
    float t2 = t * t, t3 = t2 * t;
    // Cubic Hermite interpolation: at t = 0 only a.value remains, at t = 1 only b.value.
    return (2 * t3 - 3 * t2 + 1) * a.value + (t3 - 2 * t2 + t) * out + (3 * t2 - 2 * t3) * b.value + (t3 - t2) * in;
}

// With a slope of zero at both keys the curve is 3t² - 2t³, so 0.25 gives 0.15625.
Curve Curve::EaseInOut() { return {{{0, 0, 0.0f}, {1, 1, 0.0f}}}; }

Quat Normalized(const Quat& q) {
    float length = std::sqrt(Dot(q, q));
    if (length <= 1e-5f)
        return {};
    return {q.x / length, q.y / length, q.z / length, q.w / length};
}

// The result is not wrapped: halfway from 350 to 10 is 360.
float LerpAngle(float a, float b, float t) { return a + ShorterTurn(a, b) * Clamp01(t); }

Quat Nlerp(const Quat& a, const Quat& b, float t) {
    t = Clamp01(t);
    float other = Dot(a, b) < 0 ? -t : t; // q and -q are the same rotation: use the nearer one
    // Mixing shortens the quaternion, so it has to be normalized again.
    return Normalized(Quat{a.x * (1 - t) + b.x * other, a.y * (1 - t) + b.y * other, a.z * (1 - t) + b.z * other,
                           a.w * (1 - t) + b.w * other});
}

Quat Slerp(const Quat& a, const Quat& b, float t) {
    t = Clamp01(t);
    float cosine = Dot(a, b);
    float sign = cosine < 0 ? -1.0f : 1.0f;
    cosine *= sign;
    // Here Sin(angle) nears zero and the division below would lose its precision, while Nlerp
    // barely differs. It chooses the sign itself, so it gets a and b unchanged. The test also
    // keeps a cosine rounded above 1 away from acos.
    if (cosine > 0.9995f)
        return Nlerp(a, b, t);
    float angle = std::acos(cosine);
    float own = Sin((1 - t) * angle) / Sin(angle), other = Sin(t * angle) / Sin(angle) * sign;
    return {a.x * own + b.x * other, a.y * own + b.y * other, a.z * own + b.z * other, a.w * own + b.w * other};
}

float MoveTowards(float now, float goal, float step) {
    if (std::abs(goal - now) <= step)
        return goal;
    return now + (goal > now ? step : -step);
}

Vec3 MoveTowards(const Vec3& now, const Vec3& goal, float step) {
    Vec3 offset = goal - now;
    float length = Length(offset);
    // The test for 0 matters with a negative step, which moves away from the goal: without it,
    // equal vectors would divide by zero.
    if (length <= step || length == 0)
        return goal;
    return now + offset / length * step;
}

Vec3 RotateTowards(const Vec3& now, const Vec3& goal, float maxRadians, float maxLengthChange) {
    float length = Length(now), goalLength = Length(goal);
    // A vector this short has no usable direction, so the movement is straight.
    if (length <= 1e-5f || goalLength <= 1e-5f)
        return MoveTowards(now, goal, maxLengthChange);
    Vec3 from = now / length, to = goal / goalLength;
    // Length and direction change separately, each within its own limit.
    float newLength = MoveTowards(length, goalLength, maxLengthChange);
    float angle = std::acos(std::clamp(Dot(from, to), -1.0f, 1.0f));
    // Once the length fits too, goal itself is returned, so that the movement ends on it exactly,
    // without rounding.
    if (angle <= maxRadians)
        return newLength == goalLength ? goal : to * newLength;
    Vec3 axis = Cross(from, to);
    // The cross product vanishes for equal and for opposite directions; the angle, near 0 or near
    // pi, tells them apart.
    if (SqrLength(axis) < 1e-10f) {
        if (angle < 1) // almost the same direction
            return to * newLength;
        // Opposite direction: any axis works, but prefer world up.
        axis = std::abs(from.y) < 0.99f ? Vec3{0, 1, 0} - from * from.y : Vec3{1, 0, 0} - from * from.x;
    }
    // AngleAxis normalizes the axis, so its length does not matter here.
    return AngleAxis(maxRadians * toDegrees, axis) * from * newLength;
}

// The same formula for floats and vectors.
static float Along(float a, float b) { return a * b; }
static float Along(const Vec3& a, const Vec3& b) { return Dot(a, b); }
template <class V> static V Damped(const V& now, const V& goal, V& rate, float time, float dt) {
    // Without time passing, rate stays as it is too.
    if (dt <= 0)
        return now;
    // The lower limit keeps w finite when time is 0.
    float w = 2 / std::max(1e-4f, time);
    float x = w * dt;
    // Approximates exp(-x) by plain arithmetic: x = 1 gives 1 / 2.715, about 0.368.
    float e = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    V c = now - goal;
    V m = (rate + w * c) * dt;
    rate = (rate - w * m) * e;
    V result = goal + (c + m) * e;
    // The product is positive only if the result lies beyond the goal as seen from now. Stopping
    // there and clearing rate prevents a swing back.
    if (Along(goal - now, result - goal) > 0) {
        rate = {};
        return goal;
    }
    return result;
}

float SmoothDamp(float now, float goal, float& rate, float time, float dt) { return Damped(now, goal, rate, time, dt); }

Vec3 SmoothDamp(const Vec3& now, const Vec3& goal, Vec3& rate, float time, float dt) {
    return Damped(now, goal, rate, time, dt);
}

float SmoothDampAngle(float now, float goal, float& rate, float time, float dt) {
    // The goal is first moved to within half a turn of now: 350 and 10 aim for 370. The result can
    // therefore leave 0..360.
    return SmoothDamp(now, now + ShorterTurn(now, goal), rate, time, dt);
}

Vec3 RotateY(const Vec3& v, float degrees) {
    float radians = degrees * toRadians;
    float sine = Sin(radians), cosine = Cos(radians);
    return {v.x * cosine + v.z * sine, v.y, v.z * cosine - v.x * sine};
}

float Angle(const Vec3& a, const Vec3& b) { return AngleOf(Dot(a, b), std::sqrt(SqrLength(a) * SqrLength(b))); }

float SignedAngleY(const Vec3& a, const Vec3& b) {
    // This is the y part of Cross(a, b) and decides only the sign. The size is the full angle in
    // space, including differences in height. Opposite vectors give +180.
    float side = a.z * b.x - a.x * b.z;
    return side < 0 ? -Angle(a, b) : Angle(a, b);
}

// The normal must have length 1. {1, -1, 0} on the normal {0, 1, 0} becomes {1, 1, 0}.
Vec3 Reflect(const Vec3& v, const Vec3& normal) { return v - normal * (2 * Dot(v, normal)); }

Quat LookRotation(const Vec3& forward, const Vec3& up) {
    Vec3 z = Normalized(forward);
    // A forward of almost no length gives no direction, so the result is the identity.
    if (z == Vec3{})
        return {};
    Vec3 x = Normalized(Cross(up, z));
    if (x == Vec3{}) // straight up or down: use the shortest rotation from forward
        x = std::abs(z.x) < 0.9f ? Normalized(Vec3{1, 0, 0} - z * z.x) : Normalized(Cross(Vec3{0, 1, 0}, z));
    // z and x are perpendicular and of length 1, so their cross product needs no normalizing.
    return QuatOf(x, Cross(z, x), z);
}

Quat AngleAxis(float degrees, const Vec3& axis) {
    Vec3 unit = Normalized(axis);
    // A quaternion holds the sine and cosine of half the angle. An axis of almost no length gives
    // the identity.
    float half = degrees * toRadians / 2;
    float sine = Sin(half);
    return unit == Vec3{} ? Quat{} : Quat{unit.x * sine, unit.y * sine, unit.z * sine, Cos(half)};
}

Quat Euler(float x, float y, float z) {
    float halfX = x * toRadians / 2, halfY = y * toRadians / 2, halfZ = z * toRadians / 2;
    // The rightmost factor acts first. EulerOf takes rotations apart in this same order, so both
    // must change together.
    return Quat{0, Sin(halfY), 0, Cos(halfY)} * Quat{Sin(halfX), 0, 0, Cos(halfX)} * Quat{0, 0, Sin(halfZ), Cos(halfZ)};
}

Vec3 EulerOf(const Quat& q) {
    // The turned axes are the columns of the rotation matrix, from which the angles are read.
    Vec3 x = q * Vec3{1, 0, 0}, y = q * Vec3{0, 1, 0}, z = q * Vec3{0, 0, 1};
    auto degrees = [](double radians) {
        double turned = radians * 180 / 3.14159265358979323846;
        auto result = static_cast<float>(turned < 0 ? turned + 360 : turned);
        // A tiny negative angle plus 360 can round to 360 as a float; it becomes 0.
        return result >= 360 ? 0 : result;
    };
    // Rounding can carry z.y slightly past 1, where asin gives NaN.
    double nod = std::asin(std::clamp(static_cast<double>(-z.y), -1.0, 1.0));
    if (std::abs(z.y) > 0.999999f) // straight up or down, y and z rotate about the same axis
        return {degrees(nod), degrees(std::atan2(-x.z, x.x)), 0};
    return {degrees(nod), degrees(std::atan2(z.x, z.z)), degrees(std::atan2(x.y, y.y))};
}

int RoundHalfEven(double x) { return Whole(HalfEven(x)); }
double RoundHalfEven(double x, int digits) {
    double scale = std::pow(10.0, digits);
    // 0.125 with 2 digits becomes 12.5, then 12, then 0.12. Negative digits round before the
    // point: 1234 with -2 gives 1200.
    double scaled = x * scale;
    // Such a large number has no digits to round.
    return std::isfinite(scaled) && std::abs(scaled) < 1e16 ? HalfEven(scaled) / scale : x;
}
// -1.5 gives -2 here, but -1 from Ceil and Truncate.
int Floor(double x) { return Whole(std::floor(x)); }
int Ceil(double x) { return Whole(std::ceil(x)); }
int Truncate(double x) { return Whole(std::trunc(x)); }

bool IsNear(float a, float b) {
    // The tolerance is a millionth of the larger magnitude, so about 0.001 at 1000. The tiny fixed
    // minimum lets 0 be near 0 despite the strict comparison.
    return std::abs(b - a) <
           std::max(1e-6f * std::max(std::abs(a), std::abs(b)), 8 * std::numeric_limits<float>::denorm_min());
}

float PingPong(float t, float length) {
    // A length of 0 would make Repeat divide by zero.
    if (length <= 0)
        return 0;
    // Rises to length and falls again: with length 3, t = 4 gives 3 - |4 - 3| = 2.
    return length - std::abs(Repeat(t, length * 2) - length);
}

float Perlin(float x, float y) {
    float left = std::floor(x), low = std::floor(y);
    float u = x - left, v = y - low;
    // The pattern repeats every 256 steps.
    int i = static_cast<int>(std::fmod(left, 256.0f)), j = static_cast<int>(std::fmod(low, 256.0f));
    float across = Fade(u), up = Fade(v);
    auto mix = [](float a, float b, float t) { return a + (b - a) * t; };
    // Each corner gets the offset measured from itself, hence u - 1 on the right and v - 1 above.
    float below = mix(Slope(i, j, u, v), Slope(i + 1, j, u - 1, v), across);
    float above = mix(Slope(i, j + 1, u, v - 1), Slope(i + 1, j + 1, u - 1, v - 1), across);
    // The mixed value lies around 0 and is moved to around 0.5. At whole coordinates the offset
    // from the nearest corner is zero, so the result is exactly 0.5.
    return Clamp01((mix(below, above, up) + 1) / 2);
}
