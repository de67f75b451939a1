#pragma once
#include "platform/storage/Bytes.h"
#include <functional>
#include <map>
#include <mutex>
#include <set>
#include <string>
#include <string_view>

// Results of slow build steps, kept between builds. A file's name contains a hash of the input and of the code that
// made it, so a change of either misses the cache. The code is the source of the maker and of everything that it
// includes, without comments on their own lines.
class ContentCache {
public:
    // An empty folder disables the cache.
    ContentCache(std::string folder, std::string sources);

    // `maker` is the source file that does the work: "platform/navigation/NavMeshData" for NavMeshData.h and
    // NavMeshData.cpp. Callable from any thread.
    Bytes Get(std::string_view maker, std::span<const uint8_t> input, const std::function<Bytes()>& make);
    void RemoveUnused(); // deletes files that weren't used since the start

private:
    std::string NameOf(std::string_view maker, std::span<const uint8_t> input);
    const std::string& CodeOf(std::string_view maker);
    void Collect(const std::string& source, std::set<std::string>& seen, std::string& code) const;

    std::string folder, sources;
    std::map<std::string, std::string, std::less<>> codes; // hashes of the code, by maker
    std::set<std::string> used;
    std::mutex mutex;
};
