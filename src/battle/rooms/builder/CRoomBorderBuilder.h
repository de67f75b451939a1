#pragma once
#include "platform/scene/Component.h"
#include <string>

class CRoomTilingEnviromentPartBase;
class CRoomTilingEnviromentPartSide;
class CRoomTilingEnviromentPartUpper;
enum class ERoomSizeY : int32_t;
enum class ESerializedSound : int32_t;
enum class ETilableUpperPartType : int32_t;

// Builds the border that the rooms of a chapter share, while the content is built, and hands it to the chapter's
// CLevelController: far ends with their doors, near walls, and sides for each depth. In the game it does nothing.
class CRoomBorderBuilder final : public Component {
    DESCRIBED(CRoomBorderBuilder)

public:
    static constexpr float blueDoor = 7.5f; // to the right of the other one

    void OnBuild(BuildContext& context);

private:
    CRoomTilingEnviromentPartUpper* AddUpper(std::string_view name, std::string_view front, std::string_view door,
                                             ETilableUpperPartType type, ESerializedSound sound, BuildContext& context);
    CRoomTilingEnviromentPartBase* AddBottom(std::string_view name, bool hasPosts, BuildContext& context);
    CRoomTilingEnviromentPartSide* AddSide(ERoomSizeY size, bool isLeft, BuildContext& context);
    void AddBeyond(SceneObject& part, Vec3 position, int number, BuildContext& context);

    std::string look = "Churchyard"; // authored; the recipes and colours of the chapter
};
