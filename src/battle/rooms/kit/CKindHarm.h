#pragma once
#include "platform/content/Record.h"

enum class EAiId : int32_t;

// What one of a kind takes from a hero who stands, and from one who steps aside: shares of his health, in a fight of
// some of this kind. `bench/harm` measures it.
class CKindHarm final : public Record {
    DESCRIBED(CKindHarm)

public:
    EAiId id = {};
    float stands = 0, aside = 0;
};
