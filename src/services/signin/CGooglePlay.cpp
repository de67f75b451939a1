/*
 * Answers identity queries from the platform's SignIn service at the moment of the call. Login
 * starts a request, and OnAnswer judges the outcome and creates the avatar cache on success. From
 * then on CustomUpdate has to run regularly, or the cache never fetches the picture.
 */
#include "services/signin/CGooglePlay.h"
#include "platform/core/Log.h"
#include "platform/services/SignIn.h"

static SignIn& Play() { return Service<SignIn>(); }

CGooglePlay::CGooglePlay() {
    // A static local is initialised once, so only the first object writes this line.
    static const bool initPassed [[maybe_unused]] = (Log::Info("CGooglePlay Constructor"), true);
}

std::string CGooglePlay::Token() const { return Play().Token(); }
bool CGooglePlay::IsAuthenticated() const { return Play().IsSignedIn(); }
bool CGooglePlay::IsValid() const { return IsAuthenticated() && !Token().empty(); }
std::string CGooglePlay::UserId() const { return Play().PlayerId(); }
std::string CGooglePlay::NickName() const { return Play().DisplayName(); }

// The callback is taken by value, so it lives in the coroutine while that waits. A standard
// exception counts as a failed login, and `answered` still runs.
static Task<> Ask(std::function<void(bool)> answered) {
    bool success = false;
    try {
        success = co_await Play().Start();
    } catch (const std::exception& exception) {
        Log::Exception(exception);
    }
    answered(success);
}

// onInit must hold a function, since calling an empty one throws; onFailed may be empty.
void CGooglePlay::Login(std::function<void()> onInit, std::function<void()> onFailed) {
    if (IsValid())
        return onInit();
    // The answer can come after this object is gone. Only the object owns `life`, so an expired
    // pointer shows that `this` must not be touched.
    Ask([this, alive = std::weak_ptr(life), onInit = std::move(onInit), onFailed = std::move(onFailed)](bool success) {
        if (!alive.expired())
            OnAnswer(success, onInit, onFailed);
    });
}

void CGooglePlay::OnAnswer(bool success, const std::function<void()>& onInit, const std::function<void()>& onFailed) {
    Log::Info(std::string("GOOGLE ") + (success ? "True" : "False"));
    const std::string id = Play().PlayerId();
    Log::Info("User id: " + id.substr(0, id.size() / 4) + "..."); // with the whole id, others could sign in
    Log::Info("Name: " + Play().DisplayName());
    Log::Info("AvatarUrl: " + Play().PictureAddress());
    // IsValid decides, not `success`: a player who is signed in but has no token is signed out
    // again and reported as failed.
    if (IsValid()) {
        avatarCache = std::make_unique<CGoogleAvatarCache>([] { return Play().Picture(); });
        return onInit();
    }
    Logout();
    if (onFailed)
        onFailed();
}

void CGooglePlay::Logout() {
    if (Play().IsSignedIn())
        Play().SignOut();
}

void CGooglePlay::CustomUpdate() {
    if (avatarCache)
        avatarCache->Update();
}

Texture* CGooglePlay::Avatar() { return avatarCache ? avatarCache->CachedAvatar() : nullptr; }
