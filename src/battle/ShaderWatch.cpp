// For development builds: names each shader that is made in the middle of a fight. That takes longer than a frame, so
// content/bundles/OrwynEngine/Shaders.record has them made before the first one.
#ifdef VANDREL_DEVELOPMENT
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CRoomControllerFight.h"
#include "platform/core/Log.h"
#include "platform/render/ShaderSet.h"
#include "platform/text/Format.h"

static bool IsFight() {
    CLevelController* level = CurrentBattle::IsOver() ? nullptr : Game().LevelController.Get();
    return level && !level->IsBlendingToNewRoom && !CurrentBattle::IsRoomCompleted() &&
           dynamic_cast<CRoomControllerFight*>(level->CurrentRoom.Get());
}

[[maybe_unused]] static const bool isWatched = [] {
    ShaderSet::OnMade().Add(Bind(nullptr, [](ShaderUse use, const std::string& line) {
        if (IsFight())
            Log::Error(Format("A shader was made in the middle of a fight: \"{0}\" for {1}", line, use));
    }));
    return true;
}();
#endif
