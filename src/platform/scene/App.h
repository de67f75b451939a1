#pragma once
#include "platform/core/Delegate.h"

namespace App {
// Until Quit. With a length, every frame brings exactly that much time, however long it really took.
void Run(float everyFrame = 0);
void Step(float seconds); // one frame of exactly this real length
void Show();              // the world as it is: the end of each step, and once more where nobody had watched
void Quit();              // the game hears of a pause, then every OnQuit runs and every object ends
bool IsQuitting();
void SetFrameRate(int framesPerSecond); // 0: as fast as the screen
int FrameRate();
Listeners<>& MemoryLow();

// Called by the device: a minimised window is a paused app.
void SetPaused(bool paused);
// Another app stands in front, like an ad. The game hears of a pause, but its frames go on.
void SetCovered(bool covered);
void SetFocus(bool focused);
// For tests: as after a fresh start. Ends all objects and scenes.
void Reset();
} // namespace App
