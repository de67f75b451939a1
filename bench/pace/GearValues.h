#pragma once

// Prints what each item and champion is worth for a player in the chapter that unlocks it, compared with the best
// equipment of that chapter at the same level.
void PrintGearValues();
