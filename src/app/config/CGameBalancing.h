#pragma once
#include "platform/content/Record.h"

// A place for balance that designers want to author; the tables in code hold it today.
class CGameBalancing final : public Record {
    DESCRIBED(CGameBalancing)
};
