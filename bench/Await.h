#pragma once
#include "data/ids/EBundleId.h"
#include <functional>
#include <vector>

// Steps until it is so. Who waits in vain has nothing to measure.
void Await(const std::function<bool()>& done);
// Begins a game of its own, with these bundles.
void LoadBundles(const std::vector<EBundleId>& bundles);
// Steps until the game has read all records, which it does behind its first frames.
void AwaitRecords();
