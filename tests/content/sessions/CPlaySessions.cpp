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
    FIELDS(evening, habit, pressed, shown)
END

DESCRIBE(CPlaySessions, CExtendedBehaviour)
    ORDER(-50) // sees the world as the last picture showed it
    FIELDS(fights, longest, patience, pays, breaksOff, inOneGo, pictured, guest)
END

constexpr int ownFinger = 2; // CBot fights with two others
constexpr const char* closes = "icon:cancel";
constexpr float reading = 5; // seconds over what he has won

static std::string Path() { return Files::DataFolder() + "/finger.json"; }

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
    if (guest && memory.evening == 1)
        GameInspector::Invite(*guest);
    Scenes::Load("_ConnectingScreen");
}

// Each evening is a day later, for the phone and for the server at home.
void CPlaySessions::Begin() {
    memory.evening++;
    const TimePoint slept = Time::UtcNow();
    Time::Freeze(std::chrono::sys_days(std::chrono::year(2025) / 3 / 1) + std::chrono::days(memory.evening) +
                 std::chrono::hours(19));
    if (lived > 0)
        Clock::Skip(std::chrono::duration<float>(Time::UtcNow() - slept).count());
    App::SetPaused(false);
    Remember();
    begun = lastNews = lastFight = Time::ForegroundSinceStart();
    nextLook = begun + 1;
    fought = 0;
    isSpent = isLeaving = false;
    ends.clear();
    breakAt = GameInspector::EMoment::None;
    if (Random::Value() < breaksOff)
        DrawBreak();
}

void CPlaySessions::DrawBreak() {
    using enum GameInspector::EMoment;
    constexpr struct {
        GameInspector::EMoment at;
        float from, to;
    } moments[] = {{Fighting, 0, 120}, {Asked, 0, 6}, {Risen, 0, 0}, {Ending, reading, reading + 4}};
    const auto& moment = Random::Pick(std::span(moments));
    breakAt = moment.at;
    breakIn = Random::Range(moment.from, moment.to);
}

void CPlaySessions::Remember() { Files::Write(Path(), AsBytes(Json::Write(memory))); }

void CPlaySessions::OnUpdate() {
    if (framesLeft > 0)
        return GiveUp();
    if (memory.shown && GameInspector::HasBegun())
        Recognise();
    if (BreaksOff())
        return;
    if (finger && pacesLeft > 0) {
        pacesLeft--;
        *finger += pace;
        return SimulatedInput::Move(ownFinger, *finger);
    }
    if (finger) {
        SimulatedInput::Up(ownFinger);
        finger.reset();
        return;
    }
    if (isLeaving)
        return;
    if (GameInspector::IsFighting()) { // the other finger's turn
        if (!GameInspector::IsTraining()) {
            fought += std::exchange(isAtHome, false);
            place = GameInspector::Place();
        }
        lastNews = lastFight = Time::ForegroundSinceStart();
        disputes.Clear();
        return;
    }
    if (Time::ForegroundSinceStart() < nextLook)
        return;
    nextLook = Time::ForegroundSinceStart() + Random::Range(0.5f, 1.2f);
    Look();
}

void CPlaySessions::Look() {
    const std::vector<SSeenButton> buttons = VisibleUi::Buttons();
    const std::string words = VisibleUi::Words();
    Watch(words);
    wasAskedOn |= words.find(Written("Dialog.LoadFromSave.Content")) != words.npos;
    isSpent |=
        Reads(pressedLast, "Menu.Map.Battle") && words.find(Written("Menu.Tooltip.NotEnoughEnergy")) != words.npos;
    if (GameInspector::IsAtRest()) {
        isAtHome = true;
        Agrees();
        if (!place.empty())
            ends += (ends.empty() ? "" : ", ") + std::exchange(place, {});
        if (HasHadEnough()) {
            constexpr int sure = 3;
            isLeaving = ++calm == sure;
            if (isLeaving)
                StartRoutine(Leave());
            return;
        }
    }
    calm = 0;
    canForge = std::ranges::any_of(buttons, [](auto& one) { return one.shines && Reads(one.words, "Menu.Page.Gear"); });
    if (const SSeenButton* button = ChooseGrowth(buttons))
        return Tap(*button);
    // Beyond the rim may lie another gift, or what the page's own badge means; on the map it is the newest chapter.
    const bool isCalled = Reads(pressedLast, "Menu.LevelUp.Claim") ||
                          std::ranges::any_of(buttons, [](auto& one) { return one.shines && one.isOpen; });
    const float looksFurther = isCalled ? 0.3f : 0.12f;
    const Vec2 screen{static_cast<float>(Screen::Current().width), static_cast<float>(Screen::Current().height)};
    const bool isOnMap = std::ranges::any_of(buttons, [](auto& one) { return Reads(one.words, "Menu.Map.Battle"); });
    if (Random::Value() < looksFurther)
        return Swipe(screen * 0.6f, {0, screen.y * (isOnMap ? -0.15f : Random::Range(-0.3f, 0.4f))});
    if (const SSeenButton* button = Choose(buttons))
        Tap(*button);
}

bool CPlaySessions::HasHadEnough() const {
    return isSpent || (memory.habit != EHabit::Tireless && fought >= fights) ||
           Time::ForegroundSinceStart() - begun > longest * (memory.habit == EHabit::Tireless ? 2.0f : 1.0f);
}

static std::string OneLine(std::string_view words) {
    constexpr size_t longest = 300;
    std::string line(words.substr(0, longest));
    std::ranges::replace(line, '\n', '|');
    return line;
}

// Nobody goes to battle unarmed or worse armed, speaks another language or ends it all on the second evening.
bool CPlaySessions::IsFolly(std::string_view words) const {
    return Reads(words, "Menu.ItemDetail.Unequip") || Reads(words, "Menu.DeleteAccount.Title") ||
           (Reads(words, "Menu.ItemDetail.Equip") && !(held && held->isBetter)) ||
           std::ranges::any_of(EnumValues<ELanguage>(),
                               [&](ELanguage one) { return words == Written("Localization." + EnumName(one)); });
}

// He came to fight: after a while at home he sees to what makes him stronger, then looks for the place where battles
// begin. Some come for the films, too.
float CPlaySessions::Longing(const SSeenButton& button) const {
    constexpr float stay = 90;
    if (memory.habit == EHabit::LovesAds && (button.promisesAd || button.words == "Watched"))
        return 8;
    constexpr float gain = 5;
    const float atHome = Time::ForegroundSinceStart() - lastFight;
    if (atHome > stay) // and what lies behind him brings him no further
        return Reads(button.words, "Menu.Map.Back")     ? 100
               : Reads(button.words, "Menu.Map.Battle") ? 20
               : Reads(button.words, "Menu.Page.Map")   ? 4
                                                        : 0;
    if (atHome < stay / 3) // gifts first: they may bring parts
        return 0;
    for (const char* way : {"Menu.Page.Gear", "Menu.Page.Skills", "Menu.Page.Hunters"})
        if (button.shines && !button.isOpen && Reads(button.words, way))
            return 2 * gain;
    for (const char* shelf : {"Menu.Inventory.Weapons", "Menu.Inventory.Armour", "Menu.Inventory.Others"})
        if (canForge && !button.isOpen && Reads(button.words, shelf))
            return gain;
    return 0;
}

// The crate that fills by itself is called free as well: a badge tells when it is there.
static bool IsGift(const SSeenButton& button) {
    return Reads(button.words, "Menu.Shop.FreeCrate") ? button.shines : Reads(button.words, "Menu.Shop.Free");
}

// What makes him stronger; 0: it doesn't. He takes what is given, wears the better thing, forges what he wears until
// the button refuses, and then what may become better.
int CPlaySessions::Urgency(const SSeenButton& button) const {
    constexpr int tries = 2;
    if (const int* vain = inVain.Find(button.words); vain && *vain > tries)
        return 0;
    if (button.hops || Reads(button.words, "Menu.LevelUp.Claim") || IsGift(button))
        return 8;
    if (button.isOffered)
        return 7;
    if (held && ((held->isBetter && Reads(button.words, "Menu.ItemDetail.Equip")) ||
                 (held->isLesson && Reads(button.words, "Menu.Shop.Confirm.Buy"))))
        return 6;
    if (!button.refuses && (button.isLesson || Reads(button.words, "Menu.ItemDetail.Upgrade")))
        return 5;
    if (held && held->isThing && button.words == closes)
        return 4;
    return button.isBetter ? 3 : !button.canGrow ? 0 : button.isWorn ? 2 : button.isPromising ? 1 : 0;
}

// Among equals the weakest. Once he has been busy for long, something refuses that looks as if it didn't.
const SSeenButton* CPlaySessions::ChooseGrowth(const std::vector<SSeenButton>& buttons) const {
    constexpr float busy = 240;
    if (buttons.empty() || Time::ForegroundSinceStart() - lastFight > busy)
        return nullptr;
    const auto best = std::ranges::max_element(
        buttons, {}, [this](const SSeenButton& one) { return std::pair(Urgency(one), -one.power); });
    return Urgency(*best) > 0 ? &*best : nullptr;
}

// What shines is likelier than what is new, and that than the rest; whatever did nothing is soon left alone.
const SSeenButton* CPlaySessions::Choose(const std::vector<SSeenButton>& buttons) const {
    const SSeenButton* chosen = nullptr;
    float all = 0;
    for (const SSeenButton& one : buttons) {
        if ((one.CostsMoney() && !pays) || IsFolly(one.words))
            continue;
        const int* vain = inVain.Find(one.words);
        float wish = 0.3f + one.width + (one.shines && !one.isOpen ? 5.0f : 0.0f) +
                     (memory.pressed.Has(one.words) ? 0.0f : 1.0f) + Longing(one);
        wish /= 1 + static_cast<float>(vain ? *vain : 0);
        all += wish;
        if (Random::Value() * all <= wish)
            chosen = &one;
    }
    return chosen;
}

void CPlaySessions::Tap(const SSeenButton& button) {
    for (auto* count : {&memory.pressed, &inVain})
        count->Set(button.words, (count->Find(button.words) ? *count->Find(button.words) : 0) + 1);
    pressedLast = button.words;
    if (button.isThing || button.isLesson)
        held = button;
    else if (!Reads(button.words, "Menu.ItemDetail.Upgrade"))
        held.reset();
    std::puts(Format("  {0:0} s: {1}", Time::ForegroundSinceStart(), OneLine(button.words)).c_str());
    constexpr int understands = 2; // after so many taps: the hand over the light shows a swipe
    if (button.words == VisibleUi::light && *inVain.Find(button.words) > understands)
        return Swipe(button.place, {0, static_cast<float>(Screen::Current().height) * 0.15f});
    SimulatedInput::Down(ownFinger, button.place);
    finger = button.place;
}

void CPlaySessions::Swipe(Vec2 from, Vec2 way) {
    pacesLeft = 15;
    pace = way / static_cast<float>(pacesLeft);
    SimulatedInput::Down(ownFinger, from);
    finger = from;
}

void CPlaySessions::Watch(const std::string& words) {
    const float time = Time::ForegroundSinceStart();
    if (words != seen) {
        if (VisibleUi::WithoutClocks(words) != VisibleUi::WithoutClocks(seen))
            inVain.Set(pressedLast, 0);
        seen = words;
        lastNews = time;
    }
    if (time - lastNews < patience)
        return;
    Log::Error(Format("No press has an effect, evening {0}, second {1:0}: {2}", memory.evening, time, OneLine(words)));
    framesLeft = 3;
}

// What he could not get out of is kept as a picture.
void CPlaySessions::GiveUp() {
    Window::SetVisible(true);
    if (--framesLeft > 0)
        return;
    Render::SavePicture(Files::DataFolder() + "/stuck.png");
    Remember();
    App::Quit();
}

// Whether it begins with what the last one has shown.
void CPlaySessions::Recognise() {
    for (const std::string& difference : GameInspector::Differences(*memory.shown))
        Log::Error(Format("Evening {0} begins otherwise: {1}", memory.evening, difference));
    if (wasAskedOn != (memory.shown->rooms >= 0))
        Log::Error(Format("Evening {0} {1}", memory.evening,
                          wasAskedOn ? "asks about a run that was over" : "forgets a run that could go on"));
    memory.shown.reset();
}

// True also while he only reads.
bool CPlaySessions::BreaksOff() {
    if (breakAt == GameInspector::EMoment::None || GameInspector::Moment() != breakAt)
        return false;
    breakIn -= Time::RealDelta();
    if (breakIn > 0)
        return breakAt == GameInspector::EMoment::Ending && breakIn < reading;
    constexpr const char* places[] = {"", "in a fight", "where he lay", "as he had risen", "over what he had won"};
    // What a fight has brought since the last save goes with a game that is killed.
    const bool isKilled = breakAt != GameInspector::EMoment::Fighting && Random::Value() < 0.5f;
    End(Format("{0} {1}", isKilled ? "killed" : "closed", places[static_cast<int>(breakAt)]), isKilled);
    return true;
}

void CPlaySessions::End(std::string_view story, bool isKilled) {
    std::puts(Format("evening {0}, {1}: {2}", memory.evening, memory.habit, story).c_str());
    std::fflush(stdout);
    memory.shown = GameInspector::Shown();
    Remember();
    if (isKilled) {
        Threads::WaitForOrderedWork(); // as he rises, the run that he goes on with is still on its way to the disk
        std::_Exit(0);
    }
    App::Quit();
}

Routine CPlaySessions::Leave() {
    while (!Agrees())
        co_await RealSeconds(1);
    const std::string story = Format("{0}; fought in {1}; {2} MB", GameInspector::Story(),
                                     ends.empty() ? "no room" : ends, GameInspector::Megabytes());
    WatchMemory();
    if (std::ranges::count(pictured, memory.evening))
        co_await PageScreenshots::Take(Files::DataFolder() + "/evening-" + ToText(memory.evening));
    if (++lived < inOneGo) {
        std::puts(Format("evening {0}, {1}: {2}", memory.evening, memory.habit, story).c_str());
        App::SetPaused(true); // overnight
        co_return Begin();
    }
    constexpr float killsTheGame = 0.25f;
    End(story, Random::Value() < killsTheGame);
}

// A wheel may still turn, and a gain may still fly to the purse: only what stays is a fault, and is told once.
bool CPlaySessions::Agrees() {
    constexpr float flight = 10;
    const float now = Time::ForegroundSinceStart();
    OrderedMap<std::string, SDispute> still;
    bool isOpen = false;
    for (const std::string& difference : GameInspector::Differences()) {
        const SDispute* known = disputes.Find(difference);
        SDispute dispute = known ? *known : SDispute{now};
        const bool stays = now - dispute.since > flight;
        if (stays && !std::exchange(dispute.isTold, true))
            Log::Error("Phone and server differ: " + difference);
        isOpen |= !stays;
        still.Set(difference, dispute);
    }
    disputes = std::move(still);
    return !isOpen;
}

// The first evening teaches and loads; from the second one on nothing may be left behind.
void CPlaySessions::WatchMemory() {
    constexpr float much = 1.05f;
    const int now = GameInspector::Megabytes();
    if (lived == 1)
        megabytes = now;
    else if (lived > 1 && static_cast<float>(now) > static_cast<float>(megabytes) * much)
        Log::Error(Format("The game holds {0} MB, and held {1} MB after the second evening", now, megabytes));
}
