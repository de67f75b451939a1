#pragma once
#include "tests/content/hero/CHeroTestBattle.h"

class Image;
class Text;

// Everything that a hunter can own or learn, tried out on enemies who rise again. A press takes the next of its kind,
// and the yard begins anew.
class CArsenal final : public CHeroTestBattle {
    DESCRIBED(CArsenal)

public:
    struct SShelf {
        DESCRIBED(SShelf)
        Ref<Image> icon;
        Ref<Text> name;
    };
    void NextWeapon() { Next(0); }
    void NextSuperItem() { Next(1); }
    void NextGift() { Next(2); }
    void NextCompanion() { Next(3); }
    void Use();

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    void Next(size_t shelf);
    void Show(size_t shelf, class Sprite* icon, std::string_view name);

    std::vector<SShelf> shelves; // authored

    float emptySince = 0, lostSince = 0;
    static inline std::array<size_t, 4> choice{}; // outlives the yard
};
