#pragma once
#include "platform/content/Record.h"

// A configuration asset with an id. Derived classes must list `id` among their fields.
template <class T> class CConfig : public Record {
    DESCRIBED_TEMPLATE(CConfig, Record)

public:
    T Id() const { return id; }

protected:
    T id{};
};
