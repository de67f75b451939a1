#pragma once
#include <string_view>

// The folder of a configuration asset; empty: the top of the content. Its class carries one:
//     static constexpr CAssetPathAttribute assetPath{"ConfigServer"};
class CAssetPathAttribute {
public:
    explicit constexpr CAssetPathAttribute(std::string_view path) : path(path) {}
    constexpr std::string_view Path() const { return path; }

private:
    std::string_view path;
};
