/*
 * Picks the first destination from the tutorial state and a debug switch, and tells which bundles
 * and how much disk space the start needs. The functions keep no state. Bundle ids of different
 * enums end up in one list of ints, in the order they are first needed.
 */
#include "app/StartPlan.h"
#include "app/bundles/CChapterDownloader.h"
#include "app/config/CConfigDebug.h"
#include "data/ids/EBundleId.h"
#include "data/ids/EChapterId.h"
#include "data/ids/ESceneBundleId.h"
#include "platform/storage/FreeSpace.h"

StartPlan::EDestination StartPlan::DestinationFor(ETutorialState state, ESkiptutorial skips) {
    const bool isNew = state == ETutorialState::None || state == ETutorialState::FirstIntroCompleted;
    // SkipIntro doesn't count here: a new player with that switch still gets the tutorial.
    if (!isNew || skips == ESkiptutorial::SkipMenu)
        return EDestination::Menu;
    return skips == ESkiptutorial::SkipIngame ? EDestination::SkipTutorial : EDestination::Tutorial;
}

std::vector<int> StartPlan::BundlesFor(bool isTutorial, EChapterId maxChapter, int languageBundle) {
    std::vector<int> bundles;
    auto need = [&bundles](auto id) {
        const int number = static_cast<int>(id);
        // Dropping 0 lets callers pass a language without its own bundle unchecked.
        if (number != 0 && !Contains(bundles, number))
            bundles.push_back(number);
    };
    need(ESceneBundleId::Tutorial);
    need(EBundleId::TutorialCore);
    need(EBundleId::OrwynEngine);
    need(EBundleId::FontsCore);
    need(languageBundle);
    if (isTutorial)
        return bundles;
    need(EBundleId::Equpment);
    need(ESceneBundleId::Chapter1);
    need(EBundleId::MainMenuCore);
    need(EBundleId::Chapter1Core);
    for (int bundle : CChapterDownloader::GetBundlesForChapter(maxChapter))
        need(bundle);
    return bundles;
}

bool StartPlan::HasRoomFor(int64_t kilobytes) {
    constexpr int64_t reserve = 20 * 1024; // KB kept free for saves
    // Free space is in bytes: a download of 102400 KB needs more than 122880 KB free, exactly that
    // much is refused.
    return Files::FreeSpace() / 1024 > kilobytes + reserve;
}
