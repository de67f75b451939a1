#pragma once
#include "app/config/COverridePlayerInfoPreset.h"
#include "platform/content/Content.h"
#include "run/CPlayerInfo.h"
#include "run/CSaveGameHandler.h"

// Saves a new player's run. With `end`, it is already over.
inline void SaveRun(EChapterId chapter, std::optional<CEndBattleRequest> end = {}) {
    CInitialPlayerInfo info = Content::Load<COverridePlayerInfoPreset>("presets/newcomer")->overridePlayerInfo;
    info.chapter = chapter;
    CPlayerInfo run(info, nullptr);
    run.SetEnd(std::move(end));
    CSaveGameHandler::Save(run, CSaveGameHandler::runName);
}
