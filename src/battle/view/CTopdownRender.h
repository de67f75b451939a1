#pragma once
#include "engine/CExtendedBehaviour.h"
#include "engine/CStructNonAllocArray.h"
#include "platform/render/Render.h"

class CAgent;
class CRoomGrid;
class Figure;

// Draws soft shadows and fading footsteps into a small texture of the room, which the floor's shader reads.
class CTopdownRender final : public CExtendedBehaviour {
    DESCRIBED(CTopdownRender)

public:
    struct SShadowRenderCommand {
        Vec3 position; // 0 to 1 over width and depth of the room
        float alpha = 1;
        float size = 1; // 1: a human
    };
    struct SFootstepRenderCommand {
        Vec3 position;
        Quat rotation;
        float startTime = 0;
        float duration = 0;
    };

    void Init(bool newEnableFootsteps);
    void AddFootstep(Vec3 position, Quat rotation);
    void SetTopDownRendererEnabled(bool state) { topDownRendererEnabled = state; }

protected:
    void OnLateUpdate() override;
    void OnDestroy() override;

private:
    void CollectQuads(const CRoomGrid& grid);

    // ShadowCasters.cpp
    void CollectShadows(const CRoomGrid& grid);
    void AddShadow(const CRoomGrid& grid, const CAgent& agent);
    float ShadowWidth(const CAgent& agent);

    // authored
    Ref<Material> blobShadow;
    Ref<Material> footstep;

    Ref<RenderTexture> renderTarget;
    CStructNonAllocArray<SShadowRenderCommand> shadowCommands{50};
    std::unordered_map<int, Ref<const Figure>> figures; // by id of the agent
    std::vector<SFootstepRenderCommand> footsteps;
    std::vector<Quad> shadowQuads, footstepQuads;
    float drawnAt = -1; // level time
    bool enableFootsteps = false;
    bool topDownRendererEnabled = true;
};
