#include "tests/content/finger/CMeasure.h"
#include "app/CChapterStart.h"
#include "platform/maths/Random.h"

DESCRIBE(CMeasure, CExtendedBehaviour)
    FIELDS(start)
END

void CMeasure::OnCreate() {
    int wish = static_cast<int>(Random::LastSeed() % 1000000);
    start->Choose(static_cast<EChapterId>(wish / 1000), static_cast<float>(wish % 1000) / 100);
}
