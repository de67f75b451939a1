#pragma once
#include "platform/core/Object.h"
#include "platform/scene/Routine.h"

class Clip;
class ClipPlayer;

// Plays one clip to its end; between clips the player rests.
Routine PlayClip(Ref<ClipPlayer> player, Ref<Clip> clip);
