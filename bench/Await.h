#pragma once
#include "data/ids/EBundleId.h"
#include <functional>
#include <vector>

// Steps the game until the condition is true. Fails after some minutes.
void Await(const std::function<bool()>& done);
// Restarts the game and loads these bundles.
void LoadBundles(const std::vector<EBundleId>& bundles);
// Steps the game until it has preloaded all records.
void AwaitRecords();
