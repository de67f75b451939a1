#pragma once
#include <cstdint>
#include <string_view>

class CBundleManager;
enum class ELanguage : int32_t;

// What the bundle loaders need of the game.
class IBundleHost {
public:
    virtual ~IBundleHost() = default;
    virtual CBundleManager& GetBundleManager() = 0;
    virtual ELanguage GetLanguage() = 0; // as chosen in the settings; None: the phone's language
    // A dialog whose only button goes back to the connecting screen.
    virtual void ShowRestartDialog(std::string_view textKey, int argument, std::string_view buttonKey) = 0;
    virtual void ShowDialog(std::string_view textKey) = 0; // with a button to close it

    // The root of the game, while it exists.
    static IBundleHost& Current();
    static void Use(IBundleHost* host);
};
