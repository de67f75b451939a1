#pragma once
#include "platform/storage/Bytes.h"
#include <functional>
#include <map>
#include <set>
#include <string>
#include <string_view>

// What took long to make, kept from build to build. A thing's file is named after its input and the code that made it:
// when either changes, nothing is found there. That code is what was compiled from the maker's source and from all that
// it includes.
class ContentCache {
public:
    // No folder: nothing is kept. The objects lie in theirs as the sources do.
    ContentCache(std::string folder, std::string sources, std::string objects);

    // The maker is the source that does the work: "platform/navigation/NavMeshData" for NavMeshData.h and
    // NavMeshData.cpp.
    Bytes Get(std::string_view maker, std::span<const uint8_t> input, const std::function<Bytes()>& make);
    void RemoveUnused(); // whatever nobody asked for since the start

private:
    const std::string& CodeOf(std::string_view maker);
    void Collect(const std::string& source, std::set<std::string>& seen, Bytes& code) const;

    std::string folder, sources, objects;
    std::map<std::string, std::string, std::less<>> codes; // by their makers
    std::set<std::string> used;
};
