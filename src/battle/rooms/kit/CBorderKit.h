#pragma once
#include "platform/scene/Component.h"
#include <string>

// Builds the border that the rooms of a chapter share, while the content is built, and hands it to the chapter's
// CLevelController: far ends with their doors, near walls, and sides for each depth. In the game it does nothing.
class CBorderKit final : public Component {
    DESCRIBED(CBorderKit)

public:
    static constexpr float blueDoor = 7.5f; // to the right of the other one

    void OnBuild(BuildReport& report);

private:
    SceneObject& AddUpper(std::string_view name, std::string_view front, std::string_view door, BuildReport& report);
    SceneObject& AddBottom(std::string_view name, bool hasPosts, BuildReport& report);
    SceneObject& AddSide(float length, bool isLeft, BuildReport& report);
    void AddBeyond(SceneObject& part, Vec3 place, int number, BuildReport& report);

    std::string look = "Churchyard"; // authored; the recipes and colours of the chapter
};
