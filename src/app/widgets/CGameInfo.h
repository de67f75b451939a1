#pragma once
#include "engine/CExtendedBehaviourBase.h"

class CFpsCounter;
class CUiGameVersion;

// The line with frame rate and version. Hidden during a run.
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
