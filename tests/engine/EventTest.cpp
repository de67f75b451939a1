/*
 * Checks the order, lifetime and threading of event listeners, and how a subject refreshes its
 * observers. Listeners append to one shared string, so a single comparison shows who was called,
 * in which order and with what. Events with and without arguments follow different rules for order
 * and duplicates, so they are tested apart. Subjects and events share one rule: what is attached
 * during a round is called only from the next round on.
 */
#include "engine/CEvent.h"
#include "engine/CObserver.h"
#include "engine/CSubject.h"
#include "platform/text/Text.h"
#include "tests/TestWorld.h"
#include <thread>

namespace {
struct Ear {
    std::string& heard;
    std::string name;
    void OnPlain() { heard += name; }
    void OnOne(int value) { heard += name + ToText(value); }
    void OnTwo(int a, int b) { heard += name + ToText(a + b); }
};
} // namespace

TEST(Event, WithoutArgumentsCallsListenersInOrderAndAsOftenAsAdded) {
    std::string heard;
    Ear a{heard, "a"}, b{heard, "b"}, c{heard, "c"};
    CEvent<> event;
    // Invoking without listeners is allowed and does nothing.
    event.Invoke();
    event.AddListener(Bind<&Ear::OnPlain>(&a));
    event += Bind<&Ear::OnPlain>(&b);
    event += Bind<&Ear::OnPlain>(&a);
    event += Bind<&Ear::OnPlain>(&c);
    event.Invoke();
    event -= Bind<&Ear::OnPlain>(&a); // removes the latest one
    event.Invoke();
    event.RemoveAllListeners();
    event.Invoke();
    EXPECT_EQ(heard, "abac"
                     "abc");
}

TEST(Event, WithOneArgumentKeepsEachListenerOnceAndCallsTheLatestFirst) {
    std::string heard;
    Ear a{heard, "a"}, b{heard, "b"}, c{heard, "c"};
    CEvent<int> event;
    // The second a is ignored and doesn't move the first one. The order is therefore c, b, a, and
    // b, a once c is removed.
    for (Ear* ear : {&a, &b, &a, &c})
        event += Bind<&Ear::OnOne>(ear);
    event.Invoke(1);
    event -= Bind<&Ear::OnOne>(&c);
    event.Invoke(2);
    EXPECT_EQ(heard, "c1b1a1"
                     "b2a2");
}

TEST(Event, ChangesDuringACallTakeEffectInTheNextOne) {
    std::string heard;
    Ear early{heard, "early "}, late{heard, "late "};
    CEvent<int> one;
    CEvent<int, int> two;
    one += Bind<&Ear::OnOne>(&early);
    // Runs before early, being the latest, and removes it, yet early still hears this call. It
    // adds late again in the second call, which has no effect as late is kept once.
    one += Bind(nullptr, [&](int) {
        one -= Bind<&Ear::OnOne>(&early);
        one += Bind<&Ear::OnOne>(&late);
    });
    two += Bind(nullptr, [&](int, int) {
        two -= Bind<&Ear::OnTwo>(&early);
        two += Bind<&Ear::OnTwo>(&late);
    });
    // Added after the lambda here, unlike above. The numbers heard are sums: 1 + 2 = 3 and 2 + 2 =
    // 4.
    two += Bind<&Ear::OnTwo>(&early);
    one.Invoke(1);
    one.Invoke(2);
    two.Invoke(1, 2);
    two.Invoke(2, 2);
    EXPECT_EQ(heard, "early 1late 2early 3late 4");
}

TEST(Event, AnExceptionReachesTheCallerOfInvoke) {
    std::string heard;
    Ear a{heard, "a"};
    CEvent<int> event;
    event += Bind<&Ear::OnOne>(&a);
    // Kept in a variable because the same listener is needed again to remove it.
    auto fault = Bind(nullptr, [](int) { throw std::runtime_error("no"); });
    event += fault;
    // The throwing listener is the latest and runs first, so a isn't reached and hears nothing of
    // this call.
    EXPECT_THROW(event.Invoke(1), std::runtime_error);
    event -= fault;
    // The event must be usable again after the exception left Invoke.
    event.Invoke(2);
    EXPECT_EQ(heard, "a2");
    // An event may not be invoked from one of its own listeners; this asserts instead of
    // recursing.
    event += Bind(nullptr, [&](int) { event.Invoke(3); });
    EXPECT_THROW(event.Invoke(1), AssertionError);
}

TEST(Event, ReleasesListenersOfDestroyedOwners) {
    TestWorld world;
    CEvent<int> one;
    CEvent<int, int> two;
    // Each listener holds a copy, so the count returns to 1 only when both events have let go of
    // theirs.
    const auto held = std::make_shared<int>();
    auto& owner = world.Spawn<CSubject>();
    one += Bind(&owner, [held](int) {});
    two += Bind(&owner, [held](int, int) {});
    Destroy(&owner);
    // Listeners are added after the owner is gone, and by then the old ones must have been
    // released.
    one += Bind(nullptr, [](int) {});
    two += Bind(nullptr, [](int, int) {});
    EXPECT_EQ(held.use_count(), 1);
}

TEST(Event, ListenersComeAndGoOnAnyThread) {
    CEvent<> event;
    std::atomic<int> calls = 0;
    std::vector<std::thread> threads;
    for (int i = 0; i < 4; i++)
        threads.emplace_back([&] {
            for (int round = 0; round < 200; round++) {
                auto passing = Bind(nullptr, [] {});
                event += passing;
                event += Bind(nullptr, [&] { calls++; });
                // Cancels the addition above, so each round leaves one listener behind: 4 threads
                // * 200 rounds = 800.
                event -= passing;
            }
        });
    for (int i = 0; i < 50; i++)
        event.Invoke();
    for (std::thread& thread : threads)
        thread.join();
    // How many calls happened while threads were still adding is a matter of timing, so counting
    // starts anew after the joins.
    calls = 0;
    event.Invoke();
    EXPECT_EQ(calls, 800);
}

// Attaches another observer during a refresh.
class CWatcher final : public CObserver {
    DESCRIBED(CWatcher)
public:
    int refreshes = 0;
    Ref<CWatcher> brings;
    void Refresh() override {
        refreshes++;
        if (brings)
            brings->AttachMe();
        // Cleared so that the other observer is attached only once.
        brings = {};
    }

protected:
    void InitSubject() override { LoadSubjectByTag<CSubject>("watched"); }
};

DESCRIBE(CWatcher, CObserver)
END

TEST(Subject, RefreshesNewObserversOnlyNextTime) {
    TestWorld world;
    auto& subject = world.Spawn<CSubject>();
    // The first watcher is spawned before the subject has its tag, so its search fails and logs
    // both messages.
    world.Expect("nenalezen");
    world.Expect("Subject neni definovany");
    world.Spawn<CWatcher>();
    subject.GetObject().SetTag("watched");
    auto &first = world.Spawn<CWatcher>(), &second = world.Spawn<CWatcher>(), &gone = world.Spawn<CWatcher>();
    // Spawning had attached it already; it has to be off the list so that first can bring it back
    // during a refresh.
    subject.Detach(&second);
    first.brings = &second;
    // An observer destroyed without detaching must not disturb the refresh.
    Destroy(&gone);
    world.Expect("attach/detach to subject during refresh");
    subject.RefreshAll();
    // Attached in the middle of the first round, second is left out of it and gets its only
    // refresh in the next one.
    EXPECT_EQ(second.refreshes, 0);
    subject.RefreshAll();
    EXPECT_EQ(first.refreshes, 2);
    EXPECT_EQ(second.refreshes, 1);
}
