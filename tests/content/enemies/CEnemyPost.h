#pragma once
#include "engine/CExtendedBehaviour.h"

enum class EAiId : int32_t;

// Whoever touches it gets one of its kind; who touches it again, two more.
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
