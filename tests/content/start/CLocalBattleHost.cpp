/*
 * Answers a battle's requests to its host without a server. Sign-in, the end of a battle, the
 * tutorial state and rewarded ads are answered a frame later through Later, messages go to the
 * persistent menus, and the way back to the main menu loads a scene. The callbacks for failures
 * are never called. A static object offers a factory for this host before the game runs.
 */
#include "tests/content/start/CLocalBattleHost.h"
#include "app/DefaultBattleHost.h"
#include "app/Root.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUiMenuDialog.h"
#include "net/hits/CEndBattleRequest.h"
#include "platform/scene/Find.h"
#include "platform/scene/Frame.h"
#include "tests/content/bot/CBot.h"

static const DefaultBattleHost offer([]() -> std::unique_ptr<IBattleHost> {
    return std::make_unique<CLocalBattleHost>();
});

// The comma operator turns the registration into an initializer, so it happens during static
// initialization; the bool itself isn't read.
static const bool isDemonstrationForgotten [[maybe_unused]] =
    (Frame::AddReset([] { CLocalBattleHost::demonstration.clear(); }), true);

// Takes the function by value, because the coroutine outlives the caller's statement and a
// reference could dangle after the wait.
static Routine CallLater(std::function<void()> call) {
    co_await NextFrame();
    call();
}

// The game instance runs the routine, so it must exist before the first request.
static void Later(std::function<void()> call) { CBaseGame::Instance()->StartRoutine(CallLater(std::move(call))); }

void CLocalBattleHost::SignIn(std::function<void(bool, bool)> done) {
    Later([done = std::move(done)] { done(false, false); });
}

void CLocalBattleHost::EndBattle(const CEndBattleRequest& request,
                                 std::function<void(const CEndBattleResponse&)> answered,
                                 std::function<void(EErrorState)>) {
    // Keeps the best result: runs of 3, 7 and 5 rooms leave 7.
    levelsInChapter = std::max(levelsInChapter, request.completedRooms);
    Later([answered = std::move(answered)] { answered(CEndBattleResponse()); });
}

void CLocalBattleHost::SetTutorialState(ETutorialState, std::function<void()> stored,
                                        std::function<void(EErrorState)>) {
    Later(std::move(stored));
}

void CLocalBattleHost::ShowRetryError(EErrorState state, std::function<void()> retry) {
    Menus().Ask([state, retry = std::move(retry)](CUiMenuDialog& dialog) {
        dialog.InitAsOneButton(retry, "Dialog.Error.OnError", {static_cast<int>(state)});
    });
}

void CLocalBattleHost::TryPlayRewarded(EAdSources, std::function<void()> watched, std::function<void()>) {
    // No ad is played; listeners hear that one was opened before the reward follows in a later
    // frame.
    OnAdOpened.Invoke();
    Later(std::move(watched));
}

CMenuManagerBase& CLocalBattleHost::PersistentMenus() { return Menus(); }
void CLocalBattleHost::ShowError(const std::exception& exception) { Menus().ShowError(exception); }
void CLocalBattleHost::ShowTooltip(std::string_view text) { Menus().ShowSimpleTooltip(text); }
void CLocalBattleHost::ShowTooltipAt(Vec2 screen, std::string_view text, float width, float offset) {
    Menus().ShowTooltipAt({screen.x, screen.y, 0}, text, offset, width);
}
void CLocalBattleHost::HideTooltip() { Menus().HideTooltip(); }

void CLocalBattleHost::LoadMainMenu(std::function<void()> covered) {
    // The last load is kept to tell whether it has finished. A call that comes too early is
    // dropped together with its callback.
    if (mainMenu && !mainMenu->IsDone())
        return; // already loading
    // A bot goes on with the next run, so its own scene would add a second one.
    mainMenu = Scenes::LoadAsync(demonstration.empty() || Find::First<CBot>() ? "churchyard" : demonstration);
    if (covered)
        mainMenu->Done().Add(Bind(nullptr, std::move(covered)));
}
