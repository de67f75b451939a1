#include "platform/storage/FreeSpace.h"
#include "platform/storage/Files.h"
#include <filesystem>
#include <limits>

static int64_t pretended = -1;

void Files::SetFreeSpace(int64_t bytes) { pretended = bytes; }

int64_t Files::FreeSpace() {
    if (pretended >= 0)
        return pretended;
    MakeFolder(DataFolder());
    std::error_code fault;
    const std::filesystem::space_info space = std::filesystem::space(DataFolder(), fault);
    return fault ? std::numeric_limits<int64_t>::max() : static_cast<int64_t>(space.available);
}
