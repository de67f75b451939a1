#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/core/Log.h"
#include <deque>
#include <memory>
#include <mutex>

class Text;

// The log on the screen itself, for developers without a console. Its last line lies over the game; a tap unfolds what
// came before.
class CLogViewer final : public CExtendedBehaviour {
    DESCRIBED(CLogViewer)

public:
    void OnClick(PointerEvent& event) override;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    // Any thread may log.
    struct SLines {
        void Add(const LogLine& line);
        std::string Last(size_t count);
        std::mutex mutex;
        std::deque<std::string> lines;
        bool isNew = false;
    };

    // authored
    Ref<Text> text;
    Ref<SceneObject> page; // behind the unfolded lines

    std::shared_ptr<SLines> lines = std::make_shared<SLines>();
};
