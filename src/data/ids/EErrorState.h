#pragma once
#include "platform/core/Enum.h"

// The result of a message to the game server.
ENUM(EErrorState, uint8_t, None = 0, Ok = 1, InvalidCommunicationToken = 2, ConnectionTimeout = 3, BadGameVersion = 4,
     InternalHitError = 5, InternalServerError = 6, PlannedShutdown = 7, ConnectionRejected = 8,
     InvalidServiceValidation = 10, DataTransferError = 11, TooLongData = 12, InvalidCrypting = 13,
     ParseUnkownHitName = 14, InvalidPurchaseValidation = 15, ServerOffline = 16, UnexpectedEndOfReadStream = 17,
     WriteMessageFailed = 18, InvalidPrefix = 19, CantParseIp = 20, IpRequestFailed = 21, CantResolveHost = 22,
     PlayerLocked = 23, InvalidIpAdress = 24, BattleNotFound = 25, UnableToReadDatFromTransportConnection = 26,
     ConnectionResetByPeer = 27)
