// Work beside the main thread.
#pragma once
#include <functional>

namespace Threads {
void Run(std::function<void()> work); // on a pool; any thread may ask
// One after the other, for what must reach the disk in its order.
void RunInOrder(std::function<void()> work);
void WaitForOrderedWork();                        // until all of that is done
void RunOnMainThread(std::function<void()> work); // at the end of the frame, in order; any thread may ask

// For the frame loop and for quitting.
void RunMainThreadWork();
void WaitUntilIdle(); // until the pool has nothing left to do
} // namespace Threads
