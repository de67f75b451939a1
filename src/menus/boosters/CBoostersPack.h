#pragma once
#include "data/ids/EBoosterId.h"
#include "engine/CExtendedBehaviour.h"

class CBoostersMenu;
class Image;
class RectTransform;
class Text;

// One kind of book in the pack, and its amount.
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

// A pack of gold and a dozen books for real money, above the boosters.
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
