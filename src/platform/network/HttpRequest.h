#pragma once
#include "platform/core/Enum.h"
#include <memory>
#include <string>

ENUM(HttpResult, int32_t, Ok, NetworkError, StatusError)

// A running request to a web server. It is aborted when the last reference to it is gone.
class HttpRequest {
public:
    ~HttpRequest();
    bool IsDone() const;
    float Progress() const; // 0..1
    void Abort();           // the result is then NetworkError

    // Valid when it is done
    HttpResult Result() const;
    const std::string& Text() const; // may contain binary data
    const std::string& ErrorText() const;

    struct Transfer;
    explicit HttpRequest(std::shared_ptr<Transfer> transfer);

private:
    std::shared_ptr<Transfer> transfer;
};
