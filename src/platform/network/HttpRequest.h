#pragma once
#include "platform/core/Enum.h"
#include <memory>
#include <string>

ENUM(HttpResult, int32_t, Ok, NetworkError, StatusError)

// A question to a web server. It is asked as long as somebody holds it.
class HttpRequest {
public:
    ~HttpRequest();
    bool IsDone() const;
    float Progress() const; // 0..1
    void Abort();           // ends as a NetworkError

    // When it is done
    HttpResult Result() const;
    int Status() const;              // 0 without an answer
    const std::string& Text() const; // or bytes
    const std::string& ErrorText() const;

    struct Transfer;
    explicit HttpRequest(std::shared_ptr<Transfer> transfer);

private:
    std::shared_ptr<Transfer> transfer;
};
