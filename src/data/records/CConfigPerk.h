#pragma once
#include "data/ids/EPerkId.h"
#include "platform/content/Record.h"
#include <string>
#include <vector>

class Sprite;

class CConfigPerk final : public Record {
    DESCRIBED(CConfigPerk)

public:
    std::string NameLangKey() const;
    std::string DescriptionLangKey() const;

    EPerkId id = EPerkId::None;
    Ref<Sprite> icon;
    std::vector<EPerkId> Requirements; // perks that must be owned first
    int OrderPriority = 0;
    bool BuyImmediately = false; // otherwise the purchase waits a moment, to be sent together with others
};
