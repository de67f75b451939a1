/*
 * Handles one request per connection: it reads and decodes the request, passes it to the
 * dispatcher, sends the response and waits for the game's confirmation. The lists of waiting
 * connections hold the stream while it waits for the client, but not while a valid request is
 * being served. A scripted fault can replace, delay, damage or cut the response on its way. Faulty
 * packets are built like normal ones, then changed as plain bytes before they are sent.
 */
#include "server/CServerPeer.h"
#include "net/hits/CBanResponse.h"
#include "platform/core/Log.h"
#include "platform/storage/Cipher.h"
#include <chrono>
#include <thread>

static constexpr float timeout = 20; // seconds, for each read and write

CServerPeer::CServerPeer(std::shared_ptr<CBuildSettings> buildSettings, std::shared_ptr<const ICrypt> crypt,
                         Dispatcher dispatcher)
    : CPeerBase(std::move(buildSettings), connections, timeout, std::move(crypt),
                CIncomingDataPreparer::ETakes::Requests),
      dispatcher(std::move(dispatcher)) {}

// The stream is a parameter, so it outlives the registrations below, which refer to it.
void CServerPeer::Serve(TcpStream stream) {
    CWaitingConnections::CWaiting newConnection(newConnections, stream);
    SHitWrapper request = Receive(stream);
    if (request.error == EErrorState::None) // the client has disconnected
        return;
    // From here the connection can't be closed to make room for new ones. An invalid request stays
    // registered until the end.
    if (request.error == EErrorState::Ok)
        newConnection.End();
    // A request that couldn't be decoded has no hit, so it uses up no fault from the script.
    const CFault fault = request.hit ? faults.Next(request.hit->hit).value_or(CFault()) : CFault();
    if (fault.fault != EFault::None)
        Log::Info("Simulated error in the response to " + EnumName(request.hit->hit) + ": " + EnumName(fault.fault));
    Server::OnDelivery onDelivery;
    Server::Response response = Respond(request, fault, onDelivery, stream.Number());
    // Sleeps in short steps, so that a closed stream ends the delay early.
    if (fault.fault == EFault::delay) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(fault.value);
        while (stream.IsOpen() && std::chrono::steady_clock::now() < end)
            std::this_thread::sleep_for(std::chrono::milliseconds(20));
    }
    try {
        Send(stream, *response, fault);
    } catch (const CPacketTooLong&) {
        // The refusal is short enough to take the place of a response that didn't fit. The
        // account's changes remain stored.
        Send(stream, *Server::Refuse(EErrorState::TooLongData), fault);
    }
    // The game confirms a response with one byte, after it has processed it.
    const CWaitingConnections::CWaiting waiting(onDelivery ? unconfirmedBattles : unconfirmed, stream);
    uint8_t confirmation = 0;
    // Only a started battle depends on the confirmation, so other responses wait for just a
    // second.
    const float wait = onDelivery ? timeoutTime : 1;
    const bool isConfirmed =
        fault.fault != EFault::close && Read(stream, {&confirmation, 1}, wait).TransferedDataCount == 1;
    // Called exactly once, also when the wait timed out or the connection was closed, so that the
    // battle is settled either way.
    if (onDelivery)
        onDelivery(isConfirmed);
}

SHitWrapper CServerPeer::Receive(TcpStream& stream) {
    CBufferManager::CUser user(bufferManager);
    try {
        CInPacket packet(bufferManager);
        if (ReadClientInput(stream, packet) != EErrorState::Ok)
            return {};
        return inDataPreparer.DecodeIncomingHit(packet, buildSettings->DoCrypt, buildSettings->DebugMode);
    } catch (const CPacketTooLong&) {
        // There is no hit here, so callers must check the error before using it.
        return {EErrorState::TooLongData, nullptr};
    }
}

Server::Response CServerPeer::Respond(const SHitWrapper& request, const CFault& fault, Server::OnDelivery& onDelivery,
                                      int64_t connection) const {
    if (request.error != EErrorState::Ok)
        return Server::Refuse(request.error);
    Server::Response response = Server::Refuse();
    // Decides whether a simulated error happens before or after the request takes effect: if
    // handled, the account changes although the game gets an error or a ban instead of the
    // response.
    if (fault.handled)
        response = dispatcher(*request.hit, &onDelivery, connection);
    if (fault.fault == EFault::error)
        return Server::Refuse(static_cast<EErrorState>(fault.value));
    if (fault.fault == EFault::ban) {
        auto ban = std::make_unique<CBanResponse>();
        // 0 means a permanent ban; any other value becomes the expiration time of a ban without
        // that type.
        ban->type = fault.value == 0 ? EBanType::Permanent : EBanType::None;
        ban->expirationTime = fault.value;
        return ban;
    }
    return response;
}

void CServerPeer::Send(TcpStream& stream, const CHitResponseBase& response, const CFault& fault) {
    CBufferManager::CUser user(bufferManager);
    COutPacket packet(bufferManager);
    outDataPreparer.PrepareOutgoingData(response, packet, buildSettings->DoCrypt, buildSettings->DebugMode);
    if (fault.fault == EFault::None)
        Write(stream, packet);
    else
        SendDamaged(stream, packet, fault);
}

// --- Simulated errors ------------------------------------------------------------------------------------------------

namespace {
constexpr size_t head = CPacketBase::HEADER_SIZE;
constexpr size_t packed = 4, type = 5; // offsets in the header

Bytes PayloadOf(const Bytes& frame) { return {frame.begin() + head, frame.end()}; }

// Leaves the length in the header as it was; Damage writes it last.
void SetPayload(Bytes& frame, const Bytes& payload, bool isPacked) {
    frame.resize(head);
    frame.insert(frame.end(), payload.begin(), payload.end());
    frame[packed] = isPacked;
}

// A gzip header may contain a file name, which readers skip: use it as padding.
void Pad(Bytes& frame, size_t size) {
    constexpr uint8_t hasName = 8;
    constexpr size_t flags = 3, beforeName = 10;
    Bytes payload = PayloadOf(frame);
    if (!frame[packed])
        payload = Cipher::Gzip(payload);
    // If header and payload take 300 bytes and 1000 are wanted, the name gets 699 letters and a
    // final zero. A frame that is already long enough isn't padded.
    if (head + payload.size() < size) {
        Bytes name(size - head - payload.size(), 'x');
        name.back() = 0;
        payload[flags] |= hasName;
        // The name belongs right after the ten fixed bytes of the gzip header, before the
        // compressed data.
        payload.insert(payload.begin() + beforeName, name.begin(), name.end());
    }
    SetPayload(frame, payload, true);
}

void Damage(Bytes& frame, const CFault& fault) {
    Bytes payload = PayloadOf(frame);
    if (fault.fault == EFault::text) {
        if (frame[packed])
            payload = Cipher::Gunzip(payload, CIncomingDataPreparer::LONGEST_RESPONSE).value_or(Bytes());
        payload.insert(payload.begin() + 1, '!');
        // Sent uncompressed, so the game fails at the text and not at unpacking.
        SetPayload(frame, payload, false);
    } else if (fault.fault == EFault::gzip) {
        if (!frame[packed])
            payload = Cipher::Gzip(payload);
        // Half of the data, such as 150 of 301 bytes, still begins with a valid gzip header but
        // ends too early.
        payload.resize(payload.size() / 2);
        SetPayload(frame, payload, true);
    } else if (fault.fault == EFault::size) {
        Pad(frame, static_cast<size_t>(std::max<int64_t>(fault.value, 0)));
    } else if (fault.fault == EFault::type) {
        frame[type] = static_cast<uint8_t>(fault.value);
    }
    // Written after all other changes, because they may alter the frame's size. Every fault except
    // a wrong length thus gets a header that matches the frame.
    const bool hasWrongLength = fault.fault == EFault::length;
    COutPacket::WriteLenght(frame, static_cast<int>(hasWrongLength ? fault.value : static_cast<int64_t>(frame.size())));
}
} // namespace

void CServerPeer::SendDamaged(TcpStream& stream, const COutPacket& packet, const CFault& fault) const {
    Bytes frame;
    for (int i = 0; static_cast<int>(frame.size()) < packet.DataToWriteLenght; i++) {
        auto block = packet.Block(i);
        // The last block may be only partly used: 2500 bytes in blocks of 1024 are copied as 1024,
        // 1024 and 452.
        size_t count = std::min(block.size(), static_cast<size_t>(packet.DataToWriteLenght) - frame.size());
        frame.insert(frame.end(), block.begin(), block.begin() + static_cast<std::ptrdiff_t>(count));
    }
    Damage(frame, fault);
    // Cut after the length was written, so the header still announces the whole frame. Of 500
    // bytes with the value 100, the game receives 100 and waits for the rest; 0 or less sends
    // nothing.
    if (fault.fault == EFault::close)
        frame.resize(std::min(frame.size(), static_cast<size_t>(std::max<int64_t>(fault.value, 0))));
    Write(stream, std::span<const uint8_t>(frame), timeoutTime);
}
