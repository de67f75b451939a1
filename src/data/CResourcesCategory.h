#pragma once
#include "data/ids/EResourcesCategory.h"
#include "platform/core/OrderedMap.h"
#include <string>

// A category of records: its folder, and the path of each record by id, in loading order.
class CResourcesCategory {
public:
    static constexpr size_t count = static_cast<size_t>(EResourcesCategory::Currencies) + 1; // including None
    static CResourcesCategory& Of(EResourcesCategory category);

    template <class E> void Add(E id, const std::string& name) {
        Db.Add(static_cast<int>(id), Path + (Path.ends_with('/') ? "" : "/") + name);
    }
    // Adds all enumerators except None and those in `without`.
    template <class E> void AddAll(const std::string& prefix, std::initializer_list<E> without = {}) {
        for (E id : EnumValues<E>())
            if (static_cast<int>(id) != 0 && !Contains(without, id))
                Add(id, prefix + EnumName(id));
    }

    std::string Path;
    OrderedMap<int, std::string> Db;
};
