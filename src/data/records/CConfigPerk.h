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
    std::vector<EPerkId> Requirements; // to be owned before
    int OrderPriority = 0;
    bool BuyImmediately = false; // other purchases wait a moment for further ones
};
