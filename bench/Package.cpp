#include "platform/storage/Files.h"

// The measurements lie in a folder of their own, beside the game's packed content.
[[maybe_unused]] static const bool isFound = (Files::SetPackageFolder(Files::PackageFolder() + "/.."), true);
