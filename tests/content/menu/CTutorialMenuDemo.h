#pragma once
#include "engine/CExtendedBehaviour.h"

class CDemoAccount;

// The main menu at the beginning of each tutorial, and the "go to" of all quests: buttons 1 to 22 at the right edge.
// The last buttons select accounts after the first, tenth and hundredth session, where the same quest may lead
// elsewhere.
class CTutorialMenuDemo final : public CExtendedBehaviour {
    DESCRIBED(CTutorialMenuDemo)

public:
    void Open(); // when the server is ready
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
