/*
 * Averages the frame time and shows it every tenth frame, if the rate has moved by at least half a
 * frame per second.
 */
#include "app/widgets/CFpsCounter.h"
#include "platform/scene/App.h"
#include "platform/scene/Time.h"
#include "platform/text/Format.h"
#include "platform/ui/Text.h"
#include <cmath>

DESCRIBE(CFpsCounter, CExtendedBehaviourBase)
END

void CFpsCounter::OnStart() { text = Get<Text>(); }
// Each frame closes a tenth of the gap: from 0.020 s, a 0.030 s frame gives 0.021.
void CFpsCounter::OnUpdate() { deltaTime += (Time::RealDelta() - deltaTime) * 0.1f; }

void CFpsCounter::OnLateUpdate() {
    if (Time::Frame() % 10 != 0 || deltaTime <= 0 || !text)
        return;
    const float fps = 1 / deltaTime;
    if (std::abs(fps - currentVal) < 0.5f)
        return;
    currentVal = fps;
    text->SetText(Format("{0:0.0} ms ({1:0} fps) / {2}", deltaTime * 1000, fps, App::FrameRate()));
}
