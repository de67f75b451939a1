#pragma once
#include "data/ids/EBoosterId.h"
#include "engine/CExtendedBehaviour.h"

class CBoostersMenu;
class Image;
class RectTransform;
class Text;

// Some books of one kind, in a pack.
class CBoostersPackBookVisual final : public CExtendedBehaviour {
    DESCRIBED(CBoostersPackBookVisual)

public:
    void Set(EBoosterId id, int amount);
    RectTransform* TextHolder() const { return textHolder.Get(); }

private:
    // authored
    Ref<Image> icon;
    Ref<Text> text;
    Ref<RectTransform> textHolder;
};

// Gold and a dozen books for money, above the boosters.
class CBoostersPack final : public CExtendedBehaviour {
    DESCRIBED(CBoostersPack)

public:
    void Init(CBoostersMenu& newParentMenu);
    void SetAppearance();
    void OnParentMenuOpen(bool state);
    void OnButton();

private:
    Routine Idle();

    // authored
    Ref<Text> price, gold, totalBooks;
    std::vector<Ref<CBoostersPackBookVisual>> books;
    Ref<Transform> goldStart, booksParticleStart;

    Ref<CBoostersMenu> parentMenu;
    RoutineHandle idle;
};
