#pragma once
#include "ai/bosses/IDamageZone.h"
#include "engine/CExtendedBehaviour.h"
#include "engine/bundles/SBundleLink.h"
#include <deque>

class Line;

// The dashed trail that the gravedigger leaves on the ground when it runs. It damages the hero until it fades.
class CEnemyBossGravediggerPath final : public CExtendedBehaviour, public IDamageZone {
    DESCRIBED(CEnemyBossGravediggerPath)

public:
    static constexpr float ACTIVE_DURATION_IN_SECS = 15, CHUNK_LENGHT = 7, CHUNK_WHITE_SPACE_LENGHT = 5;

    void Init(float newDamage); // starts a new trail and removes the old one
    void Release() { Disable(); }
    bool WillHurt(Vec3 position, float seconds) const override;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    // One dash of the trail.
    struct SPathChunk {
        std::vector<Vec3> points;
        Ref<Line> renderer;
        Vec3 lastInsertedPoint;

        void TryAddPoint(Vec3 point, bool force);
    };

    void Disable();
    Line* GetRenderer(); // takes a free one, or creates one
    Line* GetNewRenderer();
    void UpdateDamage(float now);
    void UpdateChunks();
    void StartBlendOut();

    SBundleLink lineTemplate; // authored

    float traveledDistance = 0; // since the last dash or gap started
    float damage = 0;
    float destroyTime = 0, nextDamageTime = 0; // level time
    Vec3 lastPos;
    Ref<Transform> lineRenderesHolder;
    std::deque<Ref<Line>> freeLineRenderers;
    std::vector<SPathChunk> activeChunks;
    bool isDrawing = false; // the last dash is still growing
    bool blendOutStarted = false;
};
