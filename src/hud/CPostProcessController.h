#pragma once
#include "engine/CExtendedBehaviourBase.h"

// Finishes the picture of a battle before the interface comes over it.
class CPostProcessController final : public CExtendedBehaviourBase {
    DESCRIBED(CPostProcessController)

public:
    void Init();
    void SetActive(bool pState);
};
