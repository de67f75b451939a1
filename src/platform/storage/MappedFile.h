#pragma once
#include <cstdint>
#include <memory>
#include <span>
#include <string_view>

// A whole file in memory, of which the system reads only what one looks at. Replacing the file, as Files::Write does
// it, leaves this one as it was.
class MappedFile {
public:
    static std::shared_ptr<const MappedFile> Open(std::string_view path); // null: missing, empty or not readable
    MappedFile(const MappedFile&) = delete;
    ~MappedFile();

    std::span<const uint8_t> View() const { return bytes; }

private:
    explicit MappedFile(std::span<const uint8_t> bytes) : bytes(bytes) {}
    std::span<const uint8_t> bytes;
};
