#pragma once
#include "engine/CExtendedBehaviour.h"

class Text;

// All crates of the game in the main menu. A button opens one, a switch selects its content.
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
