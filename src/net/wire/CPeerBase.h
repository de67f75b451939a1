#pragma once
#include "net/wire/CBuildSettings.h"
#include "net/wire/CIncomingDataPreparer.h"
#include "net/wire/COutgoingDataPreparer.h"
#include "platform/network/TcpStream.h"

// One side of the connection between game and server: sends and receives whole packets and translates errors. Its
// functions block, so call them on a worker thread. Hold a CBufferManager::CUser of `bufferManager` while using
// packets.
class CPeerBase {
public:
    struct SDataTransferResult {
        EErrorState ErrorState = EErrorState::Ok;
        int TransferedDataCount = 0;
    };

    // `timeoutTime`: seconds for each read and write.
    CPeerBase(std::shared_ptr<CBuildSettings> buildSettings, int maxConnections, float timeoutTime,
              std::shared_ptr<const ICrypt> crypt, CIncomingDataPreparer::ETakes takes);

    EErrorState Write(TcpStream& stream, const COutPacket& output) const;
    EErrorState ReadClientInput(TcpStream& stream, CInPacket& inPacket) const; // throws CPacketTooLong

    static EErrorState Write(TcpStream& stream, std::span<const uint8_t> bytes, float timeout);
    // Reads at least one byte. Returns none if this side closes the stream meanwhile, or if the game has closed it. If
    // the server has closed it, waits until the timeout.
    SDataTransferResult Read(TcpStream& stream, std::span<uint8_t> into, float timeout) const;
    static EErrorState GetErrorFromException(const NetError& error);
    static bool IsDisableLogErrorCode(int errorCode);

    CBufferManager bufferManager;
    const CIncomingDataPreparer inDataPreparer;
    const COutgoingDataPreparer outDataPreparer;
    const std::shared_ptr<CBuildSettings> buildSettings;
    const int maxConnections; // simultaneous exchanges
    const float timeoutTime;
};
