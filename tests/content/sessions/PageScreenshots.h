#pragma once
#include "platform/scene/Routine.h"
#include <string>

namespace PageScreenshots {
Routine Take(std::string folder); // a picture of every page of the main menu that is open to this player
}
