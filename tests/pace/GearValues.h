#pragma once

// What all that is worn, and each hunter, is worth to somebody who has come as far as it is found. He wears the best of
// what is found up to there, all of it forged alike.
void PrintGearValues();
