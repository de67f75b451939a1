#pragma once
#include "ui/screens/CHintBubbleBase.h"

// Lists all leagues with their chapters.
class CLeagueInfoBubble final : public CHintBubbleBase {
    DESCRIBED(CLeagueInfoBubble)

public:
    void Show(Vec3 position);

private:
    // authored
    Ref<SceneObject> lineTemplate; // its first text shows the league, its second the chapters
    float offset = 0;

    std::vector<Ref<SceneObject>> lines;
};
