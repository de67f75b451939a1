/*
 * Sends queued packets to the game server, with a connection of its own for each exchange and at
 * most maxConnections exchanges at a time. SendData queues a packet, StartNext hands it to a
 * thread, and DoSendData turns the outcome of Exchange into one of the packet's callbacks, which
 * therefore run on that thread. The mutex guards the queue and the running count.
 */
#include "net/client/CClientSocket.h"
#include "data/CDebug.h"
#include "platform/core/Log.h"
#include "platform/core/Threads.h"
#include "platform/text/Format.h"

CClientSocket::CClientSocket(std::shared_ptr<CBuildSettings> buildSettings, int maxConnections,
                             std::shared_ptr<const ICrypt> crypt, float timeoutTime)
    : CPeerBase(std::move(buildSettings), maxConnections, timeoutTime, std::move(crypt),
                CIncomingDataPreparer::ETakes::Responses) {}

void CClientSocket::SendData(COutgoingPacket message) {
    {
        std::lock_guard lock(mutex);
        waiting.push_back(std::make_shared<COutgoingPacket>(std::move(message)));
    }
    StartNext();
}

void CClientSocket::Close() {
    {
        std::lock_guard lock(mutex);
        waiting.clear();
    }
    // Stop callbacks run inside this call and close the streams of exchanges under way. The mutex
    // is already released by then.
    stop.request_stop();
}

// Called after a packet is queued and again when one is done, so the queue drains by itself. With
// maxConnections at 2, a third packet waits until one of the two threads has finished and starts
// it.
void CClientSocket::StartNext() {
    std::lock_guard lock(mutex);
    if (waiting.empty() || running == maxConnections || stop.stop_requested())
        return;
    running++;
    Threads::Run([self = shared_from_this(), message = std::move(waiting.front())] {
        // An exception from a packet's callback must not skip the decrement below, or its slot
        // would stay taken.
        try {
            self->DoSendData(*message);
        } catch (...) {
            Log::Exception(std::current_exception());
        }
        {
            std::lock_guard ended(self->mutex);
            self->running--;
        }
        self->StartNext();
    });
    waiting.pop_front();
}

void CClientSocket::DoSendData(COutgoingPacket& message) {
    SHitWrapper result;
    try {
        // The token is loaded when the packet's turn comes, not when it was queued.
        if (auto* request = dynamic_cast<CHitRequestTokenBased*>(message.Hit.get()))
            request->LoadToken();
        result = Exchange(message);
    } catch (const CPacketTooLong& error) {
        CDebug::LogError(error.what());
        result = {EErrorState::TooLongData, nullptr};
    } catch (const std::exception& error) {
        CDebug::LogError(error.what());
        result = {EErrorState::ConnectionRejected, nullptr};
    }
    // After a stop, neither callback is raised.
    if (stop.stop_requested())
        return;
    if (result.error == EErrorState::Ok)
        // The decoder accepts responses only.
        message.RaiseOnComplete(
            std::unique_ptr<CHitResponseBase>(static_cast<CHitResponseBase*>(result.hit.release())));
    else
        message.RaiseOnError(result.error);
}

SHitWrapper CClientSocket::Exchange(const COutgoingPacket& message) {
    // Shared, because the acknowledge function may be kept by the packet's owner and used after
    // this method has returned.
    const auto link = std::make_shared<TcpStream>();
    TcpStream& stream = *link;
    if (EErrorState state = Connect(stream); state != EErrorState::Ok)
        return {state, nullptr};
    // Registered after Connect, which assigns to the stream. If the stop came in between, the
    // callback runs at once.
    std::stop_callback closing(stop.get_token(), [&] { stream.Close(); });

    CBufferManager::CUser user(bufferManager);
    COutPacket request(bufferManager);
    outDataPreparer.PrepareOutgoingData(*message.Hit, request, buildSettings->DoCrypt, buildSettings->DebugMode);
    if (EErrorState state = Write(stream, request); state != EErrorState::Ok)
        return {state, nullptr};

    CInPacket response(bufferManager);
    if (EErrorState state = ReadClientInput(stream, response); state != EErrorState::Ok)
        return {state, nullptr};
    const COutgoingPacket::Acknowledge acknowledge = [link, seconds = timeoutTime] {
        static constexpr uint8_t keepAliveBuffer[] = {0};
        Write(*link, keepAliveBuffer, seconds);
    };
    // The packet may take over the moment of the acknowledgement; otherwise it is sent right away,
    // before the response is decoded.
    if (message.onAcknowledgeDue)
        message.onAcknowledgeDue(acknowledge);
    else
        acknowledge();
    return inDataPreparer.DecodeIncomingHit(response, buildSettings->DoCrypt, buildSettings->DebugMode);
}

EErrorState CClientSocket::Connect(TcpStream& stream) {
    constexpr int attempts = 2;
    const CServerConfig server = buildSettings->ServerCfg(); // a copy, since another thread may change it
    NetError error;
    for (int i = 0; i < attempts && !stream.IsOpen() && !stop.stop_requested(); i++)
        stream = TcpStream::Connect(server.ip, server.port, timeoutTime, error, stop.get_token());
    if (stream.IsOpen())
        return EErrorState::Ok;
    // Not logged as an error, since DoSendData discards the result after a stop.
    if (stop.stop_requested())
        return EErrorState::ConnectionRejected;
    CDebug::LogError(Format("{0}: {1}", server, error.text));
    // A timeout is recognised by its kind or by this code; other failures count as rejected.
    if (error.kind != NetErrorKind::TimedOut && error.code != 10060)
        return EErrorState::ConnectionRejected;
    CDebug::LogWarning(Format("Exception error code: {0}", error.code));
    return EErrorState::ConnectionTimeout;
}
