#pragma once
#include "platform/content/Record.h"

// Reserved for authored balance data, which is currently in code.
class CGameBalancing final : public Record {
    DESCRIBED(CGameBalancing)
};
