/*
 * Notices when a request's callbacks are destroyed unheard. The callbacks made by Then share one
 * SWaiting, whose function an answer clears through Came. Otherwise the destructor of the last
 * copy queues that function for the main thread.
 */
#include "net/client/CHitEnd.h"
#include "app/CBaseGame.h"
#include "app/IMainMenu.h"
#include "net/client/CServerHits.h"
#include "platform/core/Threads.h"

static int dropped = 0; // and not yet told

struct CHitEnd::SWaiting {
    std::function<void()> lost;
    ~SWaiting() {
        if (!lost)
            return;
        dropped++;
        Threads::ToMain([lost = std::move(lost)] {
            dropped--;
            if (!CBaseGame::IsNull()) // else the app has closed, and the asker with it
                lost();
        });
    }
};

CHitEnd::CHitEnd(std::function<void()> lost) : waiting(std::make_shared<SWaiting>()) {
    waiting->lost = std::move(lost);
}

void CHitEnd::Came() const { waiting->lost = nullptr; }

int CHitEnd::Dropped() { return dropped; }

CHitEnd CHitEnd::OrAgain(std::function<void()> ask, std::function<void()> lost) {
    // Chosen when the loss is reported, not when OrAgain is called, because the connection or the
    // menu may have changed by then.
    return CHitEnd([ask = std::move(ask), lost = std::move(lost)] {
        if (const auto& next = MayAskAgain() ? ask : lost)
            next();
    });
}

bool CHitEnd::MayAskAgain() {
    const CServerHits& hits = CBaseGame::Instance()->ServerHits();
    return IMainMenu::Current() && hits.IsConnected() && !hits.MustBeginAnew();
}
