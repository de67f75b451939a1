#pragma once
#include "platform/scene/Component.h"

class SceneObject;
class Text;

// Every request that the game can send, and every dialog that its server can bring up: a press tries one. What comes
// back is read below.
class CHitsList final : public Component {
    DESCRIBED(CHitsList)

public:
    void ShowRequests(); // when the server is there
    void ShowDialogs();
    void Skip();   // a day passes
    void Refuse(); // the next request

protected:
    void OnUpdate() override;

private:
    void Clear();
    void Add(std::string_view name, std::function<void()> pressed);
    void Write(std::string_view name, std::string_view json);

    // authored
    Ref<Transform> list;
    Ref<SceneObject> button;
    Ref<Text> answer;
    Ref<Text> state;
};
