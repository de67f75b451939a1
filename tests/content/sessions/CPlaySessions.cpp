#include "tests/content/sessions/CPlaySessions.h"
#include "data/ids/ELanguage.h"
#include "engine/texts/CTranslation.h"
#include "platform/core/Log.h"
#include "platform/core/Threads.h"
#include "platform/device/Screen.h"
#include "platform/device/SimulatedInput.h"
#include "platform/device/Window.h"
#include "platform/maths/Random.h"
#include "platform/render/Render.h"
#include "platform/scene/App.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/World.h"
#include "platform/storage/Files.h"
#include "platform/storage/Json.h"
#include "platform/text/Format.h"
#include "tests/content/account/CDemoAccount.h"
#include "tests/content/sessions/GameInspector.h"
#include "tests/content/sessions/PageScreenshots.h"
#include "tests/content/sessions/VisibleUi.h"
#include <cstdio>

DESCRIBE(CPlaySessions::SMemory)
    FIELDS(session, habit, pressed, shown)
END

DESCRIBE(CPlaySessions, CExtendedBehaviour)
    ORDER(-50) // sees the world as it was drawn last
    FIELDS(fights, longest, patience, spendsMoney, interruptedShare, sessionsPerStart, screenshotSessions, firstAccount)
END

constexpr int ownFinger = 2; // CBot fights with two others
constexpr const char* closes = "icon:cancel";
constexpr float reading = 5; // seconds spent on reading the result of a run

static std::string Path() { return Files::DataFolder() + "/sessions.json"; }

static std::string Written(std::string_view key) {
    return CTranslation::IsNull() ? "" : CTranslation::Instance()->GetText(key);
}

static bool Reads(std::string_view words, const char* key) {
    const std::string text = Written(key);
    return !text.empty() && words.starts_with(text.substr(0, text.find('{')));
}

void CPlaySessions::OnStart() {
    Scenes::Keep(GetObject());
    if (std::optional<Bytes> file = Files::Read(Path()))
        Json::Fill(memory, AsText(*file));
    else
        memory.habit = Random::Pick(std::span(EnumValues<EHabit>()));
    Begin();
    GameInspector::OpenServer(Random::Range(0, 1 << 30));
    if (firstAccount && memory.session == 1)
        GameInspector::CreateAccount(*firstAccount);
    Scenes::Load("_ConnectingScreen");
}

// Each session is a day later, for the client and for the local server.
void CPlaySessions::Begin() {
    memory.session++;
    const TimePoint slept = Time::UtcNow();
    Time::Freeze(std::chrono::sys_days(std::chrono::year(2025) / 3 / 1) + std::chrono::days(memory.session) +
                 std::chrono::hours(19));
    if (sessionsPlayed > 0)
        Clock::Skip(std::chrono::duration<float>(Time::UtcNow() - slept).count());
    App::SetPaused(false);
    Remember();
    sessionStart = lastChange = lastFight = Time::ForegroundSinceStart();
    nextLook = sessionStart + 1;
    fightsPlayed = 0;
    hasNoEnergy = isLeaving = false;
    endedIn.clear();
    interruptedAt = GameInspector::EMoment::None;
    if (Random::Value() < interruptedShare)
        RollInterruption();
}

void CPlaySessions::RollInterruption() {
    using enum GameInspector::EMoment;
    constexpr struct {
        GameInspector::EMoment at;
        float from, to;
    } moments[] = {{Fighting, 0, 120}, {ReviveQuestion, 0, 6}, {Revived, 0, 0}, {Result, reading, reading + 4}};
    const auto& moment = Random::Pick(std::span(moments));
    interruptedAt = moment.at;
    interruptedIn = Random::Range(moment.from, moment.to);
}

void CPlaySessions::Remember() { Files::Write(Path(), AsBytes(Json::Write(memory))); }

void CPlaySessions::OnUpdate() {
    if (framesLeft > 0)
        return GiveUp();
    if (memory.shown && GameInspector::HasStarted())
        CompareWithLastSession();
    if (IsInterrupted())
        return;
    if (finger && swipeStepsLeft > 0) {
        swipeStepsLeft--;
        *finger += swipeStep;
        return SimulatedInput::Move(ownFinger, *finger);
    }
    if (finger) {
        SimulatedInput::Up(ownFinger);
        finger.reset();
        return;
    }
    if (isLeaving)
        return;
    if (GameInspector::IsFighting()) { // CBot plays
        if (!GameInspector::IsTraining()) {
            fightsPlayed += std::exchange(wasInMenu, false);
            room = GameInspector::CurrentRoom();
        }
        lastChange = lastFight = Time::ForegroundSinceStart();
        differences.Clear();
        return;
    }
    if (Time::ForegroundSinceStart() < nextLook)
        return;
    nextLook = Time::ForegroundSinceStart() + Random::Range(0.5f, 1.2f);
    Look();
}

void CPlaySessions::Look() {
    const std::vector<SVisibleButton> buttons = VisibleUi::Buttons();
    const std::string words = VisibleUi::Words();
    CheckForChange(words);
    wasAskedOn |= words.find(Written("Dialog.LoadFromSave.Content")) != words.npos;
    hasNoEnergy |=
        Reads(pressedLast, "Menu.Map.Battle") && words.find(Written("Menu.Tooltip.NotEnoughEnergy")) != words.npos;
    if (GameInspector::IsIdle()) {
        wasInMenu = true;
        CompareWithServer();
        if (!room.empty())
            endedIn += (endedIn.empty() ? "" : ", ") + std::exchange(room, {});
        if (HasHadEnough()) {
            constexpr int sure = 3;
            isLeaving = ++idleLooks == sure;
            if (isLeaving)
                StartRoutine(Leave());
            return;
        }
    }
    idleLooks = 0;
    canUpgradeGear =
        std::ranges::any_of(buttons, [](auto& one) { return one.hasBadge && Reads(one.words, "Menu.Page.Gear"); });
    if (const SVisibleButton* button = ChooseUpgrade(buttons))
        return Tap(*button);
    // There may be more rewards outside the screen, or something else that the page's badge counts. On the map, a swipe
    // leads to the newest chapter.
    const bool hasMoreBelow = Reads(pressedLast, "Menu.LevelUp.Claim") ||
                              std::ranges::any_of(buttons, [](auto& one) { return one.hasBadge && one.isOpenPage; });
    const float scrollChance = hasMoreBelow ? 0.3f : 0.12f;
    const Vec2 screen{static_cast<float>(Screen::Current().width), static_cast<float>(Screen::Current().height)};
    const bool isOnMap = std::ranges::any_of(buttons, [](auto& one) { return Reads(one.words, "Menu.Map.Battle"); });
    if (Random::Value() < scrollChance)
        return Swipe(screen * 0.6f, {0, screen.y * (isOnMap ? -0.15f : Random::Range(-0.3f, 0.4f))});
    if (const SVisibleButton* button = Choose(buttons))
        Tap(*button);
}

bool CPlaySessions::HasHadEnough() const {
    return hasNoEnergy || (memory.habit != EHabit::Tireless && fightsPlayed >= fights) ||
           Time::ForegroundSinceStart() - sessionStart > longest * (memory.habit == EHabit::Tireless ? 2.0f : 1.0f);
}

static std::string OneLine(std::string_view words) {
    constexpr size_t longest = 300;
    std::string line(words.substr(0, longest));
    std::ranges::replace(line, '\n', '|');
    return line;
}

// Don't remove or downgrade gear, change the language or delete the account.
bool CPlaySessions::IsHarmful(std::string_view words) const {
    return Reads(words, "Menu.ItemDetail.Unequip") || Reads(words, "Menu.DeleteAccount.Title") ||
           (Reads(words, "Menu.ItemDetail.Equip") && !(selected && selected->isBetter)) ||
           std::ranges::any_of(EnumValues<ELanguage>(),
                               [&](ELanguage one) { return words == Written("Localization." + EnumName(one)); });
}

// Additional weight of buttons that lead to better gear or, after a while in the menu, to the next battle. Some players
// also look for ads.
float CPlaySessions::ExtraWeight(const SVisibleButton& button) const {
    constexpr float stay = 90;
    if (memory.habit == EHabit::LovesAds && (button.offersAd || button.words == "Watched"))
        return 8;
    constexpr float gain = 5;
    const float inMenu = Time::ForegroundSinceStart() - lastFight;
    if (inMenu > stay) // ignore everything else
        return Reads(button.words, "Menu.Map.Back")     ? 100
               : Reads(button.words, "Menu.Map.Battle") ? 20
               : Reads(button.words, "Menu.Page.Map")   ? 4
                                                        : 0;
    if (inMenu < stay / 3) // claim rewards first: they may contain parts
        return 0;
    for (const char* way : {"Menu.Page.Gear", "Menu.Page.Skills", "Menu.Page.Hunters"})
        if (button.hasBadge && !button.isOpenPage && Reads(button.words, way))
            return 2 * gain;
    for (const char* shelf : {"Menu.Inventory.Weapons", "Menu.Inventory.Armour", "Menu.Inventory.Others"})
        if (canUpgradeGear && !button.isOpenPage && Reads(button.words, shelf))
            return gain;
    return 0;
}

// The crate that fills over time also carries the word "free": its badge tells when it can be opened.
static bool IsGift(const SVisibleButton& button) {
    return Reads(button.words, "Menu.Shop.FreeCrate") ? button.hasBadge : Reads(button.words, "Menu.Shop.Free");
}

// Priority of buttons that make the player stronger; 0: none. First claim rewards, then equip better items, upgrade
// equipped ones until it's refused, then items that may become better.
int CPlaySessions::UpgradePriority(const SVisibleButton& button) const {
    constexpr int mostPresses = 2;
    if (const int* presses = withoutEffect.Find(button.words); presses && *presses > mostPresses)
        return 0;
    if (button.isFullCrate || Reads(button.words, "Menu.LevelUp.Claim") || IsGift(button))
        return 8;
    if (button.isSlotToFill)
        return 7;
    if (selected && ((selected->isBetter && Reads(button.words, "Menu.ItemDetail.Equip")) ||
                     (selected->isSkillOrPerk && Reads(button.words, "Menu.Shop.Confirm.Buy"))))
        return 6;
    if (!button.looksRefused && (button.isSkillOrPerk || Reads(button.words, "Menu.ItemDetail.Upgrade")))
        return 5;
    if (selected && selected->isItem && button.words == closes)
        return 4;
    return button.isBetter ? 3 : !button.canUpgrade ? 0 : button.isWorn ? 2 : button.isPromising ? 1 : 0;
}

// Among equal priorities, prefer the weakest item. Gives up after a while: some button may refuse without showing it.
const SVisibleButton* CPlaySessions::ChooseUpgrade(const std::vector<SVisibleButton>& buttons) const {
    constexpr float busy = 240;
    if (buttons.empty() || Time::ForegroundSinceStart() - lastFight > busy)
        return nullptr;
    const auto best = std::ranges::max_element(
        buttons, {}, [this](const SVisibleButton& one) { return std::pair(UpgradePriority(one), -one.power); });
    return UpgradePriority(*best) > 0 ? &*best : nullptr;
}

// Prefers buttons with a badge, then new ones. Buttons without effect become less likely.
const SVisibleButton* CPlaySessions::Choose(const std::vector<SVisibleButton>& buttons) const {
    const SVisibleButton* chosen = nullptr;
    float all = 0;
    for (const SVisibleButton& one : buttons) {
        if ((one.CostsMoney() && !spendsMoney) || IsHarmful(one.words))
            continue;
        const int* presses = withoutEffect.Find(one.words);
        float weight = 0.3f + one.width + (one.hasBadge && !one.isOpenPage ? 5.0f : 0.0f) +
                       (memory.pressed.Has(one.words) ? 0.0f : 1.0f) + ExtraWeight(one);
        weight /= 1 + static_cast<float>(presses ? *presses : 0);
        all += weight;
        if (Random::Value() * all <= weight)
            chosen = &one;
    }
    return chosen;
}

void CPlaySessions::Tap(const SVisibleButton& button) {
    for (auto* count : {&memory.pressed, &withoutEffect})
        count->Set(button.words, (count->Find(button.words) ? *count->Find(button.words) : 0) + 1);
    pressedLast = button.words;
    if (button.isItem || button.isSkillOrPerk)
        selected = button;
    else if (!Reads(button.words, "Menu.ItemDetail.Upgrade"))
        selected.reset();
    std::puts(Format("  {0:0} s: {1}", Time::ForegroundSinceStart(), OneLine(button.words)).c_str());
    constexpr int swipeEvery = 3; // presses without effect: some tutorials show a swipe
    if (button.words == VisibleUi::light && *withoutEffect.Find(button.words) % swipeEvery == 0)
        return Swipe(button.position, {0, static_cast<float>(Screen::Current().height) * 0.15f});
    SimulatedInput::Down(ownFinger, button.position);
    finger = button.position;
}

void CPlaySessions::Swipe(Vec2 from, Vec2 way) {
    swipeStepsLeft = 15;
    swipeStep = way / static_cast<float>(swipeStepsLeft);
    SimulatedInput::Down(ownFinger, from);
    finger = from;
}

void CPlaySessions::CheckForChange(const std::string& words) {
    const float time = Time::ForegroundSinceStart();
    if (words != lastText) {
        if (VisibleUi::WithoutCountdowns(words) != VisibleUi::WithoutCountdowns(lastText))
            withoutEffect.Set(pressedLast, 0);
        lastText = words;
        lastChange = time;
    }
    if (time - lastChange < patience)
        return;
    Log::Error(
        Format("Buttons have no effect in session {0}, second {1:0}: {2}", memory.session, time, OneLine(words)));
    framesLeft = 3;
}

// Saves a screenshot of the screen that it couldn't leave.
void CPlaySessions::GiveUp() {
    Window::SetVisible(true);
    if (--framesLeft > 0)
        return;
    Render::SaveScreenshot(Files::DataFolder() + "/stuck.png");
    Remember();
    App::Quit();
}

// Checks that this session starts with what the last one has shown.
void CPlaySessions::CompareWithLastSession() {
    for (const std::string& difference : GameInspector::Differences(*memory.shown))
        Log::Error(Format("Session {0} starts with other values: {1}", memory.session, difference));
    if (wasAskedOn != (memory.shown->rooms >= 0))
        Log::Error(
            Format("Session {0} {1}", memory.session,
                   wasAskedOn ? "offers to continue a completed run" : "doesn't offer to continue the last run"));
    memory.shown.reset();
}

// Returns true also while the result of a run is being read.
bool CPlaySessions::IsInterrupted() {
    if (interruptedAt == GameInspector::EMoment::None || GameInspector::Moment() != interruptedAt)
        return false;
    interruptedIn -= Time::RealDelta();
    if (interruptedIn > 0)
        return interruptedAt == GameInspector::EMoment::Result && interruptedIn < reading;
    constexpr const char* moments[] = {"", "in a fight", "at the revive question", "after a revival", "at the result"};
    // A killed game loses the progress of a fight since the last save, so only close it there.
    const bool isKilled = interruptedAt != GameInspector::EMoment::Fighting && Random::Value() < 0.5f;
    End(Format("{0} {1}", isKilled ? "killed" : "closed", moments[static_cast<int>(interruptedAt)]), isKilled);
    return true;
}

void CPlaySessions::End(std::string_view summary, bool isKilled) {
    std::puts(Format("session {0}, {1}: {2}", memory.session, memory.habit, summary).c_str());
    std::fflush(stdout);
    memory.shown = GameInspector::Shown();
    Remember();
    if (isKilled) {
        Threads::WaitForOrderedWork(); // after a revival, the saved run is still being written
        std::_Exit(0);
    }
    App::Quit();
}

Routine CPlaySessions::Leave() {
    while (!CompareWithServer())
        co_await RealSeconds(1);
    const std::string summary = Format("{0}; fought in {1}; {2} MB", GameInspector::Summary(),
                                       endedIn.empty() ? "no room" : endedIn, GameInspector::Megabytes());
    CheckMemory();
    if (Contains(screenshotSessions, memory.session))
        co_await PageScreenshots::Take(Files::DataFolder() + "/session-" + ToText(memory.session));
    if (++sessionsPlayed < sessionsPerStart) {
        std::puts(Format("session {0}, {1}: {2}", memory.session, memory.habit, summary).c_str());
        App::SetPaused(true); // until the next session
        co_return Begin();
    }
    constexpr float killsTheGame = 0.25f;
    End(summary, Random::Value() < killsTheGame);
}

// The wheel may still turn, and rewards may still fly to their counters: report only differences that stay, and each
// only once.
bool CPlaySessions::CompareWithServer() {
    constexpr float flight = 10;
    const float now = Time::ForegroundSinceStart();
    OrderedMap<std::string, SDifference> still;
    bool isPending = false;
    for (const std::string& difference : GameInspector::Differences()) {
        const SDifference* known = differences.Find(difference);
        SDifference entry = known ? *known : SDifference{now};
        const bool stays = now - entry.since > flight;
        if (stays && !std::exchange(entry.isReported, true))
            Log::Error("Client and server differ: " + difference);
        isPending |= !stays;
        still.Set(difference, entry);
    }
    differences = std::move(still);
    return !isPending;
}

// The first session runs tutorials and loads content; after the second one, memory must not grow.
void CPlaySessions::CheckMemory() {
    constexpr float much = 1.05f;
    const int now = GameInspector::Megabytes();
    if (sessionsPlayed == 1)
        megabytes = now;
    else if (sessionsPlayed > 1 && static_cast<float>(now) > static_cast<float>(megabytes) * much)
        Log::Error(Format("The game uses {0} MB; after the second session it was {1} MB", now, megabytes));
}
