#pragma once
#include "platform/core/Delegate.h"

namespace App {
// Runs until Quit. With `everyFrame`, each frame lasts exactly that many seconds of game time, however long it really
// takes.
void Run(float everyFrame = 0);
void Step(float seconds); // runs one frame of exactly this real length
void Show();              // the end of each frame: OnLateUpdate, layout, drawing
void Quit();              // sends OnPause and OnQuit, then destroys all objects
bool IsQuitting();
// 0: the screen's refresh rate. isLimited: the screen could show more frames.
void SetFrameRate(int framesPerSecond, bool isLimited);
int FrameRate();
Listeners<>& MemoryLow();

// Called by the device: a minimised window pauses the app.
void SetPaused(bool paused);
// Another app, such as an ad, covers the game. The game gets OnPause, but its frames go on.
void SetCovered(bool covered);
void SetFocus(bool focused);
// For tests: destroys all objects and scenes, as after a fresh start.
void Reset();
} // namespace App
