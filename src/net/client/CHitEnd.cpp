#include "net/client/CHitEnd.h"
#include "app/CBaseGame.h"
#include "platform/core/Threads.h"

struct CHitEnd::SWaiting {
    std::function<void()> lost;
    ~SWaiting() {
        if (lost)
            Threads::ToMain([lost = std::move(lost)] {
                if (!CBaseGame::IsNull()) // else the app has closed, and the asker with it
                    lost();
            });
    }
};

CHitEnd::CHitEnd(std::function<void()> lost) : waiting(std::make_shared<SWaiting>()) {
    waiting->lost = std::move(lost);
}

void CHitEnd::Came() const { waiting->lost = nullptr; }
