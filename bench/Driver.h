#pragma once
#include <functional>

// What the driver does with a picture is its own affair: it draws nothing until the answer is called.
std::function<void()> SilenceDriver();
