#pragma once
#include <cstddef>

// How often the main thread has waited for the disk so far.
namespace Disk {
size_t Waits();
}
