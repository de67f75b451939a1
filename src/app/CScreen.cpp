/*
 * Reads the native screen size on first use and returns that copy until Frame resets it.
 */
#include "app/CScreen.h"
#include "platform/device/Screen.h"
#include "platform/scene/Frame.h"

static std::optional<Size> native;
static const bool isRegistered [[maybe_unused]] = (Frame::AddReset([] { native.reset(); }), true);

Size CScreen::Native() {
    if (!native)
        native = Screen::Native();
    return *native;
}
