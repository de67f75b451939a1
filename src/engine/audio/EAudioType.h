/*
 * Tells sound effects from music, with None for neither.
 */
#pragma once
#include "platform/core/Enum.h"

ENUM(EAudioType, int32_t, None = 0, Sfx = 1, Music = 2)
