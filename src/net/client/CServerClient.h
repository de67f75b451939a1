#pragma once
#include "net/client/CClientSocket.h"
#include "net/client/IServerClientHost.h"
#include <chrono>

// The game's only way to its server: requests wait here, leave one at a time, and come back as an answer or an error.
// Main thread. May be dropped at any time, also from a callback: then nobody hears of what was under way.
class CServerClient {
public:
    using OnFail = std::function<void(EErrorState)>;
    // What comes is an answer, but the server chooses which: look at its class.
    using OnSuccess = std::function<void(CHitResponseBase&)>;

    struct CQueuedRequest {
        std::unique_ptr<CHitRequestBase> data;
        OnFail onFail;
        OnSuccess onSuccess;
        bool lockScreen = false;
    };
    // Those that overtake stand in front, each group in the order of adding.
    class CRequestQueue {
    public:
        void Add(CQueuedRequest request);
        void AddPriority(CQueuedRequest request);
        std::optional<CQueuedRequest> GetNext();
        int Count() const { return static_cast<int>(requests.size()); }
        bool IsAwaited() const; // by a player who can't do anything else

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
    void GoOn();   // with what a broken exchange has left waiting

    bool IsAwaited() const { return requestsQueue.IsAwaited(); } // somebody looks at the waiting screen for one of them
    int QueueSize() const { return requestsQueue.Count(); }
    int ProcessingHits() const { return processingHits; } // sent, and not yet dealt with here
    CBuildSettings& BuildSettings() { return *clientSocket->buildSettings; }

private:
    using Clock = std::chrono::steady_clock;
    // What came of the request that is under way: an answer, or how the link failed.
    struct SCompleteHit {
        std::unique_ptr<CHitResponseBase> answer;
        EErrorState error = EErrorState::None;
        std::string message;
        COutgoingPacket::Acknowledge acknowledge{};
    };
    // Outlives the client while an exchange is under way.
    struct SCompleteHits {
        void Add(SCompleteHit hit);
        std::mutex mutex;
        std::vector<SCompleteHit> list;
    };

    void TryProcessNextHit();
    void ProcessHit(CQueuedRequest request);
    void Complete(const SCompleteHit& hit);
    // Whether the next request may follow.
    bool OnOkAnswer(CHitResponseBase& answer, const CQueuedRequest& request);
    bool OnErrorAnswer(EErrorState state, const CQueuedRequest& request);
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
    CQueuedRequest underWay; // without its data, which travels
    Clock::time_point sent;
    std::shared_ptr<char> life = std::make_shared<char>(); // ends with this client
};
