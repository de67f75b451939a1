#pragma once
#include <span>
#include <string_view>

// How a service comes into being. Its class carries one:
//     static constexpr CSingletonAttribute singleton{"Singletons/_BaseGame", true};
class CSingletonAttribute {
public:
    explicit constexpr CSingletonAttribute(bool persistant) : persistant(persistant) {}
    constexpr CSingletonAttribute(std::string_view name, bool persistant, std::span<const int> banedSceneIndexes = {},
                                  std::span<const std::string_view> banedSceneNames = {})
        : name(name), persistant(persistant), banedSceneIndexes(banedSceneIndexes), banedSceneNames(banedSceneNames) {}

    // Path of its template; without one it lives on a bare object.
    constexpr std::string_view Name() const { return name; }
    // Whether it survives a change of scene.
    constexpr bool Persistant() const { return persistant; }
    // Scenes in which it is not made from its template.
    constexpr std::span<const int> BanedSceneIndexes() const { return banedSceneIndexes; }
    constexpr std::span<const std::string_view> BanedSceneNames() const { return banedSceneNames; }

private:
    std::string_view name;
    bool persistant;
    std::span<const int> banedSceneIndexes;
    std::span<const std::string_view> banedSceneNames;
};
