#pragma once
#include <functional>

// Replaces the drawing calls of the graphics driver with empty functions until the returned function is called.
std::function<void()> SilenceDriver();
