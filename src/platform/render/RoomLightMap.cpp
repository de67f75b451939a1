/*
 * Draws the lights and soft shadows around a room into one texture, seen from above. Draw sets the
 * area and then lets the floor, the renderers and the lights add quads, which Upload blends in a
 * single call. Red, green and blue collect light, while alpha holds the share that the shadows let
 * through. The area must be set before anything is added, because AddQuad converts to map
 * coordinates at once.
 */
#include "platform/render/RoomLightMap.h"
#include "platform/render/Light.h"
#include "platform/render/LitFloor.h"
#include "platform/render/Render.h"
#include "platform/render/RenderWorld.h"
#include "platform/render/Renderer.h"
#include "platform/render/gl/QuadIndices.h"
#include "platform/render/gl/Shaders.h"
#include "platform/render/gl/Vertices.h"
#include "platform/scene/SceneObject.h"

RoomLightMap& RoomLightMap::Instance() {
    static auto& map = *new RoomLightMap;
    return map;
}

void RoomLightMap::AddQuad(Vec2 center, Vec2 extent, float turn, Vec2 edge, Color32 color) {
    float sine = std::sin(turn * toRadians), cosine = std::cos(turn * toRadians);
    // Half the sides as vectors, turned clockwise for a positive angle if y points up: at 90
    // degrees, x becomes (0, -extent.x / 2).
    Vec2 x{cosine * extent.x / 2, -sine * extent.x / 2}, y{sine * extent.y / 2, cosine * extent.y / 2};
    Vec2 share{1 / area.width, 1 / area.height}, from{area.x, area.y};
    // With an area from -15 to 15, position 0 becomes 0.5. Parts beyond 0..1 are clipped when
    // drawn.
    auto toMap = [&](Vec2 at) { return (at - from) * share; };
    corners.push_back({toMap(center - x - y), {-1, -1}, edge, color});
    corners.push_back({toMap(center - x + y), {-1, 1}, edge, color});
    corners.push_back({toMap(center + x + y), {1, 1}, edge, color});
    corners.push_back({toMap(center + x - y), {1, -1}, edge, color});
}

// The map stores half the light, so that two overlapping candles stay in its range.
static Color32 Half(const Color& color, float strength) {
    // Alpha 0 leaves the shadow part of the map unchanged. White light of strength 0.6 adds 0.3 at
    // its center.
    return Color{color.r * strength / 2, color.g * strength / 2, color.b * strength / 2, 0};
}

void RoomLightMap::AddLight(Vec2 center, float width, const Color& color, float strength) {
    // The width is a diameter. An edge of 0 selects the round shape in the fragment shader.
    AddQuad(center, {width, width}, 0, {}, Half(color, strength));
}

void RoomLightMap::AddShadow(Vec2 center, float width, float strength) {
    // Black adds no light; only the alpha takes effect.
    AddQuad(center, {width, width}, 0, {}, Color{0, 0, 0, strength});
}

void RoomLightMap::AddRectangle(Vec2 center, Vec2 extent, float turn, float edge, float strength,
                                std::optional<Color> color) {
    // From units to the quad's coordinates, where half a side is 1: an edge of 1.2 on a side of
    // 5.2 gives 0.46. The extent must not be 0, nor the edge, which would make the shape round.
    Vec2 soft{std::min(1.0f, 2 * edge / extent.x), std::min(1.0f, 2 * edge / extent.y)};
    AddQuad(center, extent, turn, soft, color ? Half(*color, strength) : Color32(Color{0, 0, 0, strength}));
}

void RoomLightMap::AddMoonlight(Vec2 center, float width) {
    AddLight(center, width, {0x6B / 255.0f, 0x85 / 255.0f, 0xA8 / 255.0f, 1}, 0.34f);
}

void RoomLightMap::AddBoxShadow(Vec2 center, Vec2 size, float turn, float height) {
    // Taller boxes throw their shadow further: a height of 2 moves it by 0.44 and 0.32. The soft
    // edge lies inside the rectangle, so this is made half a unit larger on each side.
    AddRectangle(center + Vec2{0.22f, 0.16f} * height, size + Vec2{1, 1}, turn, 0.9f, 0.62f);
}

void RoomLightMap::Draw(const Camera& camera) {
    constexpr float around = 10;
    // Reset first, so that without a floor or GL Handle returns 0 and not an outdated map.
    isLit = false;
    const LitFloor* ground = LitFloor::Of(camera);
    if (!ground || !Gl::IsReady())
        return;
    isLit = true;
    room = ground->Area();
    floor = ground->Floor();
    // The margin leaves space for light and shadow past the walls: a room 10 wide gets a map 30
    // wide.
    area = {room.x - around, room.y - around, room.width + 2 * around, room.height + 2 * around};
    ambient = ground->Ambient();
    takesGameShadows = ground->TakesGameShadows();
    corners.clear();
    ground->Illuminate(*this);
    for (const Renderer* renderer : RenderWorld::Renderers())
        if (renderer->IsAlive() && renderer->CastsShadows())
            renderer->CastShadow(*this);
    for (const Light* light : RenderWorld::Lights()) {
        if (!light->IsAlive())
            continue;
        Vec3 at = light->Position();
        float strength = light->Strength() * light->FadeFactor();
        Vec2 rectangle = light->Rectangle();
        // The range is a radius, so 4 gives a width of 8. A rectangle extends from the light's
        // position towards smaller z: at z = 6 with a length of 4, its center is at 4. Empty ones
        // are skipped, as AddRectangle divides by the size.
        if (light->Kind() == LightKind::Point && light->Range() > 0)
            AddLight({at.x, at.z}, light->Range() * 2, light->GetColor(), strength);
        else if (light->Kind() == LightKind::Rectangle && rectangle.x > 0 && rectangle.y > 0)
            AddRectangle({at.x, at.z - rectangle.y / 2}, rectangle, 0, 2.5f, strength, light->GetColor());
    }
    Upload();
}

bool RoomLightMap::HasRealShadows() { return Render::Quality() >= 4; }

bool RoomLightMap::HasOwnShadows() const {
    if (!takesGameShadows)
        return false;
    // The global may be unset, hold another type or refer to no texture; each of these counts as
    // no shadows.
    const ShaderValue* value = Shaders::Globals().Find(Hash("_TopDownShadowsTex"));
    const auto* texture = value ? std::get_if<Ref<Texture>>(value) : nullptr;
    return texture && *texture;
}

namespace {
// Edge and colour can be flat because the four corners of a quad have the same values. The
// locations match the order of the parts in Upload.
constexpr std::string_view vertexSource = R"(#version 300 es
layout(location = 0) in vec2 inPosition;
layout(location = 1) in vec2 inCoordinates;
layout(location = 2) in vec2 inEdge;
layout(location = 3) in vec4 inColor;
out vec2 coordinates;
flat out vec2 edge;
flat out vec4 color;
void main() {
    coordinates = inCoordinates;
    edge = inEdge;
    color = inColor;
    gl_Position = vec4(inPosition * 2.0 - 1.0, 0.0, 1.0);
}
)";
// Round shapes fall off as (1 - d²)²: 0.56 halfway to the rim, and 0 at the rim, so the quad's
// corners stay empty. Rectangles are full inside and fade to 0 over the edge.
constexpr std::string_view fragmentSource = R"(#version 300 es
precision highp float;
in vec2 coordinates;
flat in vec2 edge;
flat in vec4 color;
out vec4 result;
void main() {
    float fall;
    if (edge.x == 0.0) {
        fall = max(0.0, 1.0 - dot(coordinates, coordinates));
        fall *= fall;
    } else {
        vec2 in2 = smoothstep(vec2(0.0), edge, 1.0 - abs(coordinates));
        fall = in2.x * in2.y;
    }
    result = color * fall;
}
)";

GLuint MapProgram() {
    static Gl::Name program;
    if (program.IsAlive())
        return program.name;
    GLuint made = glCreateProgram();
    for (auto [stage, source] :
         {std::pair(GL_VERTEX_SHADER, vertexSource), std::pair(GL_FRAGMENT_SHADER, fragmentSource)}) {
        GLuint shader = glCreateShader(static_cast<GLenum>(stage));
        const char* text = source.data();
        auto length = static_cast<GLint>(source.size());
        // The length is passed because a string_view need not end with a zero.
        glShaderSource(shader, 1, &text, &length);
        glCompileShader(shader);
        glAttachShader(made, shader);
        // Only marks the shader for deletion; it lives as long as it is attached to the program.
        glDeleteShader(shader);
    }
    glLinkProgram(made);
    program.Take(made);
    return made;
}
} // namespace

void RoomLightMap::Upload() {
    constexpr float pixelsPerUnit = 14;
    // An area of 30 by 28 units gives 420 by 392 pixels.
    Size wanted{static_cast<int>(area.width * pixelsPerUnit), static_cast<int>(area.height * pixelsPerUnit)};
    // The names belong to the old context, so they are dropped without deleting them.
    if (context != Window::Context())
        texture = frame = 0;
    context = Window::Context();
    // The framebuffer is kept when just the size changes; it only gets the new texture.
    if (!texture || size != wanted) {
        if (texture)
            glDeleteTextures(1, &texture);
        if (!frame)
            glGenFramebuffers(1, &frame);
        size = wanted;
        texture = Gl::MakeTexture(GL_RGBA8, size, GL_LINEAR);
        glBindFramebuffer(GL_FRAMEBUFFER, frame);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
    }
    // The offsets follow Corner, so change them together, along with the inputs of the vertex
    // shader.
    static Vertices vertices(sizeof(Corner), {{VertexPart::Float, 2, offsetof(Corner, position)},
                                              {VertexPart::Float, 2, offsetof(Corner, coordinates)},
                                              {VertexPart::Float, 2, offsetof(Corner, edge)},
                                              {VertexPart::Unorm8, 4, offsetof(Corner, color)}});
    // The framebuffer, viewport and states set from here on stay that way, so later drawing must
    // set its own.
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glViewport(0, 0, size.width, size.height);
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    // Scissor and colour mask also affect glClear, so they are reset before it.
    glDisable(GL_SCISSOR_TEST);
    glDisable(GL_STENCIL_TEST);
    glColorMask(true, true, true, true);
    // No light, and alpha 1 for no shadow.
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    glEnable(GL_BLEND);
    // Light is summed up, and shadows multiply: two of strength 0.5 take alpha from 1 to 0.5 and
    // then to 0.25.
    glBlendFuncSeparate(GL_ONE, GL_ONE, GL_ZERO, GL_ONE_MINUS_SRC_ALPHA);
    glUseProgram(MapProgram());
    vertices.Fill(corners.data(), corners.size() * sizeof(Corner));
    BindQuadIndices(corners.size() / 4);
    // Two triangles, so six indices, for four corners.
    Gl::DrawTriangles(corners.size() / 4 * 6);
    glBindVertexArray(0);
}

unsigned RoomLightMap::Handle() const { return isLit ? texture : 0; }
