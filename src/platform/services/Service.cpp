#include "platform/services/Service.h"
#include "platform/core/Threads.h"
#include "platform/scene/Frame.h"
#include <vector>

namespace {
std::mutex mutex;
std::vector<void (*)()> toForget;

void ForgetAll() {
    Threads::WaitUntilIdle(); // worker threads may still use a service
    std::vector<void (*)()> now;
    {
        std::lock_guard lock(mutex);
        now.swap(toForget);
    }
    for (auto forget : now)
        forget();
}
const bool isServiceRegistered [[maybe_unused]] = (Frame::AddReset(&ForgetAll), true);
} // namespace

void Services::ForgetLater(void (*forget)()) {
    std::lock_guard lock(mutex);
    toForget.push_back(forget);
}

void ExternalService::Later(std::function<void()> call) const { Threads::RunInNextFrame(WhileAlive(std::move(call))); }
