/*
 * Spawns enemies of its kind at the moment when the hero comes within 1.5 units; he must leave and
 * return for more.
 */
#include "tests/content/enemies/CEnemyPost.h"
#include "agents/CAgent.h"
#include "ai/CAgentAi.h"
#include "ai/CEnemyManager.h"
#include "battle/Battle.h"
#include "data/ids/EAiId.h"
#include "platform/render/Figure.h"

DESCRIBE(CEnemyPost, CExtendedBehaviour)
END

void CEnemyPost::Show(EAiId newKind) {
    kind = newKind;
    InChildren<Figure>(true)->SetRecipe(EnumName(kind));
}

void CEnemyPost::OnUpdate() {
    CAgent* hero = CurrentBattle::Hero();
    bool isNear = hero && Distance(hero->Position(), Position()) < 1.5f;
    // A post at x -9.6, z 5 spawns at x -2.88, z 13, and from the second touch on also at x -0.88.
    if (isNear && !isTouched)
        for (int i = 0; i < (calls ? 2 : 1); i++)
            CurrentBattle::Enemies()->SpawnAi(
                kind, {Position().x * 0.3f + 2 * static_cast<float>(i), 0, Position().z + (Position().z < 22 ? 8 : -8)},
                LookRotation({0, 0, -1}), 0);
    if (isNear && !isTouched)
        calls++;
    isTouched = isNear;
}
