/*
 * Starts the network's SDK, one attempt at a time, and moves its answer to the main thread, where
 * OnStarted() settles the three flags.
 */
#include "services/CSocialNetwork.h"
#include "platform/core/Log.h"
#include "platform/device/Device.h"
#include "platform/services/SocialNetwork.h"
#include "services/CRunOnMainThread.h"
#include "services/TryCallService.h"

bool CSocialNetwork::IsValidDevice() { return Device::ApiLevel() > 23; }

void CSocialNetwork::Init(CRunOnMainThread& runOnMainThread) {
    if (isInitialized || isProcessingInitialization)
        return;
    if (!IsValidDevice()) {
        initializationFailed = true;
        return;
    }
    // Holds a weak pointer, tested before this object is touched, because the answer may come
    // after its destruction.
    const auto answer = [this, alive = std::weak_ptr(life), queue = runOnMainThread.Actions()] {
        queue->AddAction([this, alive] {
            if (!alive.expired())
                OnStarted();
        });
    };
    isProcessingInitialization = true;
    // OnStarted() runs later, from the queue, so this assignment can't overwrite its result.
    isProcessingInitialization = TryCallService<SocialNetwork>([&](SocialNetwork& network) { network.Start(answer); });
    initializationFailed = !isProcessingInitialization;
}

void CSocialNetwork::OnStarted() {
    isProcessingInitialization = false;
    isInitialized = Service<SocialNetwork>().IsStarted();
    if (isInitialized)
        return Service<SocialNetwork>().ActivateApp();
    initializationFailed = true;
    Log::Error("The social network could not be started");
}
