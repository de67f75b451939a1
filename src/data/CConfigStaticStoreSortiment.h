/*
 * Declares the concrete shop, whose constructor fills the base class's lists.
 */
#pragma once
#include "data/CConfigStaticStoreSortimentBase.h"

class CConfigStaticStoreSortiment final : public CConfigStaticStoreSortimentBase {
public:
    CConfigStaticStoreSortiment();
};
