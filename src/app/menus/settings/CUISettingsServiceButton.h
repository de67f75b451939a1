#pragma once
#include "engine/CExtendedBehaviour.h"
#include <functional>

class Button;
class Image;
class Sprite;
class Text;

// Links the account to an external login, and shows whether it is linked.
class CUISettingsServiceButton final : public CExtendedBehaviour {
    DESCRIBED(CUISettingsServiceButton)

public:
    // Signs in through the phone's game service and links the account to it; see LinkAccount. For players known only by
    // their device id.
    static void DoLogin(std::function<void(bool isLinked, bool isNewLogin)> onComplete);

    void Init(); // at each opening of the menu
    void RefreshVisual();
    void button_Login();

private:
    // authored
    Ref<SceneObject> loggedButton; // shown when the account is linked
    Ref<Button> loggoutedButton;
    std::vector<Ref<Text>> text;
    std::vector<Ref<Image>> serviceIcon;
    Ref<Sprite> googleSprite, iosSprite;

    bool canClick = false; // false during a sign-in
    bool inited = false;
};
