#pragma once

class CGameController;

// Abilities like those that a hero has chosen in a run: random ones from its offers, except healing.
namespace RandomAbilities {
void Give(CGameController& game, int count);
}
