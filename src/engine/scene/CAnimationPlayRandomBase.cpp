/*
 * Picks random ids for animator states from an authored list. An empty list is reported at build
 * time and again at the first draw, after which draws give no value.
 */
#include "engine/scene/CAnimationPlayRandomBase.h"
#include "platform/animation/Hash.h"
#include "platform/content/BuildContext.h"
#include "platform/core/Log.h"
#include "platform/maths/Random.h"

DESCRIBE(CAnimationPlayRandomBase, StateBehaviour)
    FIELDS(parameter, ids)
END

void CAnimationPlayRandomBase::OnBuild(BuildContext& context) {
    if (ids.empty())
        context.Error("the list of ids is empty", this);
}

std::optional<int> CAnimationPlayRandomBase::Draw() {
    // exchange returns the old flag, so only the first call enters: the name is hashed once, and
    // an empty list is logged once instead of at each draw.
    if (!std::exchange(inited, true)) {
        parameterHash = Hash(parameter);
        if (ids.empty())
            Log::Error("Idcka por generovaní na CAnimationPlayRandom nemuzou byt prazdna!");
    }
    return ids.empty() ? std::nullopt : std::optional(Random::Pick(ids));
}
