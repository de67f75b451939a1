#pragma once
#include <string>

// What one fight has cost the hero.
struct SPlayedFight {
    static constexpr float patience = 240; // seconds until the fight is ended

    std::string room, name;
    int round = 0;
    float lost = 0;    // share of the hero's full health
    float seconds = 0; // until the last enemy was dead
    float steps = 0;   // distance that the hero has walked

    bool IsWon() const { return lost < 1 && seconds < patience; } // by a hero who begins with full health
};
