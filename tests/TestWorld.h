// A small real game to test in: an empty scene, a clock stepped by hand, a data folder of its own, seeded random values
// and scripted fingers. An error line, a broken promise or an exception that the test did not expect fails it.
//
//     TestWorld world;
//     auto& lantern = world.Spawn<CLantern>({{"burnTime", 2.0f}});
//     lantern.LightUp();
//     world.Run(1.9f);
//     EXPECT_TRUE(lantern.IsLit());
#pragma once
#include "platform/device/Key.h"
#include "platform/scene/SceneObject.h"
#include "platform/storage/Json.h"
#include <functional>
#include <gtest/gtest.h>
#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

Vec2 MiddleOf(Transform& element); // of the interface, on the screen

class TestWorld {
public:
    // A field by its declared name, private ones included. Objects fill references.
    struct Field {
        template <class T> Field(std::string_view name, const T& value) : name(name) {
            if constexpr (std::is_convertible_v<T, std::string_view>)
                text = Json::Write(std::string(value));
            else if constexpr (std::is_pointer_v<T>)
                object = value;
            else
                text = Json::Write(value);
        }
        std::string_view name;
        std::string text;
        Object* object = nullptr;
    };
    using Fields = std::initializer_list<Field>;

    TestWorld();
    ~TestWorld();
    TestWorld(const TestWorld&) = delete;

    // A component on an object of its own; its fields are set before its first hook.
    template <class T> T& Spawn(Fields fields = {}, Transform* parent = nullptr) {
        return static_cast<T&>(Spawn(TypeOf<T>(), fields, parent));
    }
    void Set(Component& component, Fields fields);

    void Step(float seconds = 1 / 60.0f); // one frame of exactly this length
    void Run(float seconds);              // as many frames as a phone would show
    // Frames, until what other threads do beside them is there.
    void WaitFor(const std::function<bool()>& done);

    // A whole gesture, in pixels of the screen. The world runs meanwhile.
    void Touch(Vec2 from, Vec2 to, float seconds);
    void Touch(Vec2 at) { Touch(at, at, 0); }
    void Press(Key key); // seen in the next frame

    // A line that contains this text must come, and does not fail the test.
    void Expect(std::string_view partOfTheLine);

    const std::string& DataFolder() const { return folder; }

private:
    Component& Spawn(const Type& type, Fields fields, Transform* parent);
    std::string folder;
};
