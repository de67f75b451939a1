/*
 * Describes how a skill is shown: its icon, its place in the order, its text keys and the form of
 * its bonus.
 */
#pragma once
#include "data/ids/EBonusDisplayType.h"
#include "data/ids/ESkillId.h"
#include "platform/content/Record.h"
#include <string>

class Sprite;

class CConfigSkill final : public Record {
    DESCRIBED(CConfigSkill)

public:
    std::string NameLangKey() const;
    std::string DescriptionLangKey() const;
    std::string Stats(int level) const; // the bonus at a level; levels start at 0

    ESkillId id = ESkillId::None;
    Ref<Sprite> icon;
    // Chooses the unit in Stats; None gives the plain number.
    EBonusDisplayType bonusDisplayType = EBonusDisplayType::None;
    int OrderPriority = 0;
};
