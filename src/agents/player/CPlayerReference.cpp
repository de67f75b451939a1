/*
 * Holds callbacks back until the hero exists, then runs them in the order in which they were
 * added.
 */
#include "agents/player/CPlayerReference.h"

void CPlayerReference::AddOnPlayerInitialSpawn(std::function<void(CPlayer&)> callback) {
    if (Player)
        callback(*Player);
    else
        waiting.push_back(std::move(callback));
}

void CPlayerReference::OnPlayerInitialSpawn(CPlayer& player) {
    // Set before the callbacks run, and the list is emptied first: a callback that adds another
    // gets it called at once, and none runs twice.
    Player = &player;
    for (auto& callback : std::exchange(waiting, {}))
        callback(player);
}
