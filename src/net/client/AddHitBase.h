/*
 * Wraps typed callbacks into the untyped one that Send takes. The wrapper casts the response back
 * to the expected type, and a response of another type is logged and reported as an internal
 * server error.
 */
#pragma once
#include "net/client/CServerHits.h"
#include "net/wire/CHitBase.h"
#include "platform/core/Log.h"

template <class Response, class Request>
void CServerHits::AddHitBase(Request data, On<Response> answered, OnError failed, bool lockScreen) {
    /* Here failed is copied, not moved, because Send below needs it too. */
    OnResponse typed = [answered = std::move(answered), failed](CHitResponseBase& response) {
        if (auto* expected = dynamic_cast<Response*>(&response)) {
            if (answered)
                answered(*expected);
            return;
        }
        Log::Error("The game server answered with " + EnumName(response.hit) + ", which was not requested");
        if (failed)
            failed(EErrorState::InternalServerError);
    };
    Send(std::make_unique<Request>(std::move(data)), std::move(typed), std::move(failed), lockScreen);
}
