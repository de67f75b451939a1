/*
 * Finds assets in a list of sources, where a source added later hides the same path in an earlier
 * one. The packaged content is opened when the list is first used and so stands first in it, which
 * makes it the last resort. Plain asset paths are looked up in the built-in sources, while an
 * asset of a bundle needs the bundle's name and a colon. Asynchronous loads wait in a queue, and
 * ServeRequests answers them with the same lookup at the end of a frame.
 */
#include "platform/content/Content.h"
#include "platform/content/AssetPack.h"
#include "platform/content/ContentReader.h"
#include "platform/core/Log.h"
#include "platform/scene/Frame.h"
#include "platform/scene/Time.h"
#include "platform/storage/Files.h"
#include <algorithm>
#include <deque>

namespace {
struct Known {
    std::string bundle; // empty: built-in content
    AssetSource* source;
};

// Created on first use, since main sets the package folder first.
struct Library {
    // The source pointers aren't owned: whoever adds a source must remove it before freeing it.
    std::vector<Known> sources;
    std::unique_ptr<AssetPack> packaged;

    Library() {
        auto file = MappedFile::Open(Files::PackageFolder() + "/content.pack");
        if (!file)
            return; // programs without content, like most tests
        std::string why;
        packaged = AssetPack::Open(std::move(file), "", &why);
        if (packaged)
            sources.push_back({"", packaged.get()});
        else
            Log::Error("The packaged content cannot be read: " + why);
    }
};
Library& TheLibrary() {
    static Library library;
    return library;
}

// Loads requested assets, for a few milliseconds per frame.
std::deque<std::shared_ptr<AssetLoad::State>>& Requests() {
    static std::deque<std::shared_ptr<AssetLoad::State>> requests;
    return requests;
}

void ServeRequests() {
    constexpr float budget = 3;
    Time::Stopwatch watch;
    auto& requests = Requests();
    while (!requests.empty()) {
        // A request is finished even if nothing was found. The time is checked after each one, so
        // a waiting queue advances by at least one per call, and a slow asset can exceed the
        // budget.
        auto request = requests.front();
        requests.pop_front();
        request->found = Content::Find(request->path);
        request->done = true;
        if (watch.Milliseconds() > budget)
            return;
    }
}

std::optional<Scenes::Source> OpenScene(std::string_view name) {
    auto& sources = TheLibrary().sources;
    // Counts down without going below zero: with two sources i is 1 and then 0, and an empty list
    // skips the loop. Bundles are searched for scenes too.
    for (size_t i = sources.size(); i-- > 0;)
        if (auto* pack = dynamic_cast<AssetPack*>(sources[i].source)) {
            for (std::string path : {std::string(name), "scenes/" + std::string(name)})
                if (auto scene = pack->OpenScene(path))
                    return scene;
        }
    return std::nullopt;
}

const bool isContentRegistered = [] {
    Frame::Add(Phase::End, ServeRequests);
    Scenes::SetReader(OpenScene);
    return true;
}();
} // namespace

// The queue shares the state, so the request is still served if this object is gone by then.
AssetLoad::AssetLoad(std::string_view path) : state(std::make_shared<State>()) {
    state->path = path;
    Requests().push_back(state);
}
bool AssetLoad::IsDone() const { return state->done; }
Object* AssetLoad::Found() const { return state->found.Get(); }

namespace Content {
Object* Find(std::string_view path) {
    auto& sources = TheLibrary().sources;
    size_t colon = path.find(':');
    // The newest bundle of that name decides alone: if it lacks the asset, no other source is
    // asked. If no bundle has the name, the whole path, colon included, is looked up in the
    // built-in content.
    if (colon != std::string_view::npos)
        for (size_t i = sources.size(); i-- > 0;)
            if (sources[i].bundle == path.substr(0, colon))
                return sources[i].source->Find(path.substr(colon + 1));
    for (size_t i = sources.size(); i-- > 0;)
        if (sources[i].bundle.empty())
            if (Object* found = sources[i].source->Find(path))
                return found;
    return nullptr;
}

std::vector<Object*> FindAll(std::string_view folder) {
    std::vector<Object*> found;
    auto& sources = TheLibrary().sources;
    // Each path goes through Find again, so a path that two sources have gives the object of the
    // later one, and Contains keeps it from being listed twice.
    for (size_t i = 0; i < sources.size(); i++)
        if (sources[i].bundle.empty())
            for (const std::string& path : sources[i].source->Paths(folder))
                if (Object* asset = Find(path); asset && !Contains(found, asset))
                    found.push_back(asset);
    return found;
}

std::string GuessPath(std::string_view wrong) {
    std::vector<std::string> paths;
    for (const auto& [bundle, source] : TheLibrary().sources)
        std::ranges::move(source->Paths(""), std::back_inserter(paths));
    return Guess(wrong, {paths.begin(), paths.end()});
}

std::optional<std::string> Text(std::string_view path) {
    auto& sources = TheLibrary().sources;
    for (size_t i = sources.size(); i-- > 0;)
        if (sources[i].bundle.empty())
            if (auto text = sources[i].source->Text(path))
                return text;
    return std::nullopt;
}

void Unload(Object* asset) {
    for (Known& known : TheLibrary().sources)
        if (asset && known.source->Unload(asset))
            return;
}

void AddSource(AssetSource* source) { TheLibrary().sources.push_back({"", source}); }
void AddBundle(std::string_view name, AssetSource* source) {
    TheLibrary().sources.push_back({std::string(name), source});
}
void RemoveSource(AssetSource* source) {
    std::erase_if(TheLibrary().sources, [&](const Known& known) { return known.source == source; });
}
} // namespace Content
