/*
 * Checks how CSocialNetwork starts the platform's SocialNetwork, which is replaced here by one
 * that answers when the test wants. The answer may come on another thread, but takes effect in a
 * later step through the CRunOnMainThread queue.
 */
#include "platform/services/SocialNetwork.h"
#include "platform/device/Device.h"
#include "services/CRunOnMainThread.h"
#include "services/CSocialNetwork.h"
#include "tests/TestWorld.h"
#include <thread>

namespace {
class SlowNetwork final : public SocialNetwork {
public:
    // Keeps the callback for the test. It has no argument, so success is read from IsStarted.
    void Start(std::function<void()> done) override {
        starts++;
        answer = std::move(done);
    }
    bool IsStarted() const override { return isStarted; }
    void ActivateApp() override { activations++; }

    std::function<void()> answer;
    bool isStarted = false;
    int starts = 0, activations = 0;
};
} // namespace

TEST(SocialNetwork, StartsOnceOnSupportedPhones) {
    TestWorld world;
    auto own = std::make_unique<SlowNetwork>();
    SlowNetwork& outside = *own;
    Replace<SocialNetwork>(std::move(own));
    auto& queue = world.Spawn<CRunOnMainThread>();
    auto network = std::make_unique<CSocialNetwork>();

    Device::Profile().apiLevel = 23;
    network->Init(queue);
    EXPECT_TRUE(network->InitializationFailed());
    Device::Profile().apiLevel = 24;
    network->Init(queue);
    network->Init(queue);
    EXPECT_EQ(outside.starts, 1);

    world.Expect("The social network could not be started");
    // After join the answer has surely been given, so only the queue can still hold it back.
    std::thread(outside.answer).join();
    EXPECT_TRUE(network->IsProcessingInitialization()) << "the result is handled on the main thread";
    world.Step();
    EXPECT_FALSE(network->IsInitialized() || network->IsProcessingInitialization());

    // A failed start may be repeated.
    network->Init(queue);
    outside.isStarted = true;
    outside.answer();
    world.Step();
    EXPECT_TRUE(network->IsInitialized());
    EXPECT_EQ(outside.activations, 1);

    // This temporary object dies at the end of the statement, before the answer comes.
    CSocialNetwork().Init(queue);
    outside.answer();
    world.Step(); // the object that waited for it is destroyed
    EXPECT_EQ(outside.activations, 1);
}
