#pragma once
#include "engine/CNonAllocArray.h"

// The same list for plain records.
template <class T> using CStructNonAllocArray = CNonAllocArray<T>;
