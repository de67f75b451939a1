#pragma once
#include "platform/services/Service.h"
#include <string_view>

// Collects errors. Callable from any thread.
class CrashReports : public ExternalService {
public:
    static std::unique_ptr<CrashReports> MakeLocal();
    static std::string LocalFile();

    virtual void Exception(std::string_view text) = 0;
    virtual void Line(std::string_view text) = 0; // context that is sent along with an exception
};
