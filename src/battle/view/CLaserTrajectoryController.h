#pragma once
#include "battle/view/ELaserLineType.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/core/OrderedMap.h"
#include "platform/physics/Physics.h"

class Line;

// Lines that show where a shot will go, including its bounces off the walls.
class CLaserTrajectoryController final : public CExtendedBehaviour {
    DESCRIBED(CLaserTrajectoryController)

public:
    struct CLaserLineRenderer {
        Ref<Line> renderer;
        ELaserLineType type = ELaserLineType::None;
    };

    void Init();
    // Returns a key for ClearRay, never 0.
    int DrawRay(Vec3 from, Vec3 dir, int bouncesCount, LayerMask layerMask, ELaserLineType type);
    void ClearRay(int guid);

    // Where a ray ends: at the first wall, or at the maximum distance.
    static RayHit GetPointInDir(Vec3 from, Vec3 dir, LayerMask layerMask);

private:
    void CreatePool(ELaserLineType type);
    Line& GetTemplate(ELaserLineType type) const;
    CLaserLineRenderer Make(ELaserLineType type) const;
    CLaserLineRenderer TakeFree(ELaserLineType type);

    // authored
    Ref<Line> lineRendererTemplate;
    Ref<Line> lineRendererBlueTemplate;

    struct SRunning {
        int key = 0;
        CLaserLineRenderer line;
    };
    OrderedMap<ELaserLineType, std::vector<CLaserLineRenderer>> freeRenderers;
    std::vector<SRunning> runningRenderers;
    int lastKey = 0;
};
