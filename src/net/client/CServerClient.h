#pragma once
#include "net/client/CClientSocket.h"
#include "net/client/IServerClientHost.h"
#include <chrono>

// The queue of requests to the server: sends them one at a time and reports the response or an error. Main thread. May
// be deleted at any time, even by a callback: then no further callbacks are called.
class CServerClient {
public:
    using OnFail = std::function<void(EErrorState)>;
    // The server decides on the type of the response: check its class.
    using OnSuccess = std::function<void(CHitResponseBase&)>;

    struct CQueuedRequest {
        std::unique_ptr<CHitRequestBase> data;
        OnFail onFail;
        OnSuccess onSuccess;
        bool lockScreen = false;
    };
    // Priority requests come first. Both groups keep their order.
    class CRequestQueue {
    public:
        void Add(CQueuedRequest request);
        void AddPriority(CQueuedRequest request);
        std::optional<CQueuedRequest> GetNext();
        int Count() const { return static_cast<int>(requests.size()); }
        bool IsAwaited() const; // a waiting request blocks the screen

    private:
        std::deque<CQueuedRequest> requests;
        int priorityHits = 0;
    };

    CServerClient(IServerClientHost& host, bool doCrypt, EServerType serverType);
    CServerClient(IServerClientHost& host, std::shared_ptr<CClientSocket> socket);
    ~CServerClient();
    CServerClient(const CServerClient&) = delete;

    void AddHit(std::unique_ptr<CHitRequestBase> data, OnFail onFail, OnSuccess onSuccess, bool lockScreen);
    void Update(); // once a frame
    void Resume(); // sends requests that are still waiting after a connection error
    void DropWaiting();

    bool IsAwaited() const { return requestsQueue.IsAwaited(); } // a waiting request blocks the screen
    int QueueSize() const { return requestsQueue.Count(); }
    int ProcessingHits() const { return processingHits; } // sent, but the response isn't processed yet
    CBuildSettings& BuildSettings() { return *clientSocket->buildSettings; }

private:
    using Clock = std::chrono::steady_clock;
    // The result of the current request: a response or a connection error.
    struct SCompleteHit {
        std::unique_ptr<CHitResponseBase> response;
        EErrorState error = EErrorState::None;
        std::string message;
        COutgoingPacket::Acknowledge acknowledge{};
    };
    // Shared with the network threads, so it may outlive the client.
    struct SCompleteHits {
        void Add(SCompleteHit hit);
        std::mutex mutex;
        std::vector<SCompleteHit> list;
    };

    void TryProcessNextHit();
    void ProcessHit(CQueuedRequest request);
    void Complete(const SCompleteHit& hit);
    // These return true if the next request may be sent.
    bool OnOkResponse(CHitResponseBase& response, const CQueuedRequest& request);
    bool OnErrorResponse(EErrorState state, const CQueuedRequest& request);
    bool OnTransportError(const SCompleteHit& hit, const CQueuedRequest& request);
    void OnConnectionRejected(const std::string& message, const OnFail& onFail);
    void Fail(EErrorState state, const OnFail& onFail);
    bool TryPreprocessError(EErrorState error);
    template <class F> bool Call(F work);

    IServerClientHost& host;
    std::shared_ptr<CClientSocket> clientSocket;
    std::shared_ptr<SCompleteHits> completeHits = std::make_shared<SCompleteHits>();
    CRequestQueue requestsQueue;
    int processingHits = 0;
    CQueuedRequest current; // the current request; its data has moved to the socket
    Clock::time_point sent;
    std::shared_ptr<char> life = std::make_shared<char>(); // expires with this client
};
