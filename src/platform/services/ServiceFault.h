#pragma once
#include <string>

// Why a service could not answer; code 0: it could.
struct ServiceFault {
    int code = 0;
    std::string text = {};

    explicit operator bool() const { return code != 0; }
};
