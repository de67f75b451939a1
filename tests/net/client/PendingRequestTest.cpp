/*
 * Drives one CPendingRequest per table row through a string of steps and compares the log of what
 * happened with the expected one. The send lambda logs each sending and keeps the two callbacks it
 * was given, so the steps can answer, refuse or release them later. The rows show that one ending
 * is reported at most, and that closing the menu silences Ask but not AskForAccount.
 */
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
    enum EMode { Normal, ForAccount, Once };
    const struct {
        EMode mode;
        const char *steps, *events;
    } rows[] = {
        {Normal, "a", "sent answered "},
        {Normal, "aar", "sent answered "},
        {Normal, "rra", "sent refused "},
        {Normal, "dda", "sent sent sent answered "},
        {Normal, "la", "sent "},
        {Normal, "lr", "sent "},
        {Normal, "ld", "sent "},
        {ForAccount, "la", "sent answered "},
        {ForAccount, "lr", "sent refused "},
        {ForAccount, "ld", "sent lost "}, // without a menu, nothing is repeated
        {Once, "d", "sent lost "},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.steps);
        CFakeMainMenu& menu = world.Spawn<CFakeMainMenu>();
        world.Step();
        std::string events;
        CServerHits::On<CLevelSeenResponse> response;
        CServerHits::OnError refuse;
        // Stands in for the network. A repeated sending overwrites the kept callbacks, so later
        // steps act on the newest attempt: "dda" sends three times and the answer belongs to the
        // third.
        const auto send = [&](auto answered, auto failed) {
            events += "sent ";
            response = answered;
            refuse = failed;
        };
        const auto answered = [&](const CLevelSeenResponse&) { events += "answered "; };
        // None means that the request vanished without an answer, which is told apart from a
        // refusal by the server.
        const auto failed = [&](EErrorState why) { events += why == EErrorState::None ? "lost " : "refused "; };
        const CPendingRequest request;
        row.mode == Normal       ? request.Ask(send, answered, failed)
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
            // A dropped request makes no call, so its loss can only show up during a frame.
            world.Step();
        }
        EXPECT_EQ(events, row.events);
        EXPECT_FALSE(request.IsOpen());
        Destroy(&menu.GetObject());
        world.Step();
    }
}
