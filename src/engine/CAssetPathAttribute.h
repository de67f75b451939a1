#pragma once
#include <string_view>

// Folder of a configuration asset; empty: the root of the content. Each asset class has one:
//     static constexpr CAssetPathAttribute assetPath{"ConfigServer"};
class CAssetPathAttribute {
public:
    explicit constexpr CAssetPathAttribute(std::string_view path) : path(path) {}
    constexpr std::string_view Path() const { return path; }

private:
    std::string_view path;
};
