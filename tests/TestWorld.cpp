/*
 * Gives each test a fresh global state and turns logged errors into test failures. The constructor
 * resets the app, singletons, storage, random values and clock before it starts listening to the
 * log; the destructor resets the app again and checks that the expected lines came. Log lines may
 * arrive on other threads, so a mutex guards the flag and the list that Judge, Listen and Expect
 * share. The clock moves in Step, which Run, WaitFor and Touch call for each frame.
 */
#include "tests/TestWorld.h"
#include "engine/CSingletonBase.h"
#include "platform/core/Log.h"
#include "platform/device/Device.h"
#include "platform/device/Screen.h"
#include "platform/device/SimulatedInput.h"
#include "platform/maths/Random.h"
#include "platform/scene/App.h"
#include "platform/scene/Time.h"
#include "platform/storage/Files.h"
#include "platform/ui/RectTransform.h"
#include <filesystem>
#include <mutex>
#include <thread>

namespace {
struct Expected {
    std::string part;
    bool hasCome = false;
};

std::mutex mutex; // other threads log, too
bool isListening = false;
std::vector<Expected> expected;

void Judge(const LogLine& line) {
    if (line.kind == LogKind::Info || line.kind == LogKind::Warning)
        return;
    std::lock_guard lock(mutex);
    if (!isListening)
        return;
    // The first matching entry takes the line, and it accepts further lines of the same kind.
    for (Expected& one : expected)
        if (line.text.find(one.part) != std::string::npos) {
            one.hasCome = true;
            return;
        }
    // Without GoogleTest's own functions, which called the test.
    const std::string stack = line.stack.substr(0, line.stack.find('\n', line.stack.rfind("(tests/")));
    ADD_FAILURE() << "Unexpected " << EnumName(line.kind) << ": " << line.text << "\n" << stack;
}

void Listen(bool on) {
    // The static registers Judge once per process; later worlds just switch the flag, or each
    // error would be judged several times.
    static const bool isKnown [[maybe_unused]] = (Log::Listen(&Judge), true);
    std::lock_guard lock(mutex);
    isListening = on;
    // Cleared when a world begins and not when it ends, because the destructor reads the list
    // after it stops listening.
    if (on)
        expected.clear();
}

// The packed content is in the folder above that of the tests. This is set globally, since any test may be the first to
// load content.
class PackedContent : public testing::Environment {
    void SetUp() override { Files::SetPackageFolder(Files::PackageFolder() + "/.."); }
};
[[maybe_unused]] const auto* packedContent = testing::AddGlobalTestEnvironment(new PackedContent);

std::string MakeFolder() {
    std::string name = (std::filesystem::temp_directory_path() / "vandrel-test-XXXXXX").string();
    // mkdtemp replaces the X characters in place, so name then holds the path of a new, unique
    // folder.
    Require(::mkdtemp(name.data()) != nullptr, "A test needs a folder");
    return name;
}
} // namespace

Vec2 MiddleOf(Transform& element) {
    const Vec3 center = RectTransform::Of(&element)->WorldCenter();
    return {center.x, center.y};
}

TestWorld::TestWorld() : folder(MakeFolder()) {
    App::Reset();
    CSingletonBase::ForgetAll();
    Files::SetDataFolder(folder);
    Device::ReadProfile();
    Screen::SetSize({});
    Random::Seed(1);
    Random::Script({}); // removes the values of the previous test
    Time::Freeze(std::chrono::sys_days(std::chrono::year(2024) / 5 / 14) + std::chrono::hours(12));
    // Comes last, so that errors logged while the previous state is cleared don't count against
    // this test.
    Listen(true);
}

TestWorld::~TestWorld() {
    // Still listening here, so errors logged during the teardown fail the test, too.
    App::Reset();
    CSingletonBase::ForgetAll();
    Time::Unfreeze();
    Listen(false);
    for (const Expected& one : expected)
        EXPECT_TRUE(one.hasCome) << "Expected error wasn't logged: " << one.part;
    // With an error code, remove_all reports a failure without throwing, which would end the
    // program in a destructor.
    std::error_code ignored;
    std::filesystem::remove_all(folder, ignored);
}

Component& TestWorld::Spawn(const Type& type, Fields fields, Transform* parent) {
    SceneObject& object = SceneObject::Create(type.Name(), parent);
    // Inactive until the fields are set, so that the first hook already sees their values.
    object.SetActive(false);
    Component* component = object.Add(type);
    Require(component != nullptr, "An abstract class cannot be spawned");
    Set(*component, fields);
    object.SetActive(true);
    return *component;
}

void TestWorld::Set(Component& component, Fields fields) {
    const Type& type = component.GetType();
    for (const Field& field : fields) {
        const ::Field* known = type.FindField(field.name);
        if (!known)
            throw KeyNotFound(std::string(type.Name()) + " has no field " + std::string(field.name));
        void* value = known->In(&component);
        const ValueType* kind = known->type;
        if (field.object && kind->append) { // a list that contains only this object
            kind->clear(value);
            // Append returns the place of the new element, which is then filled below like a
            // single reference.
            value = kind->append(value);
            kind = kind->element;
        }
        std::string why;
        bool isSet = kind->refer ? kind->refer(value, field.object) : Json::FillValue(*kind, value, field.text, &why);
        if (!isSet)
            throw OutOfRange(std::string(field.name), "cannot be " + field.text + " " + why);
    }
    FieldsChanged(component);
}

void TestWorld::Step(float seconds) {
    // The clock moves before the frame runs, so code in the frame sees the new time.
    Time::Freeze(Time::UtcNow() +
                 std::chrono::duration_cast<TimePoint::duration>(std::chrono::duration<float>(seconds)));
    App::Step(seconds);
}

void TestWorld::Run(float seconds) {
    // Rounds to whole frames, at least one, and divides the time among them: 0.025 seconds become
    // two frames of 0.0125.
    int frames = std::max(1, static_cast<int>(std::lround(seconds * 60)));
    for (int i = 0; i < frames; i++)
        Step(seconds / static_cast<float>(frames));
}

void TestWorld::WaitFor(const std::function<bool()>& done) {
    // Gives up after 10000 frames, at least 20 seconds of real time, while the game's clock
    // advances by about 167 seconds.
    for (int frames = 0; frames < 10000 && !done(); frames++) {
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
        Step();
    }
    Require(done(), "WaitFor timed out");
}

void TestWorld::Touch(Vec2 from, Vec2 to, float seconds) {
    constexpr int finger = 0;
    SimulatedInput::Down(finger, from);
    Step();
    // A tap without movement or duration needs no frames in between, but a swipe of 0 seconds
    // still gets one, or its movement would be lost.
    int frames = from == to && seconds == 0 ? 0 : std::max(1, static_cast<int>(std::lround(seconds * 60)));
    for (int i = 1; i <= frames; i++) {
        if (from != to)
            SimulatedInput::Move(finger, from + (to - from) * (static_cast<float>(i) / static_cast<float>(frames)));
        Step(seconds / static_cast<float>(frames));
    }
    SimulatedInput::Up(finger);
    Step();
}

// At a width of 1080 the finger slips by about 7.6 pixels, within one extra frame of length 0.
void TestWorld::Touch(Vec2 at) { Touch(at, at + Vec2{0, 0.007f * static_cast<float>(Screen::Current().width)}, 0); }

void TestWorld::Press(Key key) { SimulatedInput::Press(key); }

void TestWorld::Expect(std::string_view partOfTheLine) {
    std::lock_guard lock(mutex);
    expected.push_back({std::string(partOfTheLine)});
}
