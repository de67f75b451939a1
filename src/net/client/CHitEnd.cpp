#include "net/client/CHitEnd.h"
#include "platform/core/Threads.h"

struct CHitEnd::SWaiting {
    std::function<void()> lost;
    ~SWaiting() {
        if (lost)
            Threads::ToMain(std::move(lost));
    }
};

CHitEnd::CHitEnd(std::function<void()> lost) : waiting(std::make_shared<SWaiting>()) {
    waiting->lost = std::move(lost);
}

void CHitEnd::Came() const { waiting->lost = nullptr; }
