#pragma once
#include "engine/CConfigDataBaseBase.h"
#include "engine/CScriptableSingleton.h"

// A configuration asset that lists others, grouped by their type.
template <class T> class CConfigDataBase : public CScriptableSingleton<T, CConfigDataBaseBase> {
    using Base = CScriptableSingleton<T, CConfigDataBaseBase>;
    DESCRIBED_TEMPLATE(CConfigDataBase, Base)
};
