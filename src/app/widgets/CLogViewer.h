#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/core/Log.h"
#include <deque>
#include <memory>
#include <mutex>

class Text;

// Shows the log on the screen, for developers without a console. Normally only the last line is visible; a tap shows
// more.
class CLogViewer final : public CExtendedBehaviour {
    DESCRIBED(CLogViewer)

public:
    void OnClick(PointerEvent& event) override;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    // Thread-safe, since any thread may log.
    struct SLines {
        void Add(const LogLine& line);
        std::string Last(size_t count);
        std::mutex mutex;
        std::deque<std::string> lines;
        bool isNew = false;
    };

    // authored
    Ref<Text> text;
    Ref<SceneObject> page; // background of the opened log

    std::shared_ptr<SLines> lines = std::make_shared<SLines>();
};
