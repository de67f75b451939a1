#pragma once
#include "net/wire/CBuildSettings.h"
#include "net/wire/CIncomingDataPreparer.h"
#include "net/wire/COutgoingDataPreparer.h"
#include "platform/network/TcpStream.h"

// One end of the link between game and server: reads and writes whole frames, and knows what went wrong. An exchange
// holds a CBufferManager::CUser of `bufferManager` while it has packets. Its calls wait, so they belong on a thread.
class CPeerBase {
public:
    struct SDataTransferResult {
        EErrorState ErrorState = EErrorState::Ok;
        int TransferedDataCount = 0;
    };

    // `timeoutTime` in seconds, for every single read and write.
    CPeerBase(std::shared_ptr<CBuildSettings> buildSettings, int maxConnections, float timeoutTime,
              std::shared_ptr<const ICrypt> crypt, CIncomingDataPreparer::ETakes takes);

    EErrorState Write(TcpStream& stream, const COutPacket& output) const;
    EErrorState ReadClientInput(TcpStream& stream, CInPacket& inPacket) const; // raises CTooLongFrame

    static EErrorState Write(TcpStream& stream, std::span<const uint8_t> bytes, float timeout);
    // At least one byte. None when this end closes the stream meanwhile, or when the game has closed; a server that has
    // closed counts as silent.
    SDataTransferResult Read(TcpStream& stream, std::span<uint8_t> into, float timeout) const;
    static EErrorState GetErrorFromException(const NetError& fault);
    static bool IsDisableLogErrorCode(int errorCode);

    CBufferManager bufferManager;
    const CIncomingDataPreparer inDataPreparer;
    const COutgoingDataPreparer outDataPreparer;
    const std::shared_ptr<CBuildSettings> buildSettings;
    const int maxConnections; // exchanges at once
    const float timeoutTime;
};
