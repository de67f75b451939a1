#pragma once
#include "platform/storage/Bytes.h"
#include <algorithm>
#include <cstring>
#include <stdexcept>

// The data isn't a valid asset: it is damaged, or packed for another version.
class BadAsset : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

template <class T> void PutNumber(Bytes& to, T number) {
    const auto* bytes = reinterpret_cast<const uint8_t*>(&number);
    to.insert(to.end(), bytes, bytes + sizeof number);
}

// Reads packed data from start to end. Throws BadAsset if the data ends too early.
class ByteReader {
public:
    explicit ByteReader(std::span<const uint8_t> bytes) : rest(bytes) {}

    std::span<const uint8_t> Take(size_t count) {
        if (count > rest.size())
            throw BadAsset("truncated");
        auto taken = rest.first(count);
        rest = rest.subspan(count);
        return taken;
    }
    template <class T> T Get() {
        T number;
        std::memcpy(&number, Take(sizeof number).data(), sizeof number);
        return number;
    }
    std::string_view Text() { return AsText(Take(Get<uint32_t>())); }
    size_t Count(size_t least) { // the number of elements; each takes at least so many bytes
        size_t count = Get<uint32_t>();
        if (count > rest.size() / std::max<size_t>(least, 1))
            throw BadAsset("an invalid count");
        return count;
    }

private:
    std::span<const uint8_t> rest;
};
