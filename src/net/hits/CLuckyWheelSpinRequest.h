/*
 * Defines the message pair for one spin of the lucky wheel. The request carries only the bet. The
 * outcome comes with the response, as the winning part's index, the new wheel state and the
 * player's balances.
 */
#pragma once
#include "data/CConfigStaticLuckyWheelBase.h"
#include "net/records/CTransportAnalyticsData.h"
#include "net/records/CTransportLuckyWheelData.h"
#include "net/wire/CHitBase.h"

class CLuckyWheelSpinRequest final : public CHitRequestTokenBased {
    DESCRIBED(CLuckyWheelSpinRequest)

public:
    CLuckyWheelSpinRequest() : CHitRequestTokenBased(EHit::LuckyWheelSpinRequest) {}
    explicit CLuckyWheelSpinRequest(int newBet) : CLuckyWheelSpinRequest() { bet = newBet; }

    int bet = 0;
};

class CLuckyWheelSpinResponse final : public CHitResponseBase {
    DESCRIBED(CLuckyWheelSpinResponse)

public:
    CLuckyWheelSpinResponse() : CHitResponseBase(EHit::LuckyWheelSpinResponse) {}

    CTransportLuckyWheelData data;
    std::optional<CTransportAnalyticsData> analyticsData;
    /* The enum is nested in the config class, so that class's header must be included; a forward
       declaration wouldn't do. */
    CConfigStaticLuckyWheelBase::ELuckyWheelPartIndex finalRewardIndex =
        CConfigStaticLuckyWheelBase::ELuckyWheelPartIndex::None;
    int nexSoftCurrency = 0;
    int nexHolyWater = 0;
    int nexLuckywheelStars = 0;
    int nexLuckyWheelSpins = 0;
};
