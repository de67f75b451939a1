/*
 * Ties a scene's id to its name and flags; build checks the name, and both flags are on by
 * default.
 */
#pragma once
#include "data/ids/ESceneId.h"
#include "platform/content/Record.h"
#include <string>

class CConfigScene final : public Record {
    DESCRIBED(CConfigScene)

public:
    void OnBuild(BuildContext& context);

    ESceneId Id = ESceneId::None;
    bool isIngameScene = true; // has fights
    bool enableFootstepsDecals = true;
    std::string sceneName;
};
