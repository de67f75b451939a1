#pragma once
#include "platform/services/Service.h"
#include <functional>

class SocialNetwork : public ExternalService {
public:
    static std::unique_ptr<SocialNetwork> MakeLocal();

    virtual void Start(std::function<void()> done) = 0; // on any thread; IsStarted() tells how it went
    virtual bool IsStarted() const = 0;
    virtual void ActivateApp() = 0;
};
