#include "ai/bosses/CBossShowroomController.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/interface/Text.h"
#include "platform/interface/TextureImage.h"
#include "platform/scene/Transform.h"
#include <algorithm>

DESCRIBE(CBossShowroomController, CExtendedBehaviour)
    FIELDS(bossPlaces, anim, rawImage, text)
    HANDLERS(button_OnPointerClick)
END

void CBossShowroomController::Init() { GetObject().SetActive(false); }

void CBossShowroomController::PlayBossAnim(const std::vector<EAiId>&, std::function<void()> onComplete) {
    if (onComplete)
        onComplete();
}

bool CBossShowroomController::AreAllIdsSame(const std::vector<EAiId>& ids) {
    return ids.size() > 1 && std::ranges::all_of(ids, [&](EAiId id) { return id == ids.front(); });
}
