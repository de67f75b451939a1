#pragma once
#include "data/CChampionData.h"
#include "engine/CExtendedBehaviour.h"

class CanvasGroup;
class Image;
class Text;

// What a hunter brings from a certain level on. A touch tells how much.
class CChampionBonus final : public CExtendedBehaviour {
    DESCRIBED(CChampionBonus)

public:
    void Init();
    // The level counts from 0; -1: not owned. animate: a bonus that is reached by it springs up.
    void Set(const SChampionLevelBonus& newBonus, int storedLevel, bool animate);
    void OnButton();
    bool IsReached() const { return reached; }

private:
    // authored
    Ref<Image> icon;
    Ref<CanvasGroup> lockedCG, checkmarkCG, allHeroesCG;
    Ref<Text> lockedText;

    SChampionLevelBonus bonus{};
    bool reached = false;
};
