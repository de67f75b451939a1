#pragma once
#include "app/settings/EQuality.h"

// The graphics quality of a new installation, until the player selects another one.
EQuality DefaultQuality(int memoryMb);

// True on a desktop without a graphics card: a fight would run at a few frames per second.
bool IsSlowDesktop();
