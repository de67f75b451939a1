#pragma once
#include "engine/CExtendedBehaviour.h"

class Text;

// All crates of the game on a table in the main menu: a press opens one, a switch says what is in it.
class CCratesDemo final : public CExtendedBehaviour {
    DESCRIBED(CCratesDemo)

public:
    INNER_ENUM(EContent, int32_t, Coins, Things, Twice, TooMany, Bonus, Nothing)

    void button_Open(int crate);
    void button_Content();

protected:
    void OnStart() override;

private:
    // authored
    Ref<Text> label;

    EContent content = EContent::Things;
};
