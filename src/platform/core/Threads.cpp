/*
 * Runs work on a thread pool, one piece after the other in an ordered queue, or on the main
 * thread. The ordered queue borrows a pool thread: when it gets work while idle, it adds one job
 * to the pool, which empties it. Work for the main thread gathers in a list until
 * RunMainThreadWork takes it. Each mutex is released before work runs, so that work may add more.
 */
#include "platform/core/Threads.h"
#include "platform/core/Log.h"
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <vector>

namespace {
// An exception that left a pool thread would end the program.
void Guarded(const std::function<void()>& work) {
    try {
        work();
    } catch (...) {
        Log::Exception(std::current_exception());
    }
}

// Never destroyed, since static objects may still add work in their destructors.
class Pool {
public:
    Pool() {
        unsigned count = std::max(4u, std::thread::hardware_concurrency());
        for (unsigned i = 0; i < count; i++)
            workers.emplace_back([this] { Work(); });
    }
    // Finishes all waiting work. Work added later runs on the thread that adds it.
    void End() {
        {
            std::lock_guard lock(mutex);
            ending = true;
        }
        wake.notify_all();
        for (std::thread& worker : workers)
            worker.join();
    }
    void Add(std::function<void()> work) {
        std::unique_lock lock(mutex);
        if (ending) {
            lock.unlock();
            return Guarded(work);
        }
        waiting.push_back(std::move(work));
        lock.unlock();
        wake.notify_one();
    }
    void WaitUntilIdle() {
        std::unique_lock lock(mutex);
        waits++;
        // In lockstep, workers sleep although work is waiting; the raised `waits` now lets them
        // start.
        if (!waiting.empty())
            wake.notify_all();
        idle.wait(lock, [this] { return waiting.empty() && busy == 0; });
        waits--;
    }
    void SetLockstep(bool isOn) {
        std::lock_guard lock(mutex);
        isLockstep = isOn;
        wake.notify_all();
    }
    bool IsLockstep() {
        std::lock_guard lock(mutex);
        return isLockstep;
    }

private:
    bool MayStart() const { return !waiting.empty() && (!isLockstep || waits > 0); }
    void Work() {
        std::unique_lock lock(mutex);
        while (true) {
            wake.wait(lock, [this] { return ending || MayStart(); });
            // Without waiting work, only `ending` can have ended the wait. So workers leave after
            // the queue is empty, even in lockstep.
            if (waiting.empty())
                return;
            std::function<void()> work = std::move(waiting.front());
            waiting.pop_front();
            busy++;
            lock.unlock();
            Guarded(work);
            // Destroys what the work captured while the mutex is free, since a destructor may add
            // work, and before `busy` drops, so that WaitUntilIdle covers it too.
            work = nullptr;
            lock.lock();
            busy--;
            if (waiting.empty() && busy == 0)
                idle.notify_all();
        }
    }

    std::mutex mutex;
    std::condition_variable wake, idle;
    std::deque<std::function<void()>> waiting;
    std::vector<std::thread> workers;
    int busy = 0;
    int waits = 0; // running calls of WaitUntilIdle
    bool isLockstep = false;
    bool ending = false;
};

Pool& ThePool() {
    static Pool& pool = *new Pool;
    // Its destructor joins the workers at exit. The pool object stays, so a later Add can still
    // read `ending`.
    static const struct SEnd {
        ~SEnd() { pool.End(); }
    } end;
    return pool;
}

// A queue whose work runs in order, on one thread of the pool at a time. It outlives the pool.
class OrderedQueue {
public:
    void Add(std::function<void()> work) {
        bool wasBusy;
        {
            std::lock_guard lock(mutex);
            waiting.push_back(std::move(work));
            // If three calls come before the job ends, the first adds it to the pool and the
            // others only leave their work for it.
            wasBusy = std::exchange(isBusy, true);
        }
        if (!wasBusy)
            ThePool().Add([this] { Work(); });
    }
    void Wait() {
        std::unique_lock lock(mutex);
        idle.wait(lock, [this] { return !isBusy; });
    }

private:
    void Work() {
        std::unique_lock lock(mutex);
        while (!waiting.empty()) {
            std::function<void()> work = std::move(waiting.front());
            waiting.pop_front();
            lock.unlock();
            Guarded(work);
            work = nullptr;
            lock.lock();
        }
        // Under the same lock that saw the queue empty: an Add comes either before that check or
        // after this line, and then starts a new job.
        isBusy = false;
        idle.notify_all();
    }

    std::mutex mutex;
    std::condition_variable idle;
    std::deque<std::function<void()>> waiting;
    bool isBusy = false;
};

OrderedQueue& TheOrderedQueue() {
    static OrderedQueue& queue = *new OrderedQueue;
    return queue;
}

std::mutex deliveryMutex;
std::vector<std::function<void()>> deliveries;
} // namespace

namespace Threads {
void Run(std::function<void()> work) { ThePool().Add(std::move(work)); }
void RunInOrder(std::function<void()> work) { TheOrderedQueue().Add(std::move(work)); }
void WaitForOrderedWork() {
    if (ThePool().IsLockstep())
        ThePool().WaitUntilIdle(); // or the work wouldn't start
    TheOrderedQueue().Wait();
}
void RunOnMainThread(std::function<void()> work) {
    std::lock_guard lock(deliveryMutex);
    deliveries.push_back(std::move(work));
}
void RunInNextFrame(std::function<void()> work) {
    // The outer work runs in one RunMainThreadWork and puts the inner one into the list for the
    // next.
    RunOnMainThread([work = std::move(work)] { RunOnMainThread(work); });
}
void RunMainThreadWork() {
    std::vector<std::function<void()>> now;
    {
        std::lock_guard lock(deliveryMutex);
        if (deliveries.empty())
            return;
        // Work added from here on waits for the next call, so work that adds itself again can't
        // keep the loop below running.
        now.swap(deliveries);
    }
    for (auto& work : now)
        Guarded(work);
}
void WaitUntilIdle() { ThePool().WaitUntilIdle(); }
void SetLockstep(bool isOn) { ThePool().SetLockstep(isOn); }
} // namespace Threads
