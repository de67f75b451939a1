#pragma once
#include "engine/CExtendedBehaviour.h"

class Text;

// What the premium passes that he has ever bought add to all incomes.
class CBoostersBattlePassBar final : public CExtendedBehaviour {
    DESCRIBED(CBoostersBattlePassBar)

public:
    void Refresh();
    void ShowInfo();

private:
    Ref<Text> number, percentage; // authored
};
