#pragma once
#include "engine/CExtendedBehaviour.h"
#include <functional>
#include <vector>

class CHeroTestBattle;

// Shows everything that the interface of a run can show. Each button triggers the next event of its kind.
class CHudDemo final : public CExtendedBehaviour {
    DESCRIBED(CHudDemo)

public:
    void Raise(int kind, int event); // indexes into the lists in the source file
    void button_Next(int kind);

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    using Events = std::vector<std::function<void()>>;
    Routine Open();
    Events Fight();
    Events Gains();
    Events Rooms();
    Events Menus();
    Events Things();

    // authored
    Ref<CHeroTestBattle> battle;
    Ref<SceneObject> buttons;

    std::vector<Events> kinds;
    std::vector<size_t> next;
};
