#pragma once
#include "engine/CExtendedBehaviour.h"
#include <functional>

class Button;
class Image;
class Sprite;
class Text;

// Keeps the player's progress by a login that he has elsewhere, and shows whether it is kept.
class CUISettingsServiceButton final : public CExtendedBehaviour {
    DESCRIBED(CUISettingsServiceButton)

public:
    // Signs in through the phone's game service and binds the account to it; see LinkAccount. For a player whom the
    // server only knows by his phone.
    static void DoLogin(std::function<void(bool isLinked, bool isNewLogin)> onComplete);

    void Init(); // each time the sheet begins to open
    void RefreshVisual();
    void button_Login();

private:
    // authored
    Ref<SceneObject> loggedButton; // a sign: the progress is kept
    Ref<Button> loggoutedButton;
    std::vector<Ref<Text>> text;
    std::vector<Ref<Image>> serviceIcon;
    Ref<Sprite> googleSprite, iosSprite;

    bool canClick = false; // not while a sign-in is on its way
    bool inited = false;
};
