/*
 * Renders shadows and footsteps as quads into a square texture that shaders read through a global
 * name. Init creates and publishes the texture, and OnDestroy withdraws it. In between, each late
 * update in which level time has moved on collects the shadows, turns them and the remaining
 * footsteps into quads, and redraws the whole texture.
 */
#include "battle/view/CTopdownRender.h"
#include "app/settings/CSettings.h"
#include "battle/Battle.h"
#include "battle/grid/CRoomGrid.h"
#include "battle/view/ShadowQuads.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/device/Screen.h"
#include "platform/device/Window.h"
#include "platform/render/RenderTexture.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CTopdownRender, CExtendedBehaviour)
    ORDER(10) // after all movement
    FIELDS(blobShadow, footstep)
    ATTRIBUTES(NEEDED(blobShadow, footstep))
END

constexpr int largestSide = 450;
constexpr float footstepDuration = 3;

static const int textureId = Hash("_TopDownShadowsTex");

void CTopdownRender::Init(bool newEnableFootsteps) {
    enableFootsteps = newEnableFootsteps;
    // A screen 1080 wide gets 450, one 320 wide gets 320.
    int side = std::min(Screen::Current().width, largestSide);
    // Mipmaps are only read if the texture is drawn smaller than it is. They would be generated in every frame.
    const bool isDrawnSmaller = CSettings::Global().ScreenSize().x < largestSide;
    renderTarget = RenderTexture::Take(side, side, 0, 1, isDrawnSmaller, "TopDownShadows");
    Render::SetGlobal(textureId, static_cast<Texture*>(renderTarget.Get()));
    // Clears the new texture, so that shaders read an empty one until the first drawing.
    Render::SetTarget(renderTarget.Get(), Color::clear);
    Render::EndTarget();
    footsteps.reserve(100);
}

void CTopdownRender::OnDestroy() {
    // There is nothing to release if Init never ran.
    if (!renderTarget)
        return;
    // Unbound before the release, so that the global name doesn't keep referring to a released
    // texture.
    Render::SetGlobal(textureId, static_cast<Texture*>(nullptr));
    renderTarget->Release();
}

void CTopdownRender::AddFootstep(Vec3 position, Quat rotation) {
    if (enableFootsteps)
        footsteps.push_back({position, rotation, Time::SinceLevelLoad(), footstepDuration});
}

void CTopdownRender::OnLateUpdate() {
    const float now = Time::SinceLevelLoad();
    const bool isStill = now == drawnAt; // a menu pauses the game
    if (!topDownRendererEnabled || isStill || !renderTarget || !Window::IsVisible())
        return;
    CRoomGrid* grid = CurrentBattle::Grid();
    if (!grid)
        return;
    // Set only after all checks, so a skipped update doesn't count as drawn.
    drawnAt = now;
    CollectShadows(*grid);
    CollectQuads(*grid);
    Render::SetTarget(renderTarget.Get(), Color::clear);
    Render::DrawQuads(*blobShadow, shadowQuads);
    Render::DrawQuads(*footstep, footstepQuads);
    Render::EndTarget();
}

void CTopdownRender::CollectQuads(const CRoomGrid& grid) {
    Vec3 size = grid.GridSize().GetVector3();
    // The square texture covers a room that may not be square, so quads need a correction in
    // depth: a room 30 wide and 60 deep gives 0.5.
    float depthScale = size.x / size.z;

    shadowQuads.clear();
    for (const SShadowRenderCommand& shadow : shadowCommands)
        shadowQuads.push_back(
            ShadowQuads::Make(shadow.position, ShadowQuads::blobSize * shadow.size, shadow.alpha, depthScale));

    footstepQuads.clear();
    float now = Time::SinceLevelLoad();
    // Expired steps go first, which keeps the opacity below above 0. A step made at 10 s has (13 -
    // 11.5) / 3 = 0.5 left at 11.5 s.
    std::erase_if(footsteps,
                  [now](const SFootstepRenderCommand& step) { return step.startTime + step.duration <= now; });
    for (const SFootstepRenderCommand& step : footsteps)
        footstepQuads.push_back(ShadowQuads::Make(grid.GetPercentagePos(step.position), ShadowQuads::footstepSize,
                                                  (step.startTime + step.duration - now) / step.duration, depthScale,
                                                  step.rotation));
}
