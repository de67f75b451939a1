#pragma once
#include "platform/core/Enum.h"

// The ring under the enemy that the hero aims at.
ENUM(EEnemyMarkerType, int32_t, None = 0, EmptyMarker = 1, Normal = 2, Big = 3)
