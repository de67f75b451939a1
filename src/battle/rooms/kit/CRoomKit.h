#pragma once
#include "data/ids/EChapterId.h"
#include "platform/scene/Component.h"

class CRoomRow;

// Builds the rooms of a chapter below its object, while the content is built: each row of the chapter's tables becomes
// a room with its things, places, fights and traps. In the game it does nothing.
class CRoomKit final : public Component {
    DESCRIBED(CRoomKit)

public:
    static constexpr float roomDistance = 60;

    void OnBuild(BuildReport& report);

private:
    // authored
    EChapterId chapter = EChapterId::None;
    std::vector<Ref<CRoomRow>> only; // builds only these rooms, for tests
};
