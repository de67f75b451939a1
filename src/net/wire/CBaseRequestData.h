#pragma once
#include <optional>
#include <string>

// Data that every request carries. Set at start-up; the token changes with each session. Thread-safe.
class CBaseRequestData {
public:
    static std::string Version();
    static bool IsAndroid();
    static std::optional<std::string> Token(); // empty before sign-in
    static void SetVersion(std::string version);
    static void SetIsAndroid(bool isAndroid);
    static void SetToken(std::optional<std::string> token);
};
