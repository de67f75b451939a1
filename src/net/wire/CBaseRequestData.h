#pragma once
#include <optional>
#include <string>

// What every request carries: set at start-up, the token whenever the account gets a new one. Any thread.
class CBaseRequestData {
public:
    static std::string Version();
    static bool IsAndroid();
    static std::optional<std::string> Token(); // none before sign-in
    static void SetVersion(std::string version);
    static void SetIsAndroid(bool isAndroid);
    static void SetToken(std::optional<std::string> token);
};
