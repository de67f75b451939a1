#pragma once
#include "platform/scene/Routine.h"

class Image;

// Waits for the avatar from the player's sign-in service. Until then the image keeps its default.
Routine ShowPlayerAvatar(Ref<Image> image);
