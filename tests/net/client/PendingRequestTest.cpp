#include "app/CBaseGame.h"
#include "net/client/CPendingRequest.h"
#include "net/client/CServerHits.h"
#include "net/hits/CLevelSeenRequest.h"
#include "net/wire/CBaseRequestData.h"
#include "tests/TestWorld.h"
#include "tests/content/account/CFakeMainMenu.h"

// Steps: a: response, r: refusal, d: dropped without a callback, l: the menu is closed. A frame follows each.
TEST(PendingRequest, EndsOnce) {
    TestWorld world;
    CBaseGame::Instance();
    CBaseRequestData::SetToken("somebody");
    enum EMode { Home, ForAccount, Once };
    const struct {
        EMode mode;
        const char *steps, *told;
    } rows[] = {
        {Home, "a", "sent answered "},
        {Home, "aar", "sent answered "},
        {Home, "rra", "sent refused "},
        {Home, "dda", "sent sent sent answered "},
        {Home, "la", "sent "},
        {Home, "lr", "sent "},
        {Home, "ld", "sent "},
        {ForAccount, "la", "sent answered "},
        {ForAccount, "lr", "sent refused "},
        {ForAccount, "ld", "sent lost "}, // without a menu, nothing is repeated
        {Once, "d", "sent lost "},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.steps);
        CFakeMainMenu& menu = world.Spawn<CFakeMainMenu>();
        world.Step();
        std::string told;
        CServerHits::On<CLevelSeenResponse> response;
        CServerHits::OnError refuse;
        const auto send = [&](auto answered, auto failed) {
            told += "sent ";
            response = answered;
            refuse = failed;
        };
        const auto answered = [&](const CLevelSeenResponse&) { told += "answered "; };
        const auto failed = [&](EErrorState why) { told += why == EErrorState::None ? "lost " : "refused "; };
        const CPendingRequest request;
        row.mode == Home         ? request.Ask(send, answered, failed)
        : row.mode == ForAccount ? request.AskForAccount(send, answered, failed)
                                 : request.AskOnce(send, answered, failed);
        for (const char* step = row.steps; *step; step++) {
            EXPECT_TRUE(request.IsOpen() || step != row.steps);
            if (*step == 'a')
                response({});
            else if (*step == 'r')
                refuse(EErrorState::InternalServerError);
            else if (*step == 'l')
                menu.OnUnload();
            else
                response = nullptr, refuse = nullptr;
            world.Step();
        }
        EXPECT_EQ(told, row.told);
        EXPECT_FALSE(request.IsOpen());
        Destroy(&menu.GetObject());
        world.Step();
    }
    CBaseRequestData::SetToken({});
}
