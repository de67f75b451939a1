#pragma once
#include "data/ids/EArenaEvent.h"
#include "data/ids/EChapterId.h"
#include "ui/screens/CHintBubbleBase.h"

class Text;

// Shows the rules of an arena event.
class CEventInfoBubble final : public CHintBubbleBase {
    DESCRIBED(CEventInfoBubble)

public:
    void Show(Vec3 position, EArenaEvent event, EChapterId chapter);

private:
    // authored
    Ref<Text> infoText, roomsText, difficultyText;
    std::vector<Color> difficultyColors; // easy, medium, hard
    float offset = 0;
};
