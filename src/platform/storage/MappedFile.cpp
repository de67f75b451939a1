/*
 * Maps a regular file read-only and unmaps it when the last shared_ptr goes, so a view of the
 * bytes is valid only while its owner lives.
 */
#include "platform/storage/MappedFile.h"
#include <fcntl.h>
#include <string>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

std::shared_ptr<const MappedFile> MappedFile::Open(std::string_view path) {
    const int file = ::open(std::string(path).c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0)
        return nullptr;
    struct stat about;
    // Empty files are sorted out here because mmap refuses a length of zero.
    const bool hasBytes = ::fstat(file, &about) == 0 && S_ISREG(about.st_mode) && about.st_size > 0;
    const size_t size = hasBytes ? static_cast<size_t>(about.st_size) : 0;
    void* start = hasBytes ? ::mmap(nullptr, size, PROT_READ, MAP_PRIVATE, file, 0) : MAP_FAILED;
    ::close(file); // the mapping stays valid
    if (start == MAP_FAILED)
        return nullptr;
    return std::shared_ptr<const MappedFile>(new MappedFile({static_cast<const uint8_t*>(start), size}));
}

MappedFile::~MappedFile() { ::munmap(const_cast<uint8_t*>(bytes.data()), bytes.size()); }
