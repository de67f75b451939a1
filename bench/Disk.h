#pragma once
#include <cstddef>

// Number of times that the main thread has waited for the disk so far.
namespace Disk {
size_t Waits();
}
