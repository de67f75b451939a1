#include "app/CScreen.h"
#include "platform/device/Screen.h"

Size CScreen::Native() {
    static const Size native = Screen::Native();
    return native;
}
