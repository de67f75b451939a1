#pragma once
#include "net/records/CTransportChapter.h"
#include "platform/core/OrderedMap.h"
#include <vector>

// Progress in hero mode, per chapter.
class CLocalInfoHeroLevels {
public:
    int operator[](EChapterId chapter) const {
        const int* level = levels.Find(chapter);
        return level ? *level : 0;
    }
    void Replace(const std::vector<CTransportChapter>& data) {
        levels.Clear();
        for (const CTransportChapter& chapter : data)
            levels.Set(chapter.id, chapter.heroLevel);
    }

    OrderedMap<EChapterId, int> levels;
    OrderedMap<EChapterId, int> seen; // levels already shown on the progress track since the app started
};
