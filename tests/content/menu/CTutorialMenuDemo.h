#pragma once
#include "engine/CExtendedBehaviour.h"

class CDemoAccount;

// The main menu at the beginning of each lesson, and all quests to be led from: buttons 1 to 22 at its right edge. The
// last accounts are a first, a tenth and a hundredth evening, on which the same quest may lead elsewhere.
class CTutorialMenuDemo final : public CExtendedBehaviour {
    DESCRIBED(CTutorialMenuDemo)

public:
    void Open(); // once the server stands
    void button_Begin(int account);

protected:
    void OnStart() override;

private:
    Routine OpenMenu(int account);

    // authored
    std::vector<Ref<CDemoAccount>> accounts;
    Ref<SceneObject> questTemplate;
    Ref<Transform> quests;
};
