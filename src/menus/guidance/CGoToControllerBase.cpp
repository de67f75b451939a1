/*
 * Runs guide sequences as coroutines and supplies the steps they are made of. Begin sets a timer
 * and starts Run, which awaits the steps; a normal end, a failed step and the timeout all lead to
 * SequenceFinished, which releases the input. Begin doesn't block the input, so SequenceStarted
 * has to be called before it. The arrows that the steps show come from a pool that grows on
 * demand.
 */
#include "menus/guidance/CGoToControllerBase.h"
#include "engine/AsyncResult.h"
#include "engine/CTimerExtensionsForBehaviour.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/guidance/CGoToArrow.h"
#include "menus/map/CMapMenu.h"
#include "menus/map/CProgressDisplay.h"
#include "platform/core/Log.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/ScrollView.h"
#include "platform/ui/Tweens.h"
#include "ui/screens/CVandScrollTabContent.h"
#include "ui/widgets/CClickBlocker.h"
#include <algorithm>

DESCRIBE(CGoToControllerBase, CExtendedBehaviour)
    FIELDS(arrowTemplate)
    ATTRIBUTES(NEEDED(arrowTemplate))
END

constexpr float timeout = 10; // seconds, for a whole sequence

void CGoToControllerBase::Init() { arrowsPool.clear(); }

// --- Running a sequence ----------------------------------------------------------------------------------------------

void CGoToControllerBase::SequenceStarted() { CMainMenu::Instance()->BlockInput(); }

// Also called when no sequence has started, and then `watch` is empty or left from an earlier
// sequence.
void CGoToControllerBase::SequenceFinished() {
    CTimerExtensionsForBehaviour::StopTimer(*this, watch);
    CMainMenu::Instance()->ReleaseInput();
}

bool CGoToControllerBase::Begin(Routine steps) {
    // The timer is set before the routine starts, so that `watch` is already valid for
    // SequenceFinished if the steps end without waiting.
    watch = CTimerExtensionsForBehaviour::Timer(
        *this,
        [this] {
            // A stopped Run doesn't reach its own SequenceFinished, so the timer has to call it.
            StopRoutine(sequence);
            SequenceFinished();
        },
        timeout, false);
    sequence = StartRoutine(Run(std::move(steps)));
    return true;
}

Routine CGoToControllerBase::Run(Routine steps) {
    try {
        // An exception from any nested step comes out of this co_await, so the steps need no
        // cleanup of their own to get the input released.
        co_await std::move(steps);
    } catch (const SStepFailed&) { // the page has explained it to the player
    } catch (...) {
        Log::Exception(std::current_exception(), this);
    }
    SequenceFinished();
}

// --- Steps -----------------------------------------------------------------------------------------------------------

static bool IsSelected(const CVandTabContent& page) {
    // True if the active tabs lead to this page at each level. A page that is the active tab of an
    // inner menu isn't selected while the outer menu shows another tab. A page without a parent
    // counts as selected.
    CVandTabsMenu* parent = page.ParentMenu();
    return !parent ||
           (parent->Tabs()[static_cast<size_t>(parent->ActiveTab())].Content.Get() == &page && IsSelected(*parent));
}

// Asks the whole chain of parents, because a page also moves when a menu further out is sliding.
static bool IsAnySwitching(const CVandTabContent& page) {
    const CVandTabsMenu* parent = page.ParentMenu();
    return parent && (parent->IsSwitching() || IsAnySwitching(*parent));
}

Routine CGoToControllerBase::SwitchTo(Ref<CVandTabContent> page) {
    // Lets a slide that is already under way end before asking for another.
    while (IsAnySwitching(*page))
        co_await NextFrame();
    page->SwitchToThis(true, true);
    while (!page->IsOpened() || IsAnySwitching(*page)) {
        // Something else has switched to another tab, so the page wouldn't open and the loop would
        // run until the timeout.
        if (!IsSelected(*page))
            throw SStepFailed();
        co_await NextFrame();
    }
}

// Waits until a newly unlocked chapter has been shown.
Routine CGoToControllerBase::OpenMap() {
    auto& map = Page<CMapMenu>();
    co_await SwitchMainTabAndWait(&map);
    while (map.ProgressDisplay()->IsBusy())
        co_await NextFrame();
}

Routine CGoToControllerBase::SelectChapter(EChapterId chapter, bool forReward) {
    CProgressDisplay& map = *Page<CMapMenu>().ProgressDisplay();
    if (map.CurrentChapter() == chapter)
        co_return;
    // The map completes this result when the chapter has been selected; the coroutine goes on from
    // the co_await below.
    const AsyncResult<> isDone;
    if (forReward)
        map.SelectForReward(chapter, isDone);
    else
        map.SelectChapter(chapter, isDone);
    co_await isDone;
}

Routine CGoToControllerBase::ScrollTo(Ref<CVandScrollTabContent> page, float position) {
    const AsyncResult<> isDone;
    page->ScrollTo(position, isDone);
    co_await isDone;
}

Routine CGoToControllerBase::ScrollTo(Ref<CVandScrollTabContent> page, RectTransform* target) {
    const RectTransform* content = page->ScrollArea()->Content();
    // Climbs to the direct child of the content: for a button inside a row, the page scrolls to
    // the row. A target outside this page, or a null one, ends as null and fails the step.
    while (target && target->Parent() != content)
        target = target->ParentRect();
    if (!target)
        throw SStepFailed();
    const AsyncResult<> isDone;
    page->ScrollTo(*target, isDone);
    co_await isDone;
}

// --- Arrows ----------------------------------------------------------------------------------------------------------

CGoToArrow& CGoToControllerBase::GetArrowFromPool() {
    // A new arrow is made only if all the others are busy, such as when several targets are shown
    // at once.
    const auto free = std::ranges::find_if(arrowsPool, [](const auto& arrow) { return arrow->IsAvailable(); });
    if (free != arrowsPool.end())
        return **free;
    CGoToArrow* arrow = Instantiate(arrowTemplate.Get(), &GetTransform());
    arrowsPool.push_back(arrow);
    arrow->Init();
    return *arrow;
}

void CGoToControllerBase::ShowArrow(RectTransform* target, EtutorialArrowRotation direction, float offset,
                                    bool hasPunch) {
    if (!target)
        return;
    auto* blocker = CMainMenu::Instance()->ClickBlocker()->Get<CanvasGroup>();
    const bool isBlocked = blocker && blocker->CatchesPointer();
    if (isBlocked)
        blocker->SetCatchesPointer(false); // or the arrow would find only the blocker when it looks for other buttons
    GetArrowFromPool().Set(*target, direction, offset);
    // Restored only if it was on before, so that showing an arrow can't block input that was free.
    if (isBlocked)
        blocker->SetCatchesPointer(true);
    if (hasPunch)
        Tweens::PunchScale(target, {0.1f, 0.1f, 0}, 0.2f).Loops(2);
}

void CGoToControllerBase::ShowArrows(const CVandScrollTabContent& page, const std::vector<RectTransform*>& targets,
                                     EtutorialArrowRotation direction, float offset) {
    const RectTransform& view = *RectTransform::Of(&page.ScrollArea()->GetTransform());
    for (RectTransform* target : targets) {
        const Vec3 center = target->WorldCenter();
        // The centre decides: a target that is cut off at the edge still gets its arrow if its
        // centre is inside the window.
        if (view.Contains({center.x, center.y}))
            ShowArrow(target, direction, offset);
    }
}
