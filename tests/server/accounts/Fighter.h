/*
 * Plays battles directly against a CHitDispatcher, without a network. The constructor signs in and
 * keeps the token, Serve adds it to every later request, and Fight sends the start, the end and
 * one more request in this order.
 */
#pragma once
#include "data/ids/EChapterId.h"
#include "net/hits/CEndBattleRequest.h"
#include "net/hits/CHitConnectRequest.h"
#include "net/hits/CStartBattleRequest.h"
#include "net/hits/CUserInfoRequest.h"
#include "server/CHitDispatcher.h"

inline CStartBattleRequest FirstChapter() { return {false, EChapterId::Chapter1, {}, false, EArenaEvent::Standard}; }

inline CEndBattleRequest EndOf(const CStartBattleResponse& battle, int rooms) {
    CEndBattleRequest request;
    request.battleId = battle.battleId;
    request.completedRooms = rooms;
    request.chapter = EChapterId::Chapter1;
    return request;
}

// Signs in and plays battles for 10 silver each.
class Fighter {
public:
    // Each look at the clock moves it on by 1100, so time passes only when the dispatcher asks for
    // it. A sign-in that gets another type of response throws at the cast.
    explicit Fighter(const std::string& path)
        : dispatcher(
              path, [this] { return now += 1100; }, 7) {
        CHitConnectRequest request;
        request.deviceId = "device";
        auto response = dispatcher.Serve(request);
        auto& connected = dynamic_cast<CHitConnectResponse&>(*response);
        account = connected.userInfo;
        token = connected.communicationToken;
    }

    template <class R> Server::Response Serve(R request) {
        request.communicationToken = token;
        return dispatcher.Serve(request);
    }
    bool Fight() {
        auto battle = Serve(FirstChapter());
        if (battle->error != EErrorState::Ok)
            return false;
        CEndBattleRequest end = EndOf(dynamic_cast<CStartBattleResponse&>(*battle), 0);
        end.softCurrency = 10;
        bool isWon = Serve(end)->error == EErrorState::Ok;
        Serve(CUserInfoRequest()); // lets time pass for new energy
        return isWon;
    }

    CTransportUserInfo account; // as of the constructor

private:
    // Has to stay above the dispatcher: members are initialized in this order, and the
    // dispatcher's clock changes this one.
    int64_t now = 1'800'000'000;
    CHitDispatcher dispatcher;
    std::string token;
};
