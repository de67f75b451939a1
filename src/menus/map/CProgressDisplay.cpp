/*
 * Shows one chapter with its island, title, progress bar and lock, and plays what a run has
 * changed. currentChapter is the chapter on display; Refresh aligns it with selectedChapter in the
 * account and redraws what depends on it. Resolve compares the old progress with the new record,
 * runs the bar and then unlocks or selects the next chapter. If the map is hidden, the unlock
 * waits in toUnlock until SetActive. Lock is held during these steps, and the paths that take it
 * have to release it at their end.
 */
#include "menus/map/CProgressDisplay.h"
#include "account/CLocalUserInfo.h"
#include "app/widgets/CButtonDebugger.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/CResources.h"
#include "data/records/CConfigChapter.h"
#include "engine/AsyncResult.h"
#include "engine/CExtension.h"
#include "engine/COrwynEngine.h"
#include "engine/CRoutineExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "engine/texts/ToLocalUpper.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/main/CMainTabs.h"
#include "menus/map/CChapterDownloadBar.h"
#include "menus/map/CChapterModelDisplay.h"
#include "menus/map/CChapterSwipeHelp.h"
#include "menus/map/CMapMenu.h"
#include "menus/map/CProgressDisplayPoint.h"
#include "menus/map/CRewardElsewhere.h"
#include "menus/map/CRewardHint.h"
#include "menus/map/MapRules.h"
#include "menus/rewards/CRewardClaims.h"
#include "menus/shop/Offers.h"
#include "net/client/CServerHits.h"
#include "net/records/CTransportUserInfo.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/core/Log.h"
#include "platform/scene/Time.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Slider.h"
#include "platform/ui/Text.h"
#include "services/CAnalytics.h"
#include "ui/widgets/CClickDragControl.h"
#include "ui/widgets/CTweener.h"
#include "ui/widgets/CVandParticlesModule.h"

DESCRIBE(CProgressDisplay, CExtendedBehaviour)
    FIELDS(currentChapterText, maxLevelText, scrapBoostText, backButtonText, elsewhereText, comingSoonText,
           progressSlider, progressPoints, progressAnimDuration, progressAnimCurve, particleTransform, handleTweener,
           sliderGroup, comingSoonGroup, lockCanvasGroup, titleCanvasGroup, backButtonCanvasGroup,
           scrapBoostCanvasGroup, backButton, newsButton, sliderHandleButton, newsPage, newsPageId, rewardElsewhere,
           rewardHint, downloadBar, chapterModel, dragControl, unlockAnimation)
    ATTRIBUTES(NEEDED(currentChapterText, maxLevelText, scrapBoostText, backButtonText, elsewhereText, progressSlider,
                      progressPoints, handleTweener, backButton, newsButton, sliderHandleButton, rewardElsewhere,
                      rewardHint, downloadBar, chapterModel, dragControl, unlockAnimation))
END

namespace {
constexpr uint32_t progressSound = 1306435193, arrivedSound = 27895647, unlockSound = 2320480713;
constexpr float newsButtonWidth = 180;

CLocalInfoPlayerProgress& Progress() { return Account().playerProgress; }
CMainTabs* Pages() { return CMainMenu::Instance()->MainTabs(); }
CMapMenu* Map() { return CMainMenu::Instance()->GetMenu<CMapMenu>(); }
// The canvas groups aren't among the NEEDED fields, so an unset one is skipped here.
void Show(const Ref<CanvasGroup>& group, bool state) {
    if (group)
        CExtension::SetEnableCanvas(*group, state);
}
// A chapter missing from the configuration counts as 0.
int OrderOf(EChapterId chapter) {
    const auto* known = CConfigGameValues::chapters()[chapter];
    return known ? known->chapterOrder : 0;
}
} // namespace

void CProgressDisplay::Init() {
    // A selection of None, or one without a configuration, falls back to the highest unlocked
    // chapter before anything is drawn from it.
    if (!CResources::GetChapterConfig(Progress().selectedChapter) || Progress().selectedChapter == EChapterId::None)
        Progress().selectedChapter = Progress().MaxChapter;
    // A beforeReward of 7 with chapter 5 selected is kept, because the player still has a way
    // back. With 5 stored and 7 selected there is nothing to return to.
    if (Progress().beforeReward < Progress().selectedChapter) // he has stayed in the newer chapter
        Progress().beforeReward = EChapterId::None;
    chapterModel->Init();
    // The end of a download can make the shown chapter playable, so the buttons are worked out
    // again with each state the bar reports.
    downloadBar->StateChanged += Bind<&CProgressDisplay::SetPlayableState>(this);
    // A swipe up passes false and a swipe down true. GoToReward also passes false after the swipe
    // tutorial, to reach an earlier chapter.
    Get<CClickDragControl>() // also receives the swipes over buttons and islands
        ->Init()
        .OnDragUp([this](PointerEvent&) { SwitchChapter(false, false); })
        .OnDragDown([this](PointerEvent&) { SwitchChapter(true, false); });
    dragControl->Init().OnTap([this](PointerEvent&) { OpenChapterProgressMenu(); });
    CButtonDebugger::OnClickAddListener(backButton.Get(), Bind<&CProgressDisplay::SelectMax>(this));
    CButtonDebugger::OnClickAddListener(newsButton.Get(), Bind<&CProgressDisplay::OpenNews>(this));
    CButtonDebugger::OnClickAddListener(sliderHandleButton.Get(),
                                        Bind<&CProgressDisplay::OpenChapterProgressMenu>(this));
    CButtonDebugger::OnClickAddListener(rewardHint->CachedButton(),
                                        Bind<&CProgressDisplay::OpenChapterProgressMenu>(this));
    // Has to be known before Refresh below: SetPlayableState derives the button's place from it on
    // each call, so that repeated shifts don't add up.
    backButtonPosition = backButton->GetTransform().LocalPosition();
    rewardElsewhere->Init();
    if (CRewardClaims* claims = CRewardClaims::Current())
        claims->Changed += Bind<&CProgressDisplay::SetRewardHints>(this);
    Refresh();
    // Refresh sets the model only if the selection differs from currentChapter's initial value;
    // this call covers the case where they are equal.
    chapterModel->SetChapterModel(currentChapter);
    SetRewardHints();
    ShowGUI(true);
    CTranslation::Instance()->OnLanguageChanged += Bind(this, [this](CTranslation&) {
        Refresh();
        SetRewardHints();
    });
}

// On opening, a waiting unlock takes precedence over the return from a reward, since both select a
// chapter and would compete.
void CProgressDisplay::SetActive(bool state) {
    chapterModel->SetActive(state);
    if (state && toUnlock != EChapterId::None) {
        // Emptied before the routine starts, so that closing and opening the map again doesn't
        // unlock the same chapter twice. Unlock releases the lock taken here.
        const EChapterId next = std::exchange(toUnlock, EChapterId::None);
        Lock(true);
        StartRoutine(Unlock(Progress().MaxSeenChapter, next));
    } else if (state) {
        ReturnFromReward();
    }
}

// --- Appearance ------------------------------------------------------------------------------------------------------

void CProgressDisplay::Refresh() {
    if (currentChapter != Progress().selectedChapter) { // a new record has changed it
        currentChapter = Progress().selectedChapter;
        chapterModel->SetChapterModel(currentChapter);
    }
    const CConfigChapter* config = CResources::GetChapterConfig(currentChapter);
    // Without a configuration the interval is 0, which AnimateProgress treats as nothing to
    // animate.
    roomsPerPoint = config ? config->progressBarPointsInterval : 0;
    const CTranslation& texts = *CTranslation::Instance();
    // The order number serves twice, as the visible prefix and within the text key: order 3 shows
    // "3. " followed by the text of Chapter.3.DisplayName in capitals.
    if (currentChapter == EChapterId::ComingSoon)
        currentChapterText->SetText(texts.GetText("Chapter.ComingSoon.DisplayName"));
    else
        currentChapterText->SetText(
            Format("{0}. {1}", OrderOf(currentChapter),
                   ToLocalUpper(texts.GetText(Format("Chapter.{0}.DisplayName", OrderOf(currentChapter))))));
    backButtonText->SetText(texts.GetText("Menu.Map.Back", OrderOf(Progress().MaxChapter)));
    SetPlayableState();
    // A factor of 1 changes nothing, so the boost appears from 2 upwards.
    Show(scrapBoostCanvasGroup, Account().scrapBoost >= 2);
    scrapBoostText->SetText(Format("{0}x", Account().scrapBoost));
    // Comes after currentChapter and roomsPerPoint have been updated, because the rooms are
    // computed from both.
    SetSlider();
}

void CProgressDisplay::SetPlayableState() {
    const bool isKnown = currentChapter != EChapterId::ComingSoon;
    const bool isReached = isKnown && currentChapter <= Progress().MaxSeenChapter;
    ShowLock();
    chapterModel->SetLight(isReached, isKnown);
    // A chapter that isn't reached is passed as None. This has to come before IsFinished, whose
    // answer would otherwise belong to the chapter shown before.
    downloadBar->SetDownloadState(isReached ? currentChapter : EChapterId::None);
    const bool isFinished = downloadBar->IsFinished();
    // The newest chapter isn't reached yet while it unlocks.
    Show(backButtonCanvasGroup, !isReached && isFinished && currentChapter != Progress().MaxChapter);
    // For future content the button moves aside by 180 to leave room for the news button, which is
    // shown only there.
    backButton->GetTransform().SetLocalPosition(backButtonPosition - Vec3{isKnown ? 0 : newsButtonWidth, 0, 0});
    newsButton->GetObject().SetActive(!isKnown);
    // A quick press after a run would start the finished chapter again, because the next one is shown after all gains.
    const bool isNextComing = currentChapter == Progress().MaxChapter && Account().MaxReachedChapter() > currentChapter;
    // If chapter 3 is both shown and the highest unlocked one while chapter 4 has already been
    // reached, the buttons stay hidden although chapter 3 could be played.
    if (CMapMenu* map = Map())
        map->ShowBattleButtons(isReached && isFinished && !isNextComing);
}

// The slider and the coming-soon group exclude each other. ShowLock comes last because it reads
// the title's alpha, which the first call has just changed.
void CProgressDisplay::ShowGUI(bool state) {
    const bool isKnown = currentChapter != EChapterId::ComingSoon;
    Show(titleCanvasGroup, state);
    rewardElsewhere->SetVisible(state);
    Show(sliderGroup, state && isKnown);
    Show(comingSoonGroup, state && !isKnown);
    ShowLock();
}

// Hidden while the islands move, like the title.
void CProgressDisplay::ShowLock() {
    Show(lockCanvasGroup, titleCanvasGroup->Alpha() > 0 && currentChapter != EChapterId::ComingSoon &&
                              currentChapter > Progress().MaxSeenChapter);
}

void CProgressDisplay::SetSlider() {
    const MapRules::SRooms rooms = MapRules::RoomsOf(currentChapter, Progress(), roomsPerPoint);
    maxLevelText->SetText(ToText(rooms.cleared));
    progressSlider->SetValue(rooms.Fill());
    for (int i = 0; i < static_cast<int>(progressPoints.size()); i++) {
        CProgressDisplayPoint& point = *progressPoints[static_cast<size_t>(i)];
        // There can be more authored points than the chapter needs; the surplus ones are switched
        // off and skipped.
        point.SetActive(i < rooms.points);
        if (i >= rooms.points)
            continue;
        // With 10 rooms per point, the second point (i = 1) stands for room 20. In a chapter of 50
        // rooms it sits at 0.4 of the bar, and it counts as cleared with 25 rooms done.
        const int room = roomsPerPoint * (i + 1);
        point.SetPosition(static_cast<float>(room) / static_cast<float>(rooms.all));
        point.SetCleared(rooms.cleared >= room);
    }
}

// --- Unclaimed rewards -----------------------------------------------------------------------------------------------

void CProgressDisplay::SetRewardHints() {
    rewardHint->SetVisible(MapRules::HasUnclaimedReward(currentChapter));
    // The loop runs to its end, so the last match wins: with rewards waiting in chapter 2 and
    // later in the list in chapter 4, the hint leads to 4. The tutorial, chapters that are still
    // locked and the one on display don't count.
    EChapterId elsewhere = EChapterId::None;
    for (const auto* chapter : CConfigGameValues::chapters().orderedChapters)
        if (chapter->id != EChapterId::Tutorial && chapter->id <= Progress().MaxChapter &&
            chapter->id != currentChapter && MapRules::HasUnclaimedReward(chapter->id))
            elsewhere = chapter->id;
    // The callback keeps the chapter found now. It stays current because claims, results and a
    // change of language run this method again.
    rewardElsewhere->Set(elsewhere != EChapterId::None, [this, elsewhere] { GoToReward(elsewhere); });
    elsewhereText->SetText(Offers::ChapterText(elsewhere));
}

// A player who has never changed the chapter gets the swipe tutorial instead.
void CProgressDisplay::GoToReward(EChapterId chapter) {
    const CMainTabs* pages = Pages();
    if (lockInput || (pages && pages->ActiveTab() != static_cast<int>(CMainTabs::EPage::Map)))
        return; // another page is already sliding in
    // The tutorial teaches just the upward swipe, so it applies only if the reward lies in an
    // earlier chapter.
    if (!Progress().SwipeSeen && chapter < currentChapter) {
        // The starting chapter is copied into before, because the swipe changes currentChapter. It
        // is stored for the return only if the chapter reached has a reward to claim; otherwise
        // ReturnFromReward would take the player back without a reason.
        CMainMenu::Instance()->MainMenuManager()->OpenMenu(EMenuMain::ChapterSwipeHelp, [this](CMenuBase& menu) {
            static_cast<CChapterSwipeHelp&>(menu).SetCallback([this, before = currentChapter] {
                SwitchChapter(false, true);
                if (MapRules::HasUnclaimedReward(currentChapter))
                    Progress().beforeReward = before;
            });
        });
        return;
    }
    SelectForReward(chapter, nullptr);
    // Reports the step for a player who skipped the swipe tutorial. The finished flag remembered
    // below makes this a single report.
    const CLocalInfoCustomFlags& flags = Account().customFlags;
    if (!flags[ECustomPlayerData::SwipeTutorialSkipped] || flags[ECustomPlayerData::SwipeTutorialFinished])
        return;
    CAnalytics::TutorialChapterMove(ETutorialChapterStep::ClickToGiftNoTutorial);
    Remember(ECustomPlayerData::SwipeTutorialFinished);
}

// Called when the map opens and after results. It waits until the reward of the visited chapter
// has been claimed and input is free; until then beforeReward is kept for a later call.
void CProgressDisplay::ReturnFromReward() {
    const EChapterId before = Progress().beforeReward;
    if (before != EChapterId::None && !lockInput && !MapRules::HasUnclaimedReward(currentChapter))
        SelectChapter(before, nullptr);
}

void CProgressDisplay::OpenChapterProgressMenu() {
    CMainTabs* pages = Pages();
    if (lockInput || currentChapter == EChapterId::ComingSoon || !pages)
        return;
    // Goes straight to the inner page if there is one, and otherwise opens the outer page.
    if (CVandTabContent* chapterPage = pages->Inner(CMainTabs::EPage::Progress, 1))
        chapterPage->SwitchToThis();
    else
        pages->Open(CMainTabs::EPage::Progress);
}

void CProgressDisplay::OpenNews() { COrwynEngine::OpenSocialPage(newsPage, newsPageId); }

// --- Results of a run ------------------------------------------------------------------------------------------------

bool CProgressDisplay::IsShown() const { return Map() && Map()->IsOpened(); }

void CProgressDisplay::Resolve(const CTransportUserInfo& newUserInfo, std::function<void()> onComplete) {
    // The routine outlives this call, so it works on its own copy of the record. The final
    // callback ignores the exception it is given: even after a failure the lock is released and
    // the caller, who waits for onComplete, can go on.
    CRoutineExtension::StartExtendedRoutine(*this, DoResolve(std::make_shared<CTransportUserInfo>(newUserInfo)),
                                            [this, onComplete = std::move(onComplete)](const std::exception_ptr&) {
                                                // Released first, because ReturnFromReward does
                                                // nothing while input is locked.
                                                Lock(false);
                                                if (IsShown()) // after a restart, the claimed rewards are known now
                                                    ReturnFromReward();
                                                onComplete();
                                            });
}

// If the map isn't visible, progress is applied without animation, and a new chapter is unlocked when the map opens.
Routine CProgressDisplay::DoResolve(std::shared_ptr<CTransportUserInfo> record) {
    const CTransportPlayerProgress& news = record->playerProgress;
    CLocalInfoPlayerProgress& progress = Progress();
    Lock(true);
    // progress still holds the state before the run. Each comparison with the record has to be
    // made before its field is overwritten below.
    const bool isFinished = progress.MaxChapter != news.maxUnlockedChapter;
    // A chapter that still waits to be unlocked would have been selected next.
    const bool showsNewest =
        progress.selectedChapter == progress.MaxChapter || progress.MaxSeenChapter < progress.MaxChapter;
    // Must stay after showsNewest, which needs the old value.
    progress.MaxSeenChapter = news.maxSeenChapter;
    // The new record decides afresh whether a chapter waits; a leftover could be unlocked a second
    // time.
    toUnlock = EChapterId::None;
    if (IsShown() && (isFinished || progress.LevelsInChapter != news.completedRoomsInChapter)) {
        // After a finished chapter the record's room count belongs to the next one, so the bar
        // runs to the end of the old chapter instead: from 45 to 50 of 50 rooms, even if the
        // record says 0.
        const int all = MapRules::RoomsOf(progress.MaxChapter, progress, roomsPerPoint).all;
        co_await AnimateProgress(progress.LevelsInChapter, isFinished ? all : news.completedRoomsInChapter);
    }
    progress.LevelsInChapter = news.completedRoomsInChapter;
    progress.MaxChapter = news.maxUnlockedChapter;
    const bool isUnseen = news.maxSeenChapter < news.maxUnlockedChapter;
    // An unseen chapter is presented in any case. If it has been seen already, the selection moves
    // on only for a player who was at the newest chapter; someone who had gone back to chapter 2
    // of 4 stays there.
    if (isUnseen || (showsNewest && progress.selectedChapter != progress.MaxChapter)) {
        const CVandParticlesModule* sparks = CMainMenu::Instance()->Particles(EParticlesModuleID::ProgressBar);
        while (sparks && sparks->IsAnyFlying()) // the bar is hidden while the islands move
            co_await NextFrame();
        if (isUnseen && IsShown()) {
            co_await Unlock(news.maxSeenChapter, news.maxUnlockedChapter);
        } else if (isUnseen) {
            toUnlock = news.maxUnlockedChapter;
        } else if (IsShown()) { // it was unlocked on another device
            const AsyncResult<> isThere;
            SelectChapter(progress.MaxChapter, isThere);
            co_await isThere;
        } else {
            // Without a visible map only the data changes. Refresh below notices the difference to
            // currentChapter and exchanges the model. Dropping beforeReward keeps a later opening
            // from leading back to an older chapter.
            progress.selectedChapter = progress.MaxChapter;
            progress.beforeReward = EChapterId::None;
        }
    }
    Refresh();
    SetRewardHints();
}

// Starts from the last seen chapter so that the row visibly moves to the next one; if none has
// been seen, from Chapter1. Both callers lock the input beforehand, and the last line here
// releases it.
Routine CProgressDisplay::Unlock(EChapterId last, EChapterId next) {
    chapterModel->SetChapterModel(last == EChapterId::None ? EChapterId::Chapter1 : last);
    const AsyncResult<> isThere;
    SelectChapter(next, isThere);
    // The request runs beside the animation and isn't awaited. Its handlers are empty, since
    // MaxSeenChapter is set locally further down.
    CPendingRequest().AskForAccount([](auto... ends) { Hits().NewChapterSeenRequestHit(ends...); },
                                    [](const CNewChapterSeenResponse&) {}, [] {});
    co_await isThere;
    Lock(true); // the end of an interrupted switch has released it
    unlockAnimation->Play();
    CMainMenu::Instance()->PlaySound(unlockSound);
    while (unlockAnimation->IsPlaying())
        co_await NextFrame();
    unlockAnimation->Stop();
    unlockAnimation->Apply(); // resets the padlock for the next unlock
    // Set only after the animation: until then the chapter counts as not reached, which keeps its
    // padlock, its dark island and the hidden battle buttons. Refresh then changes all three
    // together.
    Progress().MaxSeenChapter = next;
    Progress().unseenChapter = EChapterId::None;
    Refresh();
    Lock(false);
}

Routine CProgressDisplay::AnimateProgress(int from, int to) {
    CMainMenu& menu = *CMainMenu::Instance();
    menu.PlaySound(progressSound);
    const MapRules::SRooms rooms = MapRules::RoomsOf(Progress().MaxChapter, Progress(), roomsPerPoint);
    const float start = rooms.FillAt(from), end = rooms.FillAt(to);
    // progressAnimDuration is the time from one point to the next: 5 rooms with 10 per point take
    // half of it. Without an interval or a gain the duration is 0 and the loop is skipped.
    const float duration = roomsPerPoint > 0 && to > from ? progressAnimDuration * static_cast<float>(to - from) /
                                                                static_cast<float>(roomsPerPoint)
                                                          : 0;
    CVandParticlesModule* sparks = menu.Particles(EParticlesModuleID::ProgressBar);
    for (float t = 0; t < 1 && duration > 0; t += Time::Delta() / duration) {
        const float fill = start + (end - start) * progressAnimCurve.Evaluate(t);
        // The number is derived from the fill, so label, points and bar advance together: a fill
        // of 0.5 in a chapter of 50 rooms shows 25.
        const int room = Truncate(fill * static_cast<float>(rooms.all));
        progressSlider->SetValue(fill);
        maxLevelText->SetText(ToText(room));
        for (int i = 0; i < std::min(rooms.points, static_cast<int>(progressPoints.size())); i++)
            progressPoints[static_cast<size_t>(i)]->SetCleared(room >= roomsPerPoint * (i + 1));
        if (sparks) {
            sparks->SetStart(particleTransform.Get());
            sparks->Emit(1, Time::Delta());
        }
        co_await NextFrame();
    }
    // The loop stops before t = 1 has been drawn, so the exact end is set here. With a duration of
    // 0 this is the only change.
    progressSlider->SetValue(end);
    maxLevelText->SetText(ToText(to));
    menu.PlaySound(arrivedSound);
    handleTweener->Tween();
}
