#pragma once
#include "engine/CNonAllocArray.h"

// The same list for plain structs.
template <class T> using CStructNonAllocArray = CNonAllocArray<T>;
