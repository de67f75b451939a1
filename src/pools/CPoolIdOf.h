#pragma once
#include "engine/pools/CPoolIdBase.h"
#include "pools/CPoolHolder.h"

// Pool id for one of the holder's pools, with its own enumeration. Derived classes only describe `poolId`.
template <class Kind, auto pool> class CPoolIdOf : public CPoolIdBase {
    DESCRIBED_TEMPLATE(CPoolIdOf, CPoolIdBase)

public:
    int GetId() const override { return static_cast<int>(poolId); }
    const EnumType* GetEnumType() const override { return &EnumOf<Kind>(); }
    CPoolControllerBase* GetPoolController() const override {
        CPoolHolder* holder = CPoolHolder::Current();
        return holder ? &(holder->*pool) : nullptr;
    }

protected:
    Kind poolId = Kind::None; // authored
};
