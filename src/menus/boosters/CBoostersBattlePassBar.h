#pragma once
#include "engine/CExtendedBehaviour.h"

class Text;

// The permanent bonus of all premium passes that the player has ever bought.
class CBoostersBattlePassBar final : public CExtendedBehaviour {
    DESCRIBED(CBoostersBattlePassBar)

public:
    void Refresh();
    void ShowInfo();

private:
    Ref<Text> number, percentage; // authored
};
