#pragma once
#include "tests/content/hero/CHeroTestBattle.h"

class Image;
class Text;

// All weapons, super items, abilities and companions, tried out on enemies that respawn. Each button selects the next
// of its kind and restarts the battle.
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
    void NextAbility() { Next(2); }
    void NextCompanion() { Next(3); }
    void Use();

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    void ReadArgument();
    void Next(size_t shelf);
    void Show(size_t shelf, class Sprite* icon, std::string_view name);

    std::vector<SShelf> shelves; // authored

    float emptySince = 0, killedSince = 0;
    static inline std::array<size_t, 4> choice{}; // kept when the scene restarts
};
