#pragma once
#include "platform/services/AdListener.h"
#include "platform/services/Service.h"
#include <vector>

// Shows ads. While an ad is visible the app is paused, as on a phone.
class AdNetwork : public ExternalService {
public:
    static std::unique_ptr<AdNetwork> MakeLocal();

    virtual void SetOption(std::string_view name, std::string_view value) = 0;
    virtual void SetUser(std::string_view id) = 0;
    virtual void Start(std::vector<AdUnit> units, AdListener& listener) = 0;
    virtual void Load(std::string_view unit) = 0;
    virtual bool IsLoaded(std::string_view unit) const = 0;
    virtual void Show(std::string_view unit) = 0;
};
