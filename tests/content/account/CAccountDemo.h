#pragma once
#include "platform/scene/Component.h"

class CFakeMainMenu;
class Text;

// An account without its main menu. A press puts a thing on or chooses a hunter, a run takes them out and home, and
// what the menu would show is written down step by step.
class CAccountDemo final : public Component {
    DESCRIBED(CAccountDemo)

public:
    void Refresh();
    void Earn(); // a run that nobody has to play
    void Play(); // one to be played, or the one that was cut off

protected:
    void OnStart() override;

private:
    void Add(std::string_view name, std::function<void()> chosen);
    void WriteLines();
    void StartBattle(std::function<void(int id, int seed)> begun) const;
    Routine GoToBattle();

    // authored
    Ref<CFakeMainMenu> menu;
    Ref<Transform> list;
    Ref<SceneObject> button;
    Ref<Text> purse;
    Ref<Text> lines;
};
