#pragma once
#include "platform/scene/Routine.h"
#include <string>

namespace Album {
Routine Take(std::string folder); // a picture of every page of the main menu that is open to this player
}
