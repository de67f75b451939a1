#pragma once
#include "platform/scene/Routine.h"

class Image;

// Waits for the player's own face, which his sign-in service knows. Until then the picture stays as it is drawn.
Routine ShowPlayerAvatar(Ref<Image> picture);
