/*
 * Gives abilities one at a time: each round draws a new level-up offer, with health excluded, and
 * adds a random pick from it to the player.
 */
#include "tests/content/bot/RandomAbilities.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "data/ids/EAbilityId.h"
#include "platform/maths/Random.h"
#include "run/CAbilityGenerator.h"
#include <set>

void RandomAbilities::Give(CGameController& game, int count) {
    for (int i = 0; i < count; i++) {
        std::set<EAbilityId> except{EAbilityId::Health};
        auto offer = game.AbilityGenerator().GetAbilitiesPriorityBased(
            3, EAbilityDropSource::LevelUp, game.LevelController->ChapterId(), ERandomType::Ability, false, &except);
        // An empty offer is skipped, so the player may get fewer than count.
        if (!offer.chosenAbilities.empty())
            game.PlayerReference().Player->AddAbility(Random::Pick(offer.chosenAbilities));
    }
}
