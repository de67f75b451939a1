#pragma once
#include <span>
#include <string_view>

// How a singleton is created. A singleton class can have one:
//     static constexpr CSingletonAttribute singleton{"Singletons/_BaseGame", true};
class CSingletonAttribute {
public:
    explicit constexpr CSingletonAttribute(bool persistant) : persistant(persistant) {}
    constexpr CSingletonAttribute(std::string_view name, bool persistant, std::span<const int> banedSceneIndexes = {},
                                  std::span<const std::string_view> banedSceneNames = {})
        : name(name), persistant(persistant), banedSceneIndexes(banedSceneIndexes), banedSceneNames(banedSceneNames) {}

    // Path of its template; empty: it is created on an empty object.
    constexpr std::string_view Name() const { return name; }
    // True if it survives scene changes.
    constexpr bool Persistant() const { return persistant; }
    // Scenes in which it must not be created from its template.
    constexpr std::span<const int> BanedSceneIndexes() const { return banedSceneIndexes; }
    constexpr std::span<const std::string_view> BanedSceneNames() const { return banedSceneNames; }

private:
    std::string_view name;
    bool persistant;
    std::span<const int> banedSceneIndexes;
    std::span<const std::string_view> banedSceneNames;
};
