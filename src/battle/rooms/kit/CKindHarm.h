#pragma once
#include "platform/content/Record.h"

enum class EAiId : int32_t;

// Damage that one enemy of this kind does to a hero who stands still, and to one who dodges, as shares of his health.
// Measured by `bench/harm` in fights with several enemies of this kind.
class CKindHarm final : public Record {
    DESCRIBED(CKindHarm)

public:
    EAiId id = {};
    float stands = 0, aside = 0;
};
