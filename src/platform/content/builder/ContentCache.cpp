/*
 * Stores the results of slow steps as files whose names are derived from the input and the maker's
 * source. Get returns the stored file or else makes and writes it. NameOf records each name it
 * hands out, and RemoveUnused deletes what isn't recorded, so it belongs after the last Get.
 */
#include "platform/content/builder/ContentCache.h"
#include "platform/content/Hash128.h"
#include "platform/core/Errors.h"
#include "platform/storage/Files.h"
#include <filesystem>
#include <sstream>

ContentCache::ContentCache(std::string folder, std::string sources)
    : folder(std::move(folder)), sources(std::move(sources)) {}

Bytes ContentCache::Get(std::string_view maker, std::span<const uint8_t> input, const std::function<Bytes()>& make) {
    if (folder.empty())
        return make();
    const std::string name = NameOf(maker, input);
    if (std::optional<Bytes> known = Files::Read(folder + "/" + name))
        return std::move(*known);
    // The mutex isn't held here, so makers can run in parallel. Two threads that miss the same
    // name both make the result.
    Bytes made = make();
    Files::Write(folder + "/" + name, made);
    return made;
}

std::string ContentCache::NameOf(std::string_view maker, std::span<const uint8_t> input) {
    std::lock_guard lock(mutex);
    Bytes origin = ToBytes(CodeOf(maker));
    origin.insert(origin.end(), input.begin(), input.end());
    // Hits are recorded as well as misses, or RemoveUnused would delete them.
    // "platform/navigation/NavMeshData" becomes "NavMeshData-" and the hash.
    return *used.insert(std::string(maker.substr(maker.rfind('/') + 1)) + "-" + Hash128::Of(origin).Text()).first;
}

const std::string& ContentCache::CodeOf(std::string_view maker) {
    auto [known, isNew] = codes.try_emplace(std::string(maker));
    if (isNew) {
        std::set<std::string> seen;
        std::string code;
        Collect(std::string(maker), seen, code);
        Require(!code.empty(), "The source of a cached result must exist");
        known->second = Hash128::Of(AsBytes(code)).Text();
    }
    return known->second;
}

void ContentCache::Collect(const std::string& source, std::set<std::string>& seen, std::string& code) const {
    // Ends include cycles and adds a shared header only once.
    if (!seen.insert(source).second)
        return;
    for (const char* ending : {".h", ".cpp"}) {
        std::istringstream text(std::string(AsText(Files::Read(sources + "/" + source + ending).value_or(Bytes()))));
        for (std::string line; std::getline(text, line);) {
            // "#include "a/B.h"" leads to "a/B", so B.cpp is hashed along with B.h.
            if (constexpr std::string_view include = "#include \""; line.starts_with(include))
                Collect(line.substr(include.size(), line.rfind('.') - include.size()), seen, code);
            const size_t start = line.find_first_not_of(' ');
            if (start != line.npos && line.compare(start, 2, "//") != 0)
                code += line + "\n";
        }
    }
}

void ContentCache::RemoveUnused() {
    if (folder.empty() || !std::filesystem::is_directory(folder))
        return;
    // Collected first, because deleting during the iteration could affect what the iterator still
    // returns.
    std::vector<std::filesystem::path> unused;
    for (const auto& file : std::filesystem::directory_iterator(folder))
        if (!used.contains(file.path().filename().string()))
            unused.push_back(file.path());
    for (const auto& file : unused)
        std::filesystem::remove(file);
}
