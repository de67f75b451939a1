/*
 * Holds the GLSL texts: a vertex text, a fragment prelude and the Surface functions of the
 * built-in shaders. Defines such as VOLUME, SOFT or PAINT select inputs and helpers, while color,
 * coordinates, second, world and lit are passed on in each case, so one Surface function can serve
 * several kinds of geometry. For figures, the instance number leads to a texel of v_looks, 1024 to
 * a row: instance 2500 is at column 452, row 2. Bones take three texels each, 256 to a row.
 * Outline offsets regain their original length after the bone's transformation, so that a scaled
 * bone doesn't thicken the line.
 */
#include "platform/render/gl/ShaderSources.h"

// How positions are computed depends on the ShaderUse; the outputs are the same.
const std::string_view ShaderSources::vertex = R"(
vec4 Unpack(uint c) { return vec4(c & 255u, c >> 8 & 255u, c >> 16 & 255u, c >> 24) / 255.0; }
uniform mat4 v_toClip;
out vec4 color;
out vec2 coordinates;
out vec2 second;
out vec3 world;
out vec4 lit;

#if defined(VOLUME) || defined(LINE) || defined(STATELINE) || defined(DEPTH)
layout(location = 0) in vec3 inPosition;
layout(location = 1) in vec4 inNormal;
layout(location = 2) in vec4 inColor;
layout(location = 3) in vec4 inOutline;
layout(location = 4) in vec4 inCoordinates;
layout(location = 5) in uvec4 inBones;
layout(location = 6) in vec4 inWeights;
uniform highp sampler2D v_bones;
uniform highp usampler2D v_looks;
uniform int v_first;
uniform float v_width;
flat out uvec2 look; // tint, effects

const vec3 sun = vec3(-0.499, 0.779, -0.379), moon = vec3(0.350, 0.549, 0.759);
#ifdef PICTURE
const vec3 usedSun = vec3(-0.5038, 0.5844, -0.6449);
#else
const vec3 usedSun = sun;
#endif

mat3x4 Bone(uint bone) {
    ivec2 at = ivec2(int(bone & 255u) * 3, int(bone >> 8));
    return mat3x4(texelFetch(v_bones, at, 0), texelFetch(v_bones, at + ivec2(1, 0), 0),
                  texelFetch(v_bones, at + ivec2(2, 0), 0));
}

void main() {
    int index = v_first + gl_InstanceID;
    uvec4 own = texelFetch(v_looks, ivec2(index & 1023, index >> 10), 0);
    mat3x4 bone = Bone(own.x + inBones.x);
#ifdef _BLENDED
    bone = bone * inWeights.x + Bone(own.x + inBones.y) * inWeights.y + Bone(own.x + inBones.z) * inWeights.z +
           Bone(own.x + inBones.w) * inWeights.w;
#endif
    world = vec4(inPosition, 1.0) * bone;
    look = own.yz;
    coordinates = inCoordinates.xy;
    second = inCoordinates.zw;
    color = inColor;
    vec3 normal = normalize(vec4(inNormal.xyz, 0.0) * bone);
    lit = vec4(mix(vec3(0.50, 0.50, 0.62), vec3(1.10, 1.06, 0.98), smoothstep(-0.25, 0.85, dot(normal, usedSun))),
               smoothstep(0.62, 0.95, dot(normal, moon)));
#if defined(LINE) || defined(STATELINE)
    vec3 out3 = inOutline.xyz * 2.5;
    vec3 offset = vec4(out3, 0.0) * bone;
    world += offset * (length(out3) * v_width / max(length(offset), 1e-5));
#endif
#ifdef STATELINE
    color = Unpack(own.w);
#endif
    gl_Position = v_toClip * vec4(world, 1.0);
#ifdef DEPTH
    if ((own.z & 0x20000u) != 0u)
        gl_Position = vec4(2.0, 2.0, 2.0, 1.0); // casts no shadow
#endif
}
#endif

#ifdef PLACE
layout(location = 0) in vec3 inPosition;
layout(location = 1) in vec4 inNormal;
layout(location = 2) in vec4 inColor;
layout(location = 4) in vec4 inCoordinates;
uniform mat4 v_matrix;
void main() {
    vec4 at = v_matrix * vec4(inPosition, 1.0);
    world = at.xyz;
    color = inColor;
    lit = vec4(1.0);
    coordinates = inCoordinates.xy;
    second = inCoordinates.zw;
    gl_Position = v_toClip * at;
}
#endif

#ifdef SOFT
layout(location = 0) in vec3 inPosition;
layout(location = 1) in vec2 inCoordinates;
layout(location = 2) in vec4 inColor;
layout(location = 3) in uint inLook;
flat out uint shape;
void main() {
    world = inPosition;
    color = inColor;
    lit = vec4(1.0);
    shape = inLook;
    coordinates = inCoordinates * 0.5 + 0.5;
    second = inCoordinates;
    gl_Position = v_toClip * vec4(inPosition, 1.0);
}
#endif

#ifdef QUAD
layout(location = 0) in vec3 inPosition;
layout(location = 1) in vec2 inCoordinates;
layout(location = 2) in vec4 inColor;
void main() {
    world = inPosition;
    color = inColor;
    lit = vec4(1.0);
    coordinates = inCoordinates;
    second = inPosition.xy;
    gl_Position = vec4(inPosition.xy * 2.0 - 1.0, inPosition.z, 1.0);
}
#endif

#ifdef PAINT
layout(location = 0) in vec2 inPosition;
layout(location = 1) in vec2 inCoordinates;
layout(location = 2) in vec4 inColor;
layout(location = 3) in vec2 inSecond;
layout(location = 4) in uint inTexture;
uniform vec2 v_size;
flat out uint slot; // texture slot
void main() {
    world = vec3(inPosition, 0.0);
    color = vec4(inColor.rgb * inColor.a, inColor.a);
    lit = vec4(1.0);
    slot = inTexture;
    coordinates = inCoordinates;
    second = inSecond;
    gl_Position = vec4(inPosition / v_size * 2.0 - 1.0, 0.0, 1.0);
}
#endif
)";

// The prelude that precedes a Surface function. Dissolve gives each cube, 1/7 unit wide, a fixed
// pseudo-random number below 1 and discards it once the second byte of the effects exceeds that;
// the factor 1.01 makes sure that nothing is left at 255. Texel takes the derivatives before the
// switch, because they are undefined in branches that differ between neighbouring pixels. A slot
// above 7 gives white, so the plain colour remains. In SOFT, shape 1 is a round spot that fades
// towards its edge: halfway out, (1 - 0.25) squared leaves 0.56 of the colour.
const std::string_view ShaderSources::fragment = R"(
vec4 Unpack(uint c) { return vec4(c & 255u, c >> 8 & 255u, c >> 16 & 255u, c >> 24) / 255.0; }
in vec4 color;
in vec2 coordinates;
in vec2 second;
in vec3 world;
in vec4 lit;
out vec4 result;

#if defined(VOLUME) || defined(LINE) || defined(STATELINE) || defined(DEPTH)
flat in uvec2 look;

// Removes the surface in small cubes.
void Dissolve() {
#ifdef DISSOLVES
    float gone = float(look.y >> 8 & 255u) / 255.0;
    if (gone <= 0.0)
        return;
    vec3 cube = floor(world * 7.0);
    if (fract(sin(dot(cube, vec3(12.99, 78.23, 37.72))) * 43758.55) < gone * 1.01)
        discard;
#endif
}
#endif

#ifdef PAINT
flat in uint slot; // texture slot
uniform sampler2D v_texture0, v_texture1, v_texture2, v_texture3, v_texture4, v_texture5, v_texture6, v_texture7;

vec4 Texel() {
    vec2 x = dFdx(coordinates), y = dFdy(coordinates);
    switch (int(slot)) {
    case 0: return textureGrad(v_texture0, coordinates, x, y);
    case 1: return textureGrad(v_texture1, coordinates, x, y);
    case 2: return textureGrad(v_texture2, coordinates, x, y);
    case 3: return textureGrad(v_texture3, coordinates, x, y);
    case 4: return textureGrad(v_texture4, coordinates, x, y);
    case 5: return textureGrad(v_texture5, coordinates, x, y);
    case 6: return textureGrad(v_texture6, coordinates, x, y);
    case 7: return textureGrad(v_texture7, coordinates, x, y);
    default: return vec4(1.0);
    }
}

vec4 Plain() { return Texel() * color; }
#endif

#ifdef SOFT
flat in uint shape;
uniform sampler2D v_texture;
vec4 Plain() {
    if (shape == 1u) {
        float fall = max(0.0, 1.0 - dot(second, second));
        return color * (fall * fall);
    }
    return shape == 2u ? color * texture(v_texture, coordinates) : color;
}
#endif
)";

namespace {

// Lights figures and floors. The alpha of the room light says how much light reaches the ground;
// shadows lower it, and body, which rises from 0 at the floor to 1 at a height of 1.1, fades their
// effect out. In Sunlight the weights of each axis add up to 3, hence the division by 9, and full
// shadow still leaves 0.45. The small depth offset keeps surfaces from shadowing themselves. The
// order at the end matters: a vertex alpha of 1 shows the unlit colour, the flash covers that too,
// and fog comes last, so that it hides everything in the distance.
constexpr std::string_view figure = R"(// covers
uniform sampler2D _RoomLightTex, _TopDownShadowsTex;
uniform vec4 v_map;  // corner of the light map, 1 / its size
uniform vec4 v_room; // the same for the room
uniform vec3 v_ambient;
uniform float v_floor; // height
uniform vec4 v_fog; // start distance, 1 / length, 1 if enabled
uniform vec3 v_eye, v_background;

#ifdef REALSHADOWS
uniform highp sampler2DShadow v_shadows;
uniform mat4 v_toShadow;
// The mean of 3 x 3 filtered reads, from four: a read between two texels returns their weighted mean.
float Sunlight() {
    vec3 at = (v_toShadow * vec4(world, 1.0)).xyz * 0.5 + 0.5;
    if (at.xy != clamp(at.xy, 0.0, 1.0)) // beyond the shadow map
        return 1.0;
    vec2 size = vec2(textureSize(v_shadows, 0)), part = fract(at.xy * size - 0.5);
    vec2 lows = 2.0 - part, highs = 1.0 + part; // weights
    vec2 low = at.xy + (1.0 / lows - 1.0 - part) / size, high = at.xy + (part / highs + 1.0 - part) / size;
    float depth = at.z - 0.002;
    vec2 light = lows.y * vec2(texture(v_shadows, vec3(low, depth)), texture(v_shadows, vec3(high.x, low.y, depth))) +
                 highs.y * vec2(texture(v_shadows, vec3(low.x, high.y, depth)), texture(v_shadows, vec3(high, depth)));
    return mix(0.45, 1.0, dot(light, vec2(lows.x, highs.x)) / 9.0);
}
#endif

vec4 Surface() {
#ifdef VOLUME
    Dissolve();
    vec4 tint = Unpack(look.x);
    vec3 own = mix(color.rgb, tint.rgb, tint.a);
    float flash = float(look.y & 255u) / 255.0;
#else
    vec3 own = color.rgb;
    float flash = 0.0;
#endif
    vec4 room = texture(_RoomLightTex, (world.xz - v_map.xy) * v_map.zw);
    vec2 inRoom = (world.xz - v_room.xy) * v_room.zw;
    float shadow = 0.85 * texture(_TopDownShadowsTex, inRoom).a;
    if (inRoom == clamp(inRoom, 0.0, 1.0)) // or the shadows at its edge would extend beyond it
        room.a *= 1.0 - shadow;
#ifdef REALSHADOWS
    float sunlight = Sunlight();
    room.a = min(room.a, sunlight);
#endif
#ifdef VOLUME
    if ((look.y & 0x10000u) != 0u)
        room.a = 1.0; // receives no shadows
#endif
    float height = world.y - v_floor, body = smoothstep(0.0, 1.1, height);
    vec3 light = lit.rgb * mix(room.a, 1.0, body) * mix(0.8, 1.0, smoothstep(0.1, 1.8, height));
#ifdef REALSHADOWS
    light *= mix(1.0, sunlight, body * 0.6);
#endif
    vec3 ambient = v_ambient;
#ifdef _DARK_ROOM
    ambient *= 0.35;
#endif
    // Flat ground reflects candlelight in the light's own hue, or blue slabs would look olive instead of golden.
    vec3 pale = mix(vec3(dot(own, vec3(0.55, 0.4, 0.05))) * vec3(1.25, 1.0, 0.8), own, 0.25 + 0.75 * body);
    vec3 c = light * (own * ambient + pale * room.rgb * mix(2.0, 0.7, body));
    c += vec3(0.10, 0.16, 0.24) * lit.a * body;
    c /= max(1.0, max(c.r, max(c.g, c.b))); // clamp without changing the hue
    c = mix(c, own, color.a);
    c = mix(c, vec3(0.98, 0.96, 0.90), flash);
    return vec4(mix(c, v_background, v_fog.z * clamp((distance(world, v_eye) - v_fog.x) * v_fog.y, 0.0, 1.0)), 1.0);
}
)";

// Outlines and shadow map: a single colour.
constexpr std::string_view line = R"(// covers
vec4 Surface() {
#if defined(VOLUME) || defined(LINE) || defined(STATELINE) || defined(DEPTH)
    Dissolve();
#endif
#ifdef STATELINE
    return color;
#else
    return vec4(0.082, 0.086, 0.11, 1.0);
#endif
}
)";

// Transparent quads and default interface elements.
constexpr std::string_view plain = R"(
vec4 Surface() {
#if defined(SHAPE) && defined(PAINT)
    if (Texel().a < 0.5) // without the colour, whose opacity decreases when a menu fades
        discard;
#endif
#if defined(SOFT) || defined(PAINT)
    return Plain();
#else
    return vec4(color.rgb * color.a, color.a);
#endif
}
)";

// Copies an image.
constexpr std::string_view copy = R"(// covers
uniform sampler2D _MainTex;
vec4 Surface() { return texture(_MainTex, coordinates); }
)";

// Darkens the image towards its corners. The squared distance from the centre is 0 in the middle,
// 1 at the middle of an edge and 2 in a corner. So nothing changes up to 0.45, an edge gets about
// a third of v_darkness at its middle, and a corner gets all of it. The colour is already
// multiplied by its opacity, as in the plain shader, so both must be blended in the same way.
constexpr std::string_view vignette = R"(
uniform float v_darkness;
vec4 Surface() {
    vec2 far = coordinates * 2.0 - 1.0;
    float dark = v_darkness * smoothstep(0.45, 1.9, dot(far, far));
    return vec4(vec3(0.039, 0.047, 0.078) * dark, dark);
}
)";

// Opaque magenta that depends on no texture, uniform or vertex colour, so it shows up whatever the
// material provides.
constexpr std::string_view missing = R"(// covers
vec4 Surface() { return vec4(1.0, 0.0, 1.0, 1.0); }
)";

} // namespace

// Finds the Surface function for a name, which must match exactly, including upper and lower case.
// An unknown name gives an empty view, which the caller has to check for. The text is only a part
// of a fragment shader: it relies on the inputs and helpers of the prelude, which must come before
// it.
std::string_view ShaderSources::BuiltIn(std::string_view name) {
    // Several names may share one source. A new shader needs an entry here, otherwise it can't be
    // found by its name.
    constexpr std::pair<std::string_view, std::string_view> all[] = {
        {"Figure", figure},
        {"Line", line},
        {"Plain", plain},
        {"Copy", copy},
        {"Vignette", vignette},
        {"Missing", missing},
        // Merged room floors are lit like everything else.
        {"_Vandrel/EnviromentGroundLightmap", figure},
        {"_Vandrel/EnviromentGroundNoLM", figure},
    };
    // The table ends with the call, but the returned view refers to a string literal, which lasts
    // as long as the program.
    for (auto [known, source] : all)
        if (known == name)
            return source;
    return {};
}
