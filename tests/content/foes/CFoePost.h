#pragma once
#include "data/ids/EAiId.h"
#include "engine/CExtendedBehaviour.h"

// Whoever touches it gets one of its kind; who touches it again, two more.
class CFoePost final : public CExtendedBehaviour {
    DESCRIBED(CFoePost)

public:
    void Show(EAiId newKind);

protected:
    void OnUpdate() override;

private:
    EAiId kind = EAiId::None;
    bool isTouched = false;
    int calls = 0;
};
