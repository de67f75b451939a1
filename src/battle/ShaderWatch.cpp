// For development builds: logs each shader that is compiled during a fight, which takes longer than a frame. Add such
// shaders to content/bundles/OrwynEngine/Shaders.record, which compiles them beforehand.
#ifdef VANDREL_DEVELOPMENT
#include "battle/Battle.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CRoomControllerFight.h"
#include "platform/core/Log.h"
#include "platform/render/ShaderSet.h"
#include "platform/text/Format.h"

static bool IsFight() {
    CLevelController* level = CurrentBattle::LevelIfAny();
    return level && !level->IsBlendingToNewRoom && !CurrentBattle::IsRoomCompleted() &&
           dynamic_cast<CRoomControllerFight*>(level->CurrentRoom.Get());
}

[[maybe_unused]] static const bool isWatched = [] {
    ShaderSet::OnMade().Add(Bind(nullptr, [](ShaderUse use, const std::string& line) {
        if (IsFight())
            Log::Error(Format("A shader was compiled during a fight: \"{0}\" for {1}", line, use));
    }));
    return true;
}();
#endif
