/*
 * Runs a real TCP server on the loopback address that plays the game server for client tests. A
 * connection carries one request: Serve reads and decodes it, stores it as JSON, picks a script
 * and lets that script answer through Respond, RespondWith or raw bytes. Serve runs on the
 * server's threads while the test calls Next and Requests, so the scripts and the stored requests
 * share one mutex.
 */
#pragma once
#include "net/client/CClientSocket.h"
#include "platform/network/TcpServer.h"
#include "platform/storage/Json.h"
#include <deque>
#include <future>
#include <mutex>

// A scripted game server: each connection uses the next script; when there is none left, it responds with success.
// Records every request before its script starts.
class ScriptedPeer {
public:
    using Script = std::function<void(TcpStream&, const CHitBase&)>;

    // Port 0 lets the system choose a free port; Address reads the chosen one back.
    ScriptedPeer()
        : peer(std::make_shared<CBuildSettings>(false, false, EServerType::Develop, true), 8, 5, nullptr,
               CIncomingDataPreparer::ETakes::Requests),
          server(IpAddress::Loopback(), 0, [this](TcpStream stream) { Serve(stream); }) {}

    std::shared_ptr<CClientSocket> Socket(float seconds) const {
        auto settings = std::make_shared<CBuildSettings>(false, false, EServerType::Develop, true);
        settings->SetServersConfig(Address());
        return std::make_shared<CClientSocket>(settings, 1, nullptr, seconds);
    }
    CServerConfig Address() const {
        return {IpAddress::Loopback(), server.Port(), EServerDb::Develop, EServerSubType::Main};
    }
    void Next(Script script) {
        std::lock_guard lock(mutex);
        scripts.push_back(std::move(script));
    }
    // All requests so far, as JSON.
    std::vector<std::string> Requests() {
        std::lock_guard lock(mutex);
        return requests;
    }

    static void Send(TcpStream& stream, std::span<const uint8_t> bytes) {
        NetError error;
        stream.Write(bytes, 5, error);
    }
    // Waits until the game closes the connection.
    static void WaitForEnd(TcpStream& stream) {
        NetError error;
        uint8_t byte = 0;
        while (stream.Read({&byte, 1}, 5, error) > 0) {
        }
    }
    // Returns after the client has closed its end, so the stream stays open while the response is
    // being read.
    void Respond(TcpStream& stream, const CHitBase& response) {
        CBufferManager::CUser user(peer.bufferManager);
        COutPacket packet(peer.bufferManager);
        peer.outDataPreparer.PrepareOutgoingData(response, packet, false, false);
        peer.Write(stream, packet);
        WaitForEnd(stream);
    }
    void RespondWith(TcpStream& stream, const CHitBase& request, EErrorState error) {
        // The enumerator after a request is its response.
        auto response =
            CIncomingDataPreparer::GetIncomingEmptyHit(static_cast<EHit>(static_cast<int>(request.hit) + 1));
        // The cast to a reference throws if the looked-up hit isn't a response.
        dynamic_cast<CHitResponseBase&>(*response).error = error;
        Respond(stream, *response);
    }

private:
    void Serve(TcpStream& stream) {
        Script script = [this](TcpStream& to, const CHitBase& request) { RespondWith(to, request, EErrorState::Ok); };
        SHitWrapper request;
        {
            // This scope gives the buffers back before the script runs, since Respond registers a
            // user of its own.
            CBufferManager::CUser user(peer.bufferManager);
            CInPacket packet(peer.bufferManager);
            // Unreadable input is neither recorded nor does it use up a script.
            if (peer.ReadClientInput(stream, packet) != EErrorState::Ok)
                return;
            request = peer.inDataPreparer.DecodeIncomingHit(packet, false, false);
        }
        {
            // The lock ends before the script starts. A script may block for long, and Requests
            // must still work meanwhile.
            std::lock_guard lock(mutex);
            requests.push_back(Json::Write(*request.hit));
            if (!scripts.empty()) {
                script = std::move(scripts.front());
                scripts.pop_front();
            }
        }
        script(stream, *request.hit);
    }

    CPeerBase peer;
    std::mutex mutex;
    std::deque<Script> scripts;
    std::vector<std::string> requests;
    TcpServer server; // last member: its threads use the others
};
