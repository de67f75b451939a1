#pragma once
#include <memory>

class CRunOnMainThread;

// Starts the SDK of a social network, which counts the app's launches.
class CSocialNetwork {
public:
    void Init(CRunOnMainThread& runOnMainThread); // can be repeated after a failure
    static bool IsValidDevice();

    bool IsInitialized() const { return isInitialized; }
    bool InitializationFailed() const { return initializationFailed; }
    bool IsProcessingInitialization() const { return isProcessingInitialization; }

private:
    void OnStarted();

    bool isInitialized = false;
    bool initializationFailed = false;
    bool isProcessingInitialization = false;
    std::shared_ptr<char> life = std::make_shared<char>(); // expires with this object, for callbacks that arrive later
};
