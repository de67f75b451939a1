#pragma once
#include <cstdint>
#include <memory>
#include <span>
#include <string_view>

// A memory-mapped file: only the parts in use are read from disk. If Files::Write replaces the file, the mapping keeps
// the old version.
class MappedFile {
public:
    static std::shared_ptr<const MappedFile> Open(std::string_view path); // null if it is missing, empty or unreadable
    MappedFile(const MappedFile&) = delete;
    ~MappedFile();

    std::span<const uint8_t> View() const { return bytes; }

private:
    explicit MappedFile(std::span<const uint8_t> bytes) : bytes(bytes) {}
    std::span<const uint8_t> bytes;
};
