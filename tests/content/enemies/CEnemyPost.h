#pragma once
#include "engine/CExtendedBehaviour.h"

enum class EAiId : int32_t;

// Spawns an enemy when the hero touches it, and two more at each further touch.
class CEnemyPost final : public CExtendedBehaviour {
    DESCRIBED(CEnemyPost)

public:
    void Show(EAiId newKind);

protected:
    void OnUpdate() override;

private:
    EAiId kind = {};
    bool isTouched = false;
    int calls = 0;
};
