#pragma once
#include "platform/scene/Component.h"

class CRoomDefinition;
enum class EChapterId : int32_t;

// Builds the rooms of a chapter below its object, while the content is built: each row of the chapter's tables becomes
// a room with its obstacles, positions, fights and traps. In the game it does nothing.
class CChapterRoomsBuilder final : public Component {
    DESCRIBED(CChapterRoomsBuilder)

public:
    static constexpr float roomDistance = 60;

    void OnBuild(BuildContext& context);

private:
    // authored
    EChapterId chapter = {};
    std::vector<Ref<CRoomDefinition>> only; // builds only these rooms, for tests
};
