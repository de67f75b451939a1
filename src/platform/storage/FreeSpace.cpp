#include "platform/storage/FreeSpace.h"
#include "platform/storage/Files.h"
#include <filesystem>
#include <limits>
#include <unistd.h>

static int64_t pretended = -1;

void Files::SetFreeSpace(int64_t bytes) { pretended = bytes; }

void Files::RequireWriting() {
    const std::string folder = DataFolder();
    std::error_code error;
    std::filesystem::create_directories(folder, error);
    if (error != std::errc::no_space_on_device && ::access(folder.c_str(), W_OK) != 0)
        throw DiskNotWritable("The data folder isn't writable: " + folder);
}

int64_t Files::FreeSpace() {
    if (pretended >= 0)
        return pretended;
    MakeFolder(DataFolder());
    std::error_code error;
    const std::filesystem::space_info space = std::filesystem::space(DataFolder(), error);
    return error ? std::numeric_limits<int64_t>::max() : static_cast<int64_t>(space.available);
}
