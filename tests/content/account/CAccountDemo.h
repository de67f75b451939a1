#pragma once
#include "platform/scene/Component.h"

class CFakeMainMenu;
class Text;

// An account without a main menu. Buttons equip items, select champions and play runs; each step that the menu would
// animate is listed as text.
class CAccountDemo final : public Component {
    DESCRIBED(CAccountDemo)

public:
    void Refresh();
    void Earn(); // a run without playing it
    void Play(); // a run to be played, or continues the interrupted one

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
