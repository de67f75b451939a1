#pragma once
#include "data/ids/EBundleId.h"
#include <functional>
#include <vector>

// Steps the game until the condition is true. Fails after some minutes. Steps of 0 seconds lead to the same state,
// however many it takes.
void Await(const std::function<bool()>& done, float seconds = 1 / 60.0f);
// Restarts the game and loads these bundles.
void LoadBundles(const std::vector<EBundleId>& bundles);
// Steps the game until it has preloaded all records.
void AwaitRecords();
