/*
 * Draws the meshes and quads of a DrawList, with instancing where meshes are shared. Prepare has
 * to run before Draw: it groups the volumes into batches by mesh, uploads their bones and looks as
 * textures, and renders the shadow map if there is one. Draw goes through the batches for fills
 * and outlines, then draws transparent objects from back to front and finally the glows. Volumes
 * with their own shader are drawn singly among the transparent objects, unless `scene.shader`
 * replaces the shader of all fills. Prepare can leave the shadow framebuffer and viewport set, so
 * the caller must set its target before Draw.
 */
#include "platform/render/gl/WorldPainter.h"
#include "platform/render/Render.h"
#include "platform/render/RoomLightMap.h"
#include "platform/render/ShaderKeywords.h"
#include "platform/render/gl/QuadIndices.h"
#include <cstring>

namespace {
constexpr uint32_t endOfChain = ~0u;
// A bone takes three texels, so a row of bones is 768 texels wide. All these sizes fit the 2048
// that OpenGL ES 3.0 guarantees for textures.
constexpr int bonesInRow = 256, looksInRow = 1024;
constexpr int shadowSize = 2048;

// Red goes into the lowest byte: (255, 128, 0, 255) becomes 0xFF0080FF.
uint32_t Bits(const Color32& color) {
    return color.r | static_cast<uint32_t>(color.g) << 8 | static_cast<uint32_t>(color.b) << 16 |
           static_cast<uint32_t>(color.a) << 24;
}

// Leaves a texture with at least `wanted` rows bound for the upload that follows. A texture that
// is too small is replaced by one of twice the wanted height, so 5 rows make 10, and slow growth
// doesn't reallocate each frame. Old contents are lost. With 0 wanted there are still 8 rows, so
// the texture exists.
void MakeTable(Gl::Name& texture, int& rows, int wanted, GLenum format, int width) {
    if (texture.IsAlive() && rows >= wanted)
        return Gl::BindToSpareUnit(texture.name);
    if (texture.IsAlive())
        glDeleteTextures(1, &texture.name);
    rows = std::max(wanted * 2, 8);
    texture.Take(Gl::MakeTexture(format, {width, rows}, GL_NEAREST));
}

// For textures known only by their OpenGL name, which Program::Set can't take. Nothing happens if
// the shader doesn't use the input.
void BindUnit(const Program& program, int id, GLuint texture) {
    if (const Program::Input* input = program.Find(id); input && input->unit >= 0) {
        glActiveTexture(static_cast<GLenum>(GL_TEXTURE0 + input->unit));
        glBindTexture(GL_TEXTURE_2D, texture);
    }
}

// The matrix is stored by columns, so a row takes each fourth element. The last row is dropped,
// and the translation ends up in the w components.
std::array<Vec4, 3> RowsOf(const Mat4& b) {
    return {Vec4{b.m[0], b.m[4], b.m[8], b.m[12]}, Vec4{b.m[1], b.m[5], b.m[9], b.m[13]},
            Vec4{b.m[2], b.m[6], b.m[10], b.m[14]}};
}

// The bone of a mesh that leans, sinks or is raised.
Mat4 Displaced(Mat4 bone, const VolumeLook& look, float raise) {
    // Shifts x and z in proportion to height: with a lean.x of 0.5, a point at height 2 moves by
    // 1. The translation column is included, so height counts from y = 0 and not from the bone's
    // origin.
    for (size_t column = 0; column < 16; column += 4) {
        bone.m[column] += bone.m[column + 1] * look.lean.x;
        bone.m[column + 2] += bone.m[column + 1] * look.lean.y;
    }
    // Comes after the lean, so that sinking or raising doesn't change how far the mesh leans.
    bone.m[13] += (look.isRaised ? raise : 0) - look.sunk;
    return bone;
}

// A texture without any light or shadow.
GLuint NeutralTexture(bool isMap) {
    static Gl::Name map, clear;
    Gl::Name& texture = isMap ? map : clear;
    if (!texture.IsAlive()) {
        texture.Take(Gl::MakeTexture(GL_RGBA8, {1, 1}, GL_NEAREST));
        const uint8_t pixel[4] = {0, 0, 0, static_cast<uint8_t>(isMap ? 255 : 0)};
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, pixel);
    }
    return texture.name;
}
} // namespace

// Plain volumes can share the "Figure" shader and be batched; the others need the shader of their
// material.
bool WorldPainter::IsPlain(const Material* material) {
    return !material || material->ShaderName() == "Figure" || material->ShaderName().starts_with("_Vandrel/Enviroment");
}

void WorldPainter::Append(const DrawList& list, uint32_t index, float raise) {
    const DrawList::Volume& volume = list.volumes[index];
    const VolumeLook& look = volume.look;
    // Packs flash into bits 0 to 7, dissolved into bits 8 to 15, and two flags into bits 16 and
    // 17. The flags are inverted: a full flash on a volume that receives but doesn't cast shadows
    // gives 0x200FF.
    uint32_t effects = look.flash | static_cast<uint32_t>(look.dissolved) << 8 |
                       static_cast<uint32_t>(!look.receivesShadow) << 16 |
                       static_cast<uint32_t>(!look.castsShadow) << 17;
    looks.push_back({volume.firstBone, Bits(look.tint), effects, Bits(look.line)});
    // Starts from the bones of the list and not from `rows`, so a volume that is appended again
    // for its state outline isn't displaced twice.
    if (look.isRaised || look.sunk > 0 || look.lean != Vec2{})
        for (uint32_t bone = volume.firstBone; bone < volume.firstBone + volume.bones; bone++)
            rows[bone] = RowsOf(Displaced(list.bones[bone], look, raise));
}

// Groups the volumes by mesh in linked lists, then creates a batch for each.
void WorldPainter::Gather(const DrawList& list, const Scene& scene) {
    // One entry for each bone, at the same index as in the list, so that `firstBone` is valid in
    // both.
    rows.clear();
    for (const Mat4& bone : list.bones)
        rows.push_back(RowsOf(bone));
    for (auto* scratch : {&nextVolumes, &usedKeys, &ownShaderVolumes})
        scratch->clear();
    batches.clear();
    looks.clear();
    for (uint32_t i = 0; i < list.volumes.size(); i++) {
        const DrawList::Volume& volume = list.volumes[i];
        // Added for skipped volumes as well, to keep the indices equal to those of the volumes.
        nextVolumes.push_back(endOfChain);
        if (!IsPlain(volume.material) && scene.shader.empty()) {
            ownShaderVolumes.push_back(i);
            continue;
        }
        // Figures and other volumes with the same mesh are kept apart, because Draw handles them
        // separately: slot 3 gives key 6, or 7 for figures.
        size_t key = static_cast<size_t>(MeshBuffers::SlotOf(*volume.mesh)) * 2 + volume.look.isFigure;
        // Kept from frame to frame and not cleared here; AddBatch resets each key it has used.
        if (firstVolumes.size() <= key)
            firstVolumes.resize(key + 32, endOfChain);
        if (firstVolumes[key] == endOfChain)
            usedKeys.push_back(static_cast<uint32_t>(key));
        // Puts the volume at the front of its chain, so volumes 2, 5 and 9 are visited as 9, 5, 2.
        // The front one decides below whether the whole batch counts as flat.
        nextVolumes[i] = firstVolumes[key];
        firstVolumes[key] = i;
    }
    // Flat ground comes last, because most of it is hidden by then, and hidden pixels are skipped.
    for (bool isFlat : {false, true})
        for (uint32_t key : usedKeys)
            if (firstVolumes[key] != endOfChain && list.volumes[firstVolumes[key]].look.isRaised != isFlat)
                AddBatch(list, key, scene.raise);
}

// An instanced draw needs its looks side by side, so a whole chain is appended in one go, and
// those with a state outline once more as a range of their own.
void WorldPainter::AddBatch(const DrawList& list, uint32_t key, float raise) {
    const DrawList::Volume& first = list.volumes[firstVolumes[key]];
    Batch batch{
        &MeshBuffers::Of(*first.mesh), static_cast<uint32_t>(looks.size()), 0, (key & 1) != 0, false, false, false};
    batch.isBlended = batch.buffers->isBlended;
    for (uint32_t i = firstVolumes[key]; i != endOfChain; i = nextVolumes[i])
        Append(list, i, raise);
    // Shaders with `discard` are slower, so only batches with dissolving meshes use them.
    for (uint32_t i = firstVolumes[key]; i != endOfChain; i = nextVolumes[i])
        batch.dissolves |= list.volumes[i].look.dissolved > 0;
    batch.count = static_cast<uint32_t>(looks.size()) - batch.first;
    batches.push_back(batch);
    // Another batch for those with a state outline.
    Batch state = batch;
    state.isState = true;
    state.first = static_cast<uint32_t>(looks.size());
    for (uint32_t i = firstVolumes[key]; i != endOfChain; i = nextVolumes[i])
        if (list.volumes[i].look.line.a > 0)
            Append(list, i, raise);
    state.count = static_cast<uint32_t>(looks.size()) - state.first;
    if (state.count > 0)
        batches.push_back(state);
    // Empties the chain for the next frame, and keeps the second round in Gather from adding this
    // key again.
    firstVolumes[key] = endOfChain;
}

void WorldPainter::Upload() {
    // Whole rows are uploaded; the shader doesn't read beyond the last element.
    size_t boneCount = (rows.size() + bonesInRow - 1) / bonesInRow,
           lookCount = (looks.size() + looksInRow - 1) / looksInRow;
    // Rounds up to whole rows, as glTexSubImage2D reads a full rectangle: 300 bones need 2 rows,
    // so the vector grows to 512. The batches already hold their counts, so the padding isn't
    // drawn.
    rows.resize(boneCount * bonesInRow);
    looks.resize(lookCount * looksInRow);
    MakeTable(boneTexture, boneRows, static_cast<int>(boneCount), GL_RGBA32F, bonesInRow * 3);
    if (boneCount)
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, bonesInRow * 3, static_cast<GLsizei>(boneCount), GL_RGBA, GL_FLOAT,
                        rows.data());
    MakeTable(lookTexture, lookRows, static_cast<int>(lookCount), GL_RGBA32UI, looksInRow);
    if (lookCount)
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, looksInRow, static_cast<GLsizei>(lookCount), GL_RGBA_INTEGER,
                        GL_UNSIGNED_INT, looks.data());
}

// Sends what is common to a scene. The globals go first, so that the values set after them win;
// callers send material values after this for the same reason.
void WorldPainter::SetUp(const Program& program, const DrawList& list, const Scene& scene) const {
    program.Use();
    program.SetAll(nullptr, nullptr);
    program.Set(Hash("v_toClip"), list.View().toClip);
    const RoomLightMap& map = RoomLightMap::Instance();
    bool isLit = map.IsLit() && !scene.isPicture;
    // Offset and inverse size, so that a position can be mapped to 0..1 by a subtraction and a
    // multiplication.
    auto share = [](const Rect& area) { return Vec4{area.x, area.y, 1 / area.width, 1 / area.height}; };
    program.Set(Hash("v_map"), isLit ? share(map.Area()) : Vec4{});
    program.Set(Hash("v_room"), isLit ? share(map.Room()) : Vec4{});
    program.Set(Hash("v_floor"), isLit ? map.Floor() : 0);
    program.Set(Hash("v_ambient"), ToShaderValue(isLit ? map.Ambient() : Vec3{1, 1, 1}));
    // Fog from 10 to 30 gives a factor of 0.05. An empty or reversed range turns fog off and
    // avoids a division by zero.
    bool hasFog = scene.fog.y > scene.fog.x;
    program.Set(Hash("v_fog"),
                Vec4{scene.fog.x, hasFog ? 1 / (scene.fog.y - scene.fog.x) : 0, hasFog ? 1.0f : 0.0f, 0});
    program.Set(Hash("v_eye"), ToShaderValue(list.View().eye));
    program.Set(Hash("v_background"), ToShaderValue(scene.background));
    program.Set(Hash("v_toShadow"), toShadow);
    BindUnit(program, Hash("v_bones"), boneTexture.name);
    BindUnit(program, Hash("v_looks"), lookTexture.name);
    BindUnit(program, Hash("v_shadows"), shadowTexture.name);
    BindUnit(program, Hash("_RoomLightTex"), isLit ? map.Handle() : NeutralTexture(true));
    // Replaces whatever SetAll may have bound from the globals. If the lit map has its own
    // shadows, that binding stays.
    if (!map.HasOwnShadows() || !isLit)
        BindUnit(program, Hash("_TopDownShadowsTex"), NeutralTexture(false));
}

// Draws the batches of one kind: `figures` chooses between figures and the rest, and `use` decides
// whether state batches or normal ones are taken.
void WorldPainter::DrawVolumes(const DrawList& list, const Scene& scene, ShaderUse use, bool figures, float width) {
    static const uint64_t blended = ShaderKeywords::BitOf("_BLENDED"),
                          realShadows = ShaderKeywords::BitOf("REALSHADOWS");
    static const uint64_t picture = ShaderKeywords::BitOf("PICTURE"), dissolves = ShaderKeywords::BitOf("DISSOLVES");
    bool isFill = use == ShaderUse::Volume, isState = use == ShaderUse::StateLine;
    std::string_view shader = !isFill ? std::string_view("Line") : scene.shader.empty() ? "Figure" : scene.shader;
    const Program* program = nullptr;
    GLint first = -1;
    for (const Batch& batch : batches) {
        if (batch.isFigure != figures || batch.isState != isState)
            continue;
        GLsizei indices = isFill || use == ShaderUse::Depth ? batch.buffers->all : batch.buffers->outlined;
        if (indices == 0)
            continue;
        // Real shadows are only for fills, so the depth pass doesn't ask for the shadow map while
        // rendering into it.
        uint64_t keywords = (batch.isBlended ? blended : 0) | (hasShadows && isFill ? realShadows : 0) |
                            (scene.isPicture ? picture : 0) | (batch.dissolves ? dissolves : 0);
        const Program& wanted = Shaders::Find(shader, keywords, use);
        // Shaders::Find returns the same object for the same variant, so comparing addresses is
        // enough to skip a repeated set-up.
        if (program != &wanted) {
            program = &wanted;
            SetUp(*program, list, scene);
            // SetUp has just set the camera's matrix; the depth pass needs the light's view
            // instead.
            if (use == ShaderUse::Depth)
                program->Set(Hash("v_toClip"), toShadow);
            program->Set(Hash("v_width"), width);
            const Program::Input* input = program->Find(Hash("v_first"));
            first = input ? input->location : -1;
        }
        // OpenGL ES 3.0 can't start instances at an offset, so the batch's first look is passed as
        // a uniform. A location of -1 is ignored.
        glUniform1i(first, static_cast<GLint>(batch.first));
        glBindVertexArray(batch.buffers->Array());
        Gl::calls++;
        glDrawElementsInstanced(GL_TRIANGLES, indices, GL_UNSIGNED_INT, nullptr, static_cast<GLsizei>(batch.count));
    }
}

void WorldPainter::MakeShadowMap() {
    if (shadowTexture.IsAlive())
        return;
    shadowTexture.Take(Gl::MakeTexture(GL_DEPTH_COMPONENT16, {shadowSize, shadowSize}, GL_LINEAR));
    // Makes a lookup return the result of a depth comparison, as shadow samplers need.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
    GLuint frame = 0;
    glGenFramebuffers(1, &frame);
    shadowFrame.Take(frame);
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, shadowTexture.name, 0);
    // The framebuffer has no colour attachment, only depth.
    glDrawBuffers(1, std::array<GLenum, 1>{GL_NONE}.data());
}

// Renders the shadow map, for real shadows.
void WorldPainter::DrawShadows(const DrawList& list, const Scene& scene) {
    hasShadows = RoomLightMap::HasRealShadows() && !scene.isPicture && RoomLightMap::Instance().IsLit();
    if (!hasShadows)
        return;
    const Rect& room = RoomLightMap::Instance().Room();
    Vec2 middle = room.Center();
    // Half the width of the square that the map covers. A room of 20 by 10 gives 12, if the shadow
    // distance allows it, and then `away` is 36.
    float reach = std::min(Render::ShadowDistance(), std::max(room.width, room.height) * 0.6f);
    float away = std::min(60.0f, reach * 3); // a small depth range makes shadows more precise
    Vec3 toSun{-0.499f, 0.779f, -0.379f}, center{middle.x, RoomLightMap::Instance().Floor(), middle.y};
    Mat4 view = Inverse(Mat4::Of(center + toSun * away, LookRotation(-toSun)));
    Mat4 flat;
    // An orthographic projection: with `away` at 36, depths 0, 36 and 72 become -1, 0 and 1, so
    // the room's center lies in the middle of the range.
    flat.m[0] = flat.m[5] = 1 / reach;
    flat.m[10] = 1 / away;
    flat.m[14] = -1;
    toShadow = flat * view;

    MakeShadowMap();
    glBindFramebuffer(GL_FRAMEBUFFER, shadowFrame.name);
    glViewport(0, 0, shadowSize, shadowSize);
    // glClear respects the depth mask, so writing must be on before the clear.
    glDepthMask(true);
    glClear(GL_DEPTH_BUFFER_BIT);
    glEnable(GL_DEPTH_TEST);
    glFrontFace(GL_CW);
    glEnable(GL_CULL_FACE); // back faces are in shadow anyway
    glCullFace(GL_BACK);
    glDisable(GL_BLEND);
    glEnable(GL_POLYGON_OFFSET_FILL);
    // Pushes the stored depth away from the light, so that surfaces don't shade themselves through
    // rounding.
    glPolygonOffset(2, 4);
    for (bool figures : {false, true})
        DrawVolumes(list, scene, ShaderUse::Depth, figures, 0);
    glDisable(GL_POLYGON_OFFSET_FILL);
}

// The order matters: Upload needs the rows and looks from Gather, and the shadow pass already
// draws with the uploaded textures.
void WorldPainter::Prepare(const DrawList& list, const Scene& scene) {
    Gather(list, scene);
    Upload();
    DrawShadows(list, scene);
}

void WorldPainter::Draw(const DrawList& list, const Scene& scene) {
    glEnable(GL_DEPTH_TEST);
    glDepthFunc(GL_LEQUAL);
    glFrontFace(GL_CW);
    glDisable(GL_STENCIL_TEST);
    for (bool figures : {false, true}) {
        if (figures) {
            // State outlines come after the other meshes but before the figures, and don't write
            // depth, so the fills of figures can cover them.
            glDisable(GL_CULL_FACE);
            glDepthMask(false);
            for (bool which : {false, true})
                DrawVolumes(list, scene, ShaderUse::StateLine, which, scene.lineWidth * 2.8f);
        }
        glDisable(GL_BLEND);
        glDepthMask(true);
        glEnable(GL_CULL_FACE);
        glCullFace(GL_BACK);
        DrawVolumes(list, scene, ShaderUse::Volume, figures, 0);
        if (!scene.shader.empty())
            continue;
        // Only back faces are drawn for the outline, so the fill in front of them leaves just a
        // rim visible.
        glCullFace(GL_FRONT);
        DrawVolumes(list, scene, ShaderUse::Line, figures, scene.lineWidth);
    }
    glDisable(GL_CULL_FACE);
    if (scene.shader.empty())
        DrawTransparents(list, scene);
    // Keeps later index buffer bindings from changing the last vertex array.
    glBindVertexArray(0);
    glDepthMask(true);
}

// Farthest first.
void WorldPainter::SortTransparents(const DrawList& list) {
    transparents.clear();
    const CameraView& view = list.View();
    for (uint32_t i : ownShaderVolumes) {
        // A mesh is sorted by the origin of its first bone, measured along the view direction.
        Vec3 at = list.bones[list.volumes[i].firstBone].Point({});
        transparents.push_back({Dot(at - view.eye, view.forward), i, false});
    }
    for (uint32_t i = 0; i < list.softs.size(); i++)
        transparents.push_back({list.softs[i].depth, i, true});
    // Equal depths keep their order. std::stable_sort would allocate.
    std::ranges::sort(transparents, [](const Transparent& a, const Transparent& b) {
        // The index settles ties, so the order doesn't flicker between frames. At equal depth,
        // meshes come before quads.
        return a.depth != b.depth ? a.depth > b.depth : a.isSoft != b.isSoft ? b.isSoft : a.index < b.index;
    });
    sortedQuads.clear();
    for (const Transparent& one : transparents)
        if (one.isSoft) {
            // Corners are copied in drawing order, four for each quad, so neighbours in the order
            // are neighbours in the buffer and can share a draw call.
            auto from = list.corners.begin() + list.softs[one.index].firstQuad * 4;
            sortedQuads.insert(sortedQuads.end(), from, from + list.softs[one.index].quads * 4);
        }
}

// A mesh with its own shader.
void WorldPainter::DrawWithOwnShader(const DrawList& list, const Scene& scene, const DrawList::Volume& volume) {
    const MeshBuffers& buffers = MeshBuffers::Of(*volume.mesh);
    const Program& program = Shaders::Of(*volume.material, ShaderUse::Place);
    SetUp(program, list, scene);
    program.SetAll(volume.material, volume.values);
    // Only the first bone is used here, as a uniform, and not the bone texture.
    program.Set(Hash("v_matrix"), Displaced(list.bones[volume.firstBone], volume.look, scene.raise));
    program.Set(Hash("v_flash"), static_cast<float>(volume.look.flash) / 255);
    glDepthMask(program.covers);
    program.Blend();
    glBindVertexArray(buffers.Array());
    Gl::DrawTriangles(static_cast<size_t>(buffers.all));
    // DrawQuads expects the vertex array of the quads, which the mesh has just replaced.
    quadVertices.Bind();
}

void WorldPainter::DrawQuads(const DrawList& list, const Scene& scene, const DrawList::Soft& soft, size_t first,
                             size_t count) {
    const Program& program =
        soft.material ? Shaders::Of(*soft.material, ShaderUse::Soft) : Shaders::Find("Plain", 0, ShaderUse::Soft);
    SetUp(program, list, scene);
    program.SetAll(soft.material, soft.values);
    if (soft.material && soft.material->GetTexture())
        program.Set(Hash("v_texture"), ToShaderValue(soft.material->GetTexture()));
    glDepthMask(program.covers);
    program.Blend();
    // Each quad has 6 indices of 4 bytes, so 5 quads from quad 10 are 30 indices at byte 240.
    Gl::DrawTriangles(count * 6, first * 6 * sizeof(uint32_t));
}

// Transparent objects, then the glows over everything.
void WorldPainter::DrawTransparents(const DrawList& list, const Scene& scene) {
    SortTransparents(list);
    // The glows are appended to the same buffer, so this count is also the index of their first
    // quad.
    size_t shines = sortedQuads.size() / 4;
    sortedQuads.insert(sortedQuads.end(), list.glows.begin(), list.glows.end());
    quadVertices.Fill(sortedQuads.data(), sortedQuads.size() * sizeof(SoftVertex));
    // An index buffer binding belongs to the bound vertex array, so this follows Fill, which binds
    // that of the quads.
    BindQuadIndices(std::max<size_t>(sortedQuads.size() / 4, 1));

    size_t first = 0, count = 0;
    for (size_t i = 0; i < transparents.size(); i++) {
        if (!transparents[i].isSoft) {
            DrawWithOwnShader(list, scene, list.volumes[transparents[i].index]);
            continue;
        }
        // Consecutive quads without a material are one draw call.
        const DrawList::Soft& soft = list.softs[transparents[i].index];
        // If softs of 2 and 3 quads without a material precede one of 1 quad with a material, the
        // first call draws 5 quads from 0 and the second 1 quad from 5. A mesh in between also
        // ends the run, to keep the depth order.
        count += soft.quads;
        bool isLast = i + 1 == transparents.size() || !transparents[i + 1].isSoft;
        if (!soft.material && !isLast && !list.softs[transparents[i + 1].index].material)
            continue;
        DrawQuads(list, scene, soft, first, count);
        first += count;
        count = 0;
    }
    // Without the depth test, glows show through whatever is in front of them. Draw turns the test
    // on again at its next start.
    glDisable(GL_DEPTH_TEST);
    if (!list.glows.empty())
        DrawQuads(list, scene, {}, shines, list.glows.size() / 4);
}
