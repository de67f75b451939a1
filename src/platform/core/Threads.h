// Work on other threads.
#pragma once
#include <functional>

namespace Threads {
void Run(std::function<void()> work); // on a thread pool; callable from any thread
// One after the other, for files that must be written in a certain order.
void RunInOrder(std::function<void()> work);
void WaitForOrderedWork();                        // blocks until all of that is done
void RunOnMainThread(std::function<void()> work); // at the end of the frame, in order; callable from any thread
void RunInNextFrame(std::function<void()> work);  // the same, but at the end of the next frame

// For the frame loop and for quitting
void RunMainThreadWork();
void WaitUntilIdle(); // blocks until the pool has nothing left to do
// In lockstep, work runs only during WaitUntilIdle and WaitForOrderedWork. With one WaitUntilIdle before each frame,
// the speed of the threads doesn't decide in which frame a result arrives.
void SetLockstep(bool isOn);
} // namespace Threads
