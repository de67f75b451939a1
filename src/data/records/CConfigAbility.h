#pragma once
#include "data/ids/EAbilityDropSource.h"
#include "data/ids/EChapterId.h"
#include "platform/content/Record.h"
#include "platform/maths/Maths.h"
#include <string>
#include <vector>

class Sprite;
enum class EAbilityId : int32_t;

// An ability that a hero can get during a run, and how often it is offered.
class CConfigAbility final : public Record {
    DESCRIBED(CConfigAbility)

public:
    std::string titleLangKey() const;
    std::string infoLangKey() const;
    std::string Info() const;                // translated, with its value
    Sprite* GetSprite(int ownedCount) const; // depends on the number of owned copies; null for none

    EAbilityId id = {};
    std::vector<Ref<Sprite>> sprites;
    Color tint = Color::white;                    // of all sprites; tells what the ability is good for
    EChapterId minChapter = EChapterId::Chapter1; // None: never offered
    float priority = 1;
    float priorityDecreasePerDrop = 0.5f;
    int maxDropsCount = 10;
    EAbilityDropSource dropSource = EAbilityDropSource::All;
    bool topAbility = false;
    bool isMinionAbility = false;
};
