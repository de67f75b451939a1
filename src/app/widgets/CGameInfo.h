#pragma once
#include "engine/CExtendedBehaviourBase.h"

class CFpsCounter;
class CUiGameVersion;

// The small line with frame rate and version. It is away while one fights.
class CGameInfo final : public CExtendedBehaviourBase {
    DESCRIBED(CGameInfo)

public:
    void SetActive(bool state) { GetObject().SetActive(state); }

protected:
    void OnStart() override;

private:
    // authored
    Ref<CFpsCounter> fpsCounter;
    Ref<CUiGameVersion> version;
};
