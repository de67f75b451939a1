#pragma once
#include "platform/scene/Routine.h"
#include <string>

namespace PageScreenshots {
Routine Take(std::string folder); // saves a screenshot of every page of the main menu that this player can open
}
