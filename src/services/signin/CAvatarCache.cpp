/*
 * Stores one picture as raw bytes, a header with two 32-bit edges and then four bytes per pixel,
 * and loads it only if the edges and the file's length agree. The header is copied as it lies in
 * memory, so the layout of Header is the file format.
 */
#include "services/signin/CAvatarCache.h"
#include "platform/core/Log.h"
#include "platform/render/Texture.h"
#include "platform/storage/Files.h"
#include <cstring>

constexpr int longestEdge = 4096;

struct Header {
    int32_t width, height;
};

static std::string Path() { return Files::DataFolder() + "/Avatar.bin"; }

// A negative edge would become a huge size_t, so LoadAvatar tests both edges first. At the limit,
// 4096 x 4096 gives 67,108,864 bytes.
static size_t BytesOf(Header header) {
    return static_cast<size_t>(header.width) * static_cast<size_t>(header.height) * 4;
}

std::unique_ptr<Texture> CAvatarCache::LoadAvatar() {
    auto file = Files::Read(Path());
    if (!file)
        return nullptr;
    // A file of 8 bytes or fewer leaves both edges at 0, which isEdge rejects.
    Header header{};
    if (file->size() > sizeof header)
        std::memcpy(&header, file->data(), sizeof header);
    auto isEdge = [](int32_t edge) { return edge >= 1 && edge <= longestEdge; };
    if (!isEdge(header.width) || !isEdge(header.height) || file->size() != sizeof header + BytesOf(header)) {
        Log::Error("The avatar in " + Path() + " is damaged");
        return nullptr;
    }
    return std::unique_ptr<Texture>(
        Texture::FromPixels(header.width, header.height, std::span(*file).subspan(sizeof header)));
}

void CAvatarCache::SaveAvatar(const Texture& texture) {
    const Header header{texture.GetSize().width, texture.GetSize().height};
    Bytes file(sizeof header);
    std::memcpy(file.data(), &header, sizeof header);
    file.insert(file.end(), texture.Pixels().begin(), texture.Pixels().end());
    if (!Files::Write(Path(), file))
        Log::Error("The avatar could not be written to " + Path());
}
