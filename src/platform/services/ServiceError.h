#pragma once
#include <string>

// An error of a service; code 0 means success.
struct ServiceError {
    int code = 0;
    std::string text = {};

    explicit operator bool() const { return code != 0; }
};
