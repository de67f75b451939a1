#pragma once
#include "platform/services/Service.h"
#include <functional>

class SocialNetwork : public ExternalService {
public:
    static std::unique_ptr<SocialNetwork> MakeLocal();

    // `done` may be called on any thread; IsStarted() has the result
    virtual void Start(std::function<void()> done) = 0;
    virtual bool IsStarted() const = 0;
    virtual void ActivateApp() = 0;
};
