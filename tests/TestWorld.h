// A small real game for tests: an empty scene, a clock that the test advances, its own data folder, seeded random
// values and simulated touches. Unexpected errors, failed assertions and exceptions make the test fail.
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

Vec2 MiddleOf(Transform& element); // of a user interface element, in pixels of the screen

class TestWorld {
public:
    // Sets a field by its name, also if it is private. A pointer sets a reference.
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

    // Creates an object with this component. Its fields are set before its first hook runs.
    template <class T> T& Spawn(Fields fields = {}, Transform* parent = nullptr) {
        return static_cast<T&>(Spawn(TypeOf<T>(), fields, parent));
    }
    void Set(Component& component, Fields fields);

    void Step(float seconds = 1 / 60.0f); // runs one frame of exactly this length
    void Run(float seconds);              // at 60 frames per second
    // Runs frames until `done` returns true, for work on other threads.
    void WaitFor(const std::function<bool()>& done);

    // A complete tap or swipe, in pixels of the screen. The world runs meanwhile.
    void Touch(Vec2 from, Vec2 to, float seconds);
    void Touch(Vec2 at); // slips slightly, as each thumb does
    void Press(Key key); // takes effect in the next frame

    // Requires an error line that contains this text; it doesn't make the test fail.
    void Expect(std::string_view partOfTheLine);

    const std::string& DataFolder() const { return folder; }

private:
    Component& Spawn(const Type& type, Fields fields, Transform* parent);
    std::string folder;
};
