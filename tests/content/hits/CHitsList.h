#pragma once
#include "platform/scene/Component.h"

class SceneObject;
class Text;

// All requests to the game server and all server dialogs. A button sends one; the response appears below.
class CHitsList final : public Component {
    DESCRIBED(CHitsList)

public:
    void ShowRequests(); // when the server is ready
    void ShowDialogs();
    void Skip();   // skips a day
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
