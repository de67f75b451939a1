#pragma once
#include "platform/content/Record.h"

enum class EAiId : int32_t;

// Damage that one enemy of this kind does to a hero who stands still, and to one who dodges, as shares of his health.
// Measured by `bench/damage` in fights with several enemies of this kind.
class CEnemyDamageRate final : public Record {
    DESCRIBED(CEnemyDamageRate)

public:
    EAiId id = {};
    float standing = 0, dodging = 0;
};
