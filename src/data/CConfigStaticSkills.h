/*
 * Fills the skill config during construction, when Init already resolves to this class.
 */
#pragma once
#include "data/CConfigStaticSkillsBase.h"

class CConfigStaticSkills final : public CConfigStaticSkillsBase {
public:
    CConfigStaticSkills() { Build(); }

protected:
    void Init() override;
};
