/*
 * Chooses the store address by the constants in CPlatform, and opens the social page in the
 * network's app or, failing that, in the browser.
 */
#include "engine/COrwynEngine.h"
#include "engine/CPlatform.h"
#include "platform/device/Device.h"

namespace {
// The social network with the game's page.
constexpr std::string_view socialApp = "com.orwyn.social";
constexpr std::string_view socialAppLink = "https://social.orwyn.example/page/";
constexpr std::string_view socialWebPage = "https://social.orwyn.example/";
} // namespace

std::string COrwynEngine::GetStoreURL(std::string_view iosId, std::string_view steamId) {
    // With the present constants this branch is taken: the address uses the app's own id, and both
    // parameters are ignored.
    if (CPlatform::IsAndroidPlatform)
        return "https://play.google.com/store/apps/details?id=" + Device::AppId();
    if (CPlatform::IsIosPlatform)
        return "https://apps.apple.com/app/id" + std::string(iosId);
    if (CPlatform::IsStandalone)
        return "https://store.steampowered.com/app/" + std::string(steamId);
    return "";
}

void COrwynEngine::OpenSocialPage(std::string_view urlPageName, std::string_view pageId) {
    // The app is given the page's id, the browser its name, so callers must supply both. A failed
    // launch falls through to the browser.
    if (CPlatform::IsAndroidDevice && Device::LaunchApp(socialApp, std::string(socialAppLink) + std::string(pageId)))
        return;
    Device::OpenAddress(std::string(socialWebPage) + std::string(urlPageName));
}
