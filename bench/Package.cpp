#include "platform/storage/Files.h"

// The measurements lie in a folder of their own, beside the game's packed content, and touch no player's data.
[[maybe_unused]] static const bool isFound = [] {
    Files::SetPackageFolder(Files::PackageFolder() + "/..");
    Files::SetDataFolder(Files::DataFolder() + "/offscreen");
    return true;
}();
