/*
 * Plays the game through the buttons on its screen, one evening for each start of the program.
 * OnStart reads what is remembered, sets the clock to the evening and loads the connecting screen.
 * From then on OnUpdate lifts the finger, waits while a fight goes on or, at random intervals,
 * lets Look choose the next press. Watch gives up when the words on the screen stay the same for
 * too long, and Leave ends the evening after enough fights. Memory is saved at the start and again
 * at either end.
 */
#include "tests/content/evenings/CEvenings.h"
#include "app/config/CConfigServer.h"
#include "engine/texts/CTranslation.h"
#include "platform/core/Log.h"
#include "platform/core/Threads.h"
#include "platform/device/Fingers.h"
#include "platform/device/Window.h"
#include "platform/maths/Random.h"
#include "platform/render/Render.h"
#include "platform/scene/App.h"
#include "platform/scene/Scenes.h"
#include "platform/storage/Files.h"
#include "platform/storage/Json.h"
#include "platform/text/Format.h"
#include "tests/content/evenings/Referee.h"
#include "tests/content/evenings/Sight.h"
#include <cstdio>

DESCRIBE(CEvenings::SMemory)
    FIELDS(evening, pressed)
END

DESCRIBE(CEvenings, CExtendedBehaviour)
    ORDER(-50) // sees the world as the last picture showed it
    FIELDS(fights, longest, patience, pays, arrivesAt)
END

constexpr int ownFinger = 2; // CFinger fights with two others

static std::string Path() { return Files::DataFolder() + "/finger.json"; }

// Each evening is a day later, for the phone and for the server at home.
void CEvenings::OnStart() {
    Scenes::Keep(GetObject());
    if (std::optional<Bytes> file = Files::Read(Path()))
        Json::Fill(memory, AsText(*file));
    // Counted and saved before anything is played, so an evening that breaks off still moves the
    // next one on. The first one begins on 2 March 2025 at 19:00.
    memory.evening++;
    now = std::chrono::sys_days(std::chrono::year(2025) / 3 / 1) + std::chrono::days(memory.evening) +
          std::chrono::hours(19);
    Time::Freeze(now);
    Remember();
    CConfigServer& server = *CConfigServer::Instance();
    server.likeABossPlayer = memory.evening == 1 && arrivesAt != EChapterId::None;
    server.likeABossMaxChapter = arrivesAt;
    Scenes::Load("_ConnectingScreen");
}

void CEvenings::Remember() { Files::Write(Path(), AsBytes(Json::Write(memory))); }

void CEvenings::OnUpdate() {
    // The clock follows real time, so it goes on while the game is paused or slowed.
    now += std::chrono::duration_cast<TimePoint::duration>(std::chrono::duration<float>(Time::RealDelta()));
    Time::Freeze(now);
    if (framesLeft > 0)
        return GiveUp();
    // A tap takes two updates: Tap puts the finger down and the next update lifts it. This stands
    // before the check for a fight, so a press that starts a battle is not held down in it.
    if (finger) {
        Fingers::Up(ownFinger);
        finger.reset();
        return;
    }
    if (Referee::IsFighting()) { // the other finger's turn
        // One run counts once: the flag is spent on the first update of a fight and comes back
        // only when Look finds the main menu at rest. Training spends it too, but adds nothing.
        fought += std::exchange(isAtHome, false) && !Referee::IsTraining();
        lastNews = lastFight = Time::RealSinceStart();
        return;
    }
    if (Time::RealSinceStart() < nextLook)
        return;
    nextLook = Time::RealSinceStart() + Random::Range(0.5f, 1.2f);
    Look();
}

void CEvenings::Look() {
    const std::vector<SSeenButton> buttons = Sight::Buttons();
    const std::string words = Sight::Words();
    Watch(words);
    if (Referee::IsAtRest()) {
        isAtHome = true;
        CConfigServer::Instance()->likeABossPlayer = false; // he has arrived, and may sign in elsewhere
    }
    // He leaves only from the main menu, so a run that outlasts the time limit is first played to
    // its end.
    if (Referee::IsAtRest() && (fought >= fights || Time::RealSinceStart() > longest))
        return Leave();
    if (const SSeenButton* button = Choose(buttons))
        Tap(*button);
}

static std::string OneLine(std::string_view words) {
    constexpr size_t longest = 300;
    std::string line(words.substr(0, longest));
    std::ranges::replace(line, '\n', '|');
    return line;
}

// "4.99 EUR"
static bool CostsMoney(std::string_view words) {
    // Here i is the first digit after the point. In "4.99 EUR" it is 2: the point is at 1, the
    // space at 4, E at 5 and R at 7.
    for (size_t i = 2; i + 5 < words.size(); i++)
        if (words[i - 1] == '.' && std::isdigit(words[i]) && words[i + 2] == ' ' && std::isupper(words[i + 3]) &&
            std::isupper(words[i + 5]))
            return true;
    return false;
}

static bool Reads(std::string_view words, const char* key) {
    // Every string starts with an empty one, so without this test a missing text would match all
    // buttons.
    const std::string text = CTranslation::IsNull() ? "" : CTranslation::Instance()->GetText(key);
    return !text.empty() && words.starts_with(text);
}

// Nobody goes to battle unarmed, or ends it all on the second evening.
static bool IsFolly(std::string_view words) {
    return Reads(words, "Menu.ItemDetail.Unequip") || Reads(words, "Menu.DeleteAccount.Title");
}

// He came to fight: after a while at home he looks for the place where battles begin.
float CEvenings::Longing(std::string_view words) const {
    constexpr float stay = 90;
    if (Time::RealSinceStart() - lastFight < stay)
        return 0;
    return Reads(words, "Menu.Map.Battle") ? 20 : Reads(words, "Menu.Page.Map") ? 4 : 0;
}

// What shines is likelier than what is new, and that than the rest; whatever did nothing is soon left alone.
const SSeenButton* CEvenings::Choose(const std::vector<SSeenButton>& buttons) const {
    const SSeenButton* chosen = nullptr;
    float all = 0;
    for (const SSeenButton& one : buttons) {
        if ((CostsMoney(one.words) && !pays) || IsFolly(one.words))
            continue;
        const int* vain = inVain.Find(one.words);
        // A shining button of width 0.2, never pressed, weighs 0.3 + 0.2 + 2 + 1 = 3.5. After two
        // presses in vain it is no longer new and weighs 2.5 / 3, about 0.83.
        float wish = 0.3f + one.width + (one.shines ? 2.0f : 0.0f) + (memory.pressed.Has(one.words) ? 0.0f : 1.0f) +
                     Longing(one.words);
        wish /= 1 + static_cast<float>(vain ? *vain : 0);
        all += wish;
        // A weighted draw in one pass: each button replaces the choice with the chance wish / all.
        // With weights 1 and 3 the second wins three times in four. The result is null if every
        // button was skipped.
        if (Random::Value() * all <= wish)
            chosen = &one;
    }
    return chosen;
}

void CEvenings::Tap(const SSeenButton& button) {
    for (auto* count : {&memory.pressed, &inVain})
        count->Set(button.words, (count->Find(button.words) ? *count->Find(button.words) : 0) + 1);
    pressedLast = button.words;
    Fingers::Down(ownFinger, button.place);
    finger = button.place;
    std::puts(Format("  {0:0} s: {1}", Time::RealSinceStart(), OneLine(button.words)).c_str());
}

void CEvenings::Watch(const std::string& words) {
    const float time = Time::RealSinceStart();
    // Any change of the words counts as an effect of the last press and clears its vain count.
    if (words != seen) {
        inVain.Set(pressedLast, 0);
        seen = words;
        lastNews = time;
    }
    if (time - lastNews < patience)
        return;
    Log::Error(Format("No press has an effect, evening {0}, second {1:0}: {2}", memory.evening, time, OneLine(words)));
    // Counts 3, 2, 1: the picture is taken in the third update from here, after the window has
    // been set to watched.
    framesLeft = 3;
}

// What he could not get out of is kept as a picture.
void CEvenings::GiveUp() {
    Window::SetWatched(true);
    if (--framesLeft > 0)
        return;
    Render::SavePicture(Files::DataFolder() + "/stuck.png");
    Remember();
    App::Quit();
}

void CEvenings::Leave() {
    Referee::Judge();
    std::puts(Format("evening {0}: {1}", memory.evening, Referee::Story()).c_str());
    // std::_Exit need not flush the output, and it runs no destructors, so the story and the
    // memory must both be out before it.
    std::fflush(stdout);
    Remember();
    constexpr float killsTheGame = 0.25f;
    if (Random::Value() < killsTheGame)
        std::_Exit(0);
    App::Quit();
}
