#pragma once
#include "platform/core/Object.h"
#include "platform/scene/Routine.h"

class Clip;
class ClipPlayer;

// Plays one clip to its end, then disables the ClipPlayer.
Routine PlayClip(Ref<ClipPlayer> player, Ref<Clip> clip);
