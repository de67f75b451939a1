/*
 * Moves whole packets through a TcpStream and turns its errors into EErrorState. Sending walks the
 * packet's blocks until its length is used up. Receiving collects the four length bytes, then the
 * rest of the packet, taking blocks as they fill, and validates the result at the end. Whether
 * this side takes requests or responses decides the size limit and what an empty read means.
 */
#include "net/wire/CPeerBase.h"
#include "data/CDebug.h"
#include "platform/text/Format.h"
#include <algorithm>
#include <chrono>
#include <thread>

CPeerBase::CPeerBase(std::shared_ptr<CBuildSettings> buildSettings, int maxConnections, float timeoutTime,
                     std::shared_ptr<const ICrypt> crypt, CIncomingDataPreparer::ETakes takes)
    : bufferManager(2 * maxConnections + 20), inDataPreparer(crypt, takes), outDataPreparer(crypt),
      buildSettings(std::move(buildSettings)), maxConnections(maxConnections), timeoutTime(timeoutTime) {}

EErrorState CPeerBase::Write(TcpStream& stream, const COutPacket& output) const {
    int left = output.DataToWriteLenght;
    for (int i = 0; left > 0; i++) {
        // A packet of 150,000 bytes goes out as 102,400 from block 0 and 47,600 from block 1, each
        // with its own timeout.
        int count = std::min(left, CBufferManager::BLOCK_SIZE);
        EErrorState state = Write(stream, output.Block(i).first(count), timeoutTime);
        if (state != EErrorState::Ok)
            return state;
        left -= count;
    }
    return EErrorState::Ok;
}

EErrorState CPeerBase::ReadClientInput(TcpStream& stream, CInPacket& inPacket) const {
    // A reference, so that the packet's own count grows and its methods used below see the
    // progress.
    int& readed = inPacket.ReadedBytes;
    while (!inPacket.LenghtReaded()) {
        // The length may arrive in pieces: after 3 bytes, the next read asks for 1. The payload
        // must not be touched before its length is known.
        auto result = Read(stream, inPacket.Block(0).subspan(readed, 4 - readed), timeoutTime);
        if (result.ErrorState != EErrorState::Ok)
            return result.ErrorState;
        if (result.TransferedDataCount == 0)
            return EErrorState::InvalidPrefix;
        readed += result.TransferedDataCount;
    }

    const int dataLenght = inPacket.GetDataLenght();
    // Requests are short. A client that sent a long one slowly would keep blocks from all others.
    if (inDataPreparer.takes == CIncomingDataPreparer::ETakes::Requests && dataLenght > CBufferManager::BLOCK_SIZE)
        throw CPacketTooLong();
    while (readed < dataLenght) {
        // A block is taken only when a byte for it is due. At 102,400 bytes read, the quotient 1
        // exceeds index 0; a packet that ends exactly there leaves the loop first.
        if (readed / CBufferManager::BLOCK_SIZE > inPacket.CurrentBufferIndex())
            inPacket.GetNewBuffer();
        auto rest = inPacket.Block(inPacket.CurrentBufferIndex()).subspan(inPacket.ReadedBytesInBufferBlock());
        // Limited by the packet's end as well as the block's, so that bytes behind the packet stay
        // in the stream.
        auto result = Read(stream, rest.first(std::min<size_t>(rest.size(), dataLenght - readed)), timeoutTime);
        if (result.ErrorState != EErrorState::Ok)
            return result.ErrorState;
        if (result.TransferedDataCount == 0) {
            CDebug::LogInfo(Format("Readed {0}/{1}", readed, dataLenght));
            return EErrorState::UnexpectedEndOfReadStream;
        }
        readed += result.TransferedDataCount;
    }
    // A length of 4 or less skips the loop above and is left to this check.
    if (inPacket.IsInputValid())
        return EErrorState::Ok;

    std::string bytes;
    for (uint8_t byte : inPacket.GetMergedData(readed))
        bytes += ToText(byte);
    CDebug::LogError(Format("Invalid input - prefix lenght:{0}, readed:{1}, total data lenght {2}, data: {3}",
                            static_cast<int>(CPacketBase::HEADER_SIZE), readed, dataLenght, bytes));
    return EErrorState::DataTransferError;
}

EErrorState CPeerBase::Write(TcpStream& stream, std::span<const uint8_t> bytes, float timeout) {
    NetError error;
    if (stream.Write(bytes, timeout, error))
        return EErrorState::Ok;
    // Asked before the error is translated, so a failure on a closed stream is not logged here.
    if (!stream.IsOpen())
        return EErrorState::WriteMessageFailed;
    return GetErrorFromException(error);
}

CPeerBase::SDataTransferResult CPeerBase::Read(TcpStream& stream, std::span<uint8_t> into, float timeout) const {
    using Clock = std::chrono::steady_clock;
    constexpr auto pause = std::chrono::milliseconds(100);
    // One deadline covers all attempts of this call; each gets only the time that is left.
    const auto end = Clock::now() + std::chrono::duration<float>(timeout);
    const bool isServer = inDataPreparer.takes == CIncomingDataPreparer::ETakes::Requests;
    while (true) {
        NetError error;
        float left = std::chrono::duration<float>(end - Clock::now()).count();
        size_t count = stream.Read(into, std::max(left, 0.0f), error);
        // A count of 0 with Ok means that the stream has ended; ReadClientInput turns it into an
        // error of its own.
        if (count > 0 || !stream.IsOpen())
            return {EErrorState::Ok, static_cast<int>(count)};
        if (error.kind == NetErrorKind::TimedOut)
            return {EErrorState::ConnectionTimeout, 0};
        if (error)
            return {GetErrorFromException(error), 0};
        // The read brought neither bytes nor an error, and this side is still open. A server
        // reports the end at once, while the game tries again until the deadline.
        if (isServer)
            return {EErrorState::Ok, 0};
        // Gives up if the pause would reach the deadline: with 0.05 s left, it doesn't sleep for
        // 0.1 s.
        if (Clock::now() + pause >= end)
            return {EErrorState::ConnectionTimeout, 0};
        std::this_thread::sleep_for(pause);
    }
}

// Error codes of Linux, and of Windows sockets (from 10000).
EErrorState CPeerBase::GetErrorFromException(const NetError& error) {
    static constexpr std::pair<int, EErrorState> known[] = {
        {110, EErrorState::ConnectionTimeout},
        {10060, EErrorState::ConnectionTimeout},
        {10035, EErrorState::UnableToReadDatFromTransportConnection},
        {10054, EErrorState::ConnectionResetByPeer},
    };
    for (auto [code, state] : known) {
        if (error.code == code) {
            CDebug::LogWarning(error.text);
            return state;
        }
    }
    // Only codes outside the table get here. The choice affects just the log, since both branches
    // return the same state.
    if (IsDisableLogErrorCode(error.code))
        CDebug::LogWarning(Format("{0} | {1}", error.text, error.code));
    else
        CDebug::LogError(error.text);
    return EErrorState::DataTransferError;
}

bool CPeerBase::IsDisableLogErrorCode(int errorCode) {
    static constexpr int noLogsCodes[] = {104, 10035, 10050, 10057, 10058};
    return Contains(noLogsCodes, errorCode);
}
