#pragma once
#include <memory>

class CRunOnMainThread;

// Starts the social network, which learns from it that the game was opened.
class CSocialNetwork {
public:
    void Init(CRunOnMainThread& runOnMainThread); // again after a failure: tries once more
    static bool IsValidDevice();

    bool IsInitialized() const { return isInitialized; }
    bool InitializationFailed() const { return initializationFailed; }
    bool IsProcessingInitialization() const { return isProcessingInitialization; }

private:
    void OnStarted();

    bool isInitialized = false;
    bool initializationFailed = false;
    bool isProcessingInitialization = false;
    std::shared_ptr<char> life = std::make_shared<char>(); // an answer may come after the game has gone
};
