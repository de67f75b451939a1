#pragma once
#include "data/ids/EResourcesCategory.h"
#include "platform/core/OrderedMap.h"
#include <string>

// A family of records: its folder and, for each id, the path of the record, in the order in which they are read.
class CResourcesCategory {
public:
    static constexpr size_t count = static_cast<size_t>(EResourcesCategory::Currencies) + 1; // with None
    static CResourcesCategory& Of(EResourcesCategory category);

    template <class E> void Add(E id, const std::string& name) {
        Db.Add(static_cast<int>(id), Path + (Path.ends_with('/') ? "" : "/") + name);
    }
    // All values of an enumeration but None and those that are left out.
    template <class E> void AddAll(const std::string& prefix, std::initializer_list<E> without = {}) {
        for (E id : EnumValues<E>())
            if (static_cast<int>(id) != 0 && std::find(without.begin(), without.end(), id) == without.end())
                Add(id, prefix + EnumName(id));
    }

    std::string Path;
    OrderedMap<int, std::string> Db;
};
