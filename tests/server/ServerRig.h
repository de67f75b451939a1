/*
 * Runs a real game server on a scratch database and talks to it through the client's own socket
 * and encryption. StateOf sends one request and blocks until one of its two callbacks has
 * delivered an outcome; Ask builds on it and demands a response of a certain type. SignIn must
 * come before requests that need a session. It puts the token into static state of
 * CBaseRequestData, so two rigs at the same time would overwrite each other's session.
 */
#pragma once
#include "net/client/CClientSocket.h"
#include "net/hits/CHitConnectRequest.h"
#include "net/hits/CUserInfoRequest.h"
#include "net/wire/CBaseRequestData.h"
#include "net/wire/CClientCrypt.h"
#include "net/wire/KLC.h"
#include "server/CGameServer.h"
#include "tests/platform/storage/KilledProcess.h"
#include <future>
#include <gtest/gtest.h>
#include <set>

// A game server with an adjustable clock, and a client socket that is connected to it.
class ServerRig {
public:
    // The initialization follows the order of the members: the server needs the folder and the
    // clock, and the socket needs the port that the server has opened.
    explicit ServerRig(std::string version = {})
        : server({.path = folder.Path("accounts.db"),
                  .clock = [this] { return now.load(); },
                  .seed = 7,
                  .version = std::move(version)}),
          socket(std::make_shared<CClientSocket>(Settings(server.Port()), 1, Crypt(), 1.5f)) {
        EXPECT_TRUE(server.IsListening());
    }
    // The token outlives this object, so it is cleared to keep the next test from starting with a
    // session of this one.
    ~ServerRig() {
        socket->Close();
        CBaseRequestData::SetToken({});
    }

    // Sends a request and returns the error of its response, or of the connection.
    template <class R> EErrorState StateOf(const R& request, std::unique_ptr<CHitResponseBase>* into = nullptr) {
        struct SOutcome {
            EErrorState error;
            std::unique_ptr<CHitResponseBase> response;
        };
        asked.insert(request.hit);
        // Shared because both callbacks hold it, and whichever runs sets the result. A second
        // result would throw.
        auto outcome = std::make_shared<std::promise<SOutcome>>();
        socket->SendData({std::make_unique<R>(request),
                          [=](std::unique_ptr<CHitResponseBase> response) {
                              EErrorState error = response->error;
                              outcome->set_value({error, std::move(response)});
                          },
                          [=](EErrorState error, std::string_view) {
                              outcome->set_value({error, nullptr});
                          }});
        SOutcome got = outcome->get_future().get();
        // Null after a connection error, as only the first callback delivers a response.
        if (into)
            *into = std::move(got.response);
        return got.error;
    }

    // After a failure the caller gets an empty A, so the test goes on and reports its other
    // checks.
    template <class A, class R> A Ask(const R& request) {
        std::unique_ptr<CHitResponseBase> response;
        EXPECT_EQ(StateOf(request, &response), EErrorState::Ok) << EnumName(request.hit);
        auto* wanted = dynamic_cast<A*>(response.get());
        EXPECT_TRUE(wanted) << EnumName(request.hit);
        return wanted ? std::move(*wanted) : A();
    }

    CTransportUserInfo SignIn(const std::string& device = "device", const std::string& name = "Žofie 🦊") {
        CHitConnectRequest request;
        request.deviceId = device;
        request.nickName = name;
        auto response = Ask<CHitConnectResponse>(request);
        CBaseRequestData::SetToken(response.communicationToken);
        return response.userInfo;
    }
    CTransportUserInfo Account() { return Ask<CUserInfoResponse>(CUserInfoRequest()).userInfo; }

    static std::shared_ptr<CBuildSettings> Settings(int port) {
        auto settings = std::make_shared<CBuildSettings>(true, false, EServerType::Develop, true);
        settings->SetServersConfig({IpAddress::Loopback(), port, EServerDb::Develop, EServerSubType::Main});
        return settings;
    }
    static std::shared_ptr<const ICrypt> Crypt() {
        const KLC keys = KLC::Instance();
        return std::make_shared<CClientCrypt>(keys.r1, keys.r2, keys.r3, keys.r4);
    }

    std::set<EHit> asked;
    ScratchFolder folder;
    // Atomic because a test moves the clock while the server may read it on another thread.
    std::atomic<int64_t> now = 1'800'000'000;
    CGameServer server;
    std::shared_ptr<CClientSocket> socket;
};
