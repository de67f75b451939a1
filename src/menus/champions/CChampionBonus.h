#pragma once
#include "data/CChampionData.h"
#include "engine/CExtendedBehaviour.h"

class CanvasGroup;
class Image;
class Text;

// A bonus that a champion gives from a certain level on. A tap tells how much.
class CChampionBonus final : public CExtendedBehaviour {
    DESCRIBED(CChampionBonus)

public:
    void Init();
    // storedLevel counts from 0; -1: not owned. animate: a newly reached bonus pulses.
    void Set(const SChampionLevelBonus& newBonus, int storedLevel, bool animate);
    void OnButton();

private:
    // authored
    Ref<Image> icon;
    Ref<CanvasGroup> lockedCG, checkmarkCG, allHeroesCG;
    Ref<Text> lockedText;

    SChampionLevelBonus bonus{};
    bool reached = false;
};
