/*
 * Defines the message pair that fetches the lucky wheel's state. The response uses the same record
 * as CLuckyWheelSpinResponse, so one handler can apply both.
 */
#pragma once
#include "net/records/CTransportLuckyWheelData.h"
#include "net/wire/CHitBase.h"

// Requests the state of the lucky wheel.
class CGetLuckywheelDataRequest final : public CHitRequestTokenBased {
    DESCRIBED(CGetLuckywheelDataRequest)

public:
    CGetLuckywheelDataRequest() : CHitRequestTokenBased(EHit::GetLuckyWheelDataRequest) {}
};

class CGetLuckywheelDataResponse final : public CHitResponseBase {
    DESCRIBED(CGetLuckywheelDataResponse)

public:
    CGetLuckywheelDataResponse() : CHitResponseBase(EHit::GetLuckyWheelDataResponse) {}

    CTransportLuckyWheelData data;
};
