#pragma once
#include "platform/core/Describe.h"

// Calls `act` with an integer of the size and sign that the described field has.
template <class F> auto WithInteger(const ValueType& type, F act) {
    switch (type.size) {
    case 1:
        return type.isSigned ? act(int8_t()) : act(uint8_t());
    case 2:
        return type.isSigned ? act(int16_t()) : act(uint16_t());
    case 4:
        return type.isSigned ? act(int32_t()) : act(uint32_t());
    default:
        return type.isSigned ? act(int64_t()) : act(uint64_t());
    }
}
