#pragma once
#include "net/client/CServerHits.h"
#include "net/wire/CHitBase.h"
#include "platform/core/Log.h"

template <class Response, class Request>
void CServerHits::AddHitBase(Request data, On<Response> answered, OnError failed, bool lockScreen) {
    OnAnswer typed = [answered = std::move(answered), failed](CHitResponseBase& answer) {
        if (auto* expected = dynamic_cast<Response*>(&answer)) {
            if (answered)
                answered(*expected);
            return;
        }
        Log::Error("The game server answered with " + EnumName(answer.hit) + ", which nobody asked for");
        if (failed)
            failed(EErrorState::InternalServerError);
    };
    Send(std::make_unique<Request>(std::move(data)), std::move(typed), std::move(failed), lockScreen);
}
