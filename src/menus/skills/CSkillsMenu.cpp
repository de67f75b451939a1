/*
 * Runs the page where points are spent on skills and perks. A purchase takes its price from the
 * account at once and puts an order into upgradeOrders. Orders are sent together after five
 * seconds without another purchase, or earlier when the page closes, the app pauses, the points
 * run out or the purchase is urgent. Refresh rebuilds points, offers, skills and perks, and runs
 * after purchases as well as after answers to the orders. Until then a skill's level in the list
 * may be ahead of the account.
 */
#include "menus/skills/CSkillsMenu.h"
#include "account/CLocalUserInfo.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CButtonDebugger.h"
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticPerks.h"
#include "data/CConfigStaticSkills.h"
#include "data/CResources.h"
#include "data/records/CConfigPerk.h"
#include "data/records/CConfigSkill.h"
#include "engine/CTimerExtensionsForBehaviour.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/guidance/CTutorialMenuController.h"
#include "menus/guidance/CTutorialMenuStep.h"
#include "menus/main/CMainTabs.h"
#include "menus/main/CStatusBar.h"
#include "menus/skills/CPerkItem.h"
#include "menus/skills/CSkillItem.h"
#include "menus/skills/CSkillsPerksSpecialOffer.h"
#include "platform/animation/Tweens.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/LayoutGroup.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/ScrollView.h"
#include "platform/ui/Text.h"
#include "services/CAnalytics.h"
#include "ui/screens/CMenuCumulativeMarker.h"
#include "ui/widgets/CVandParticlesModule.h"
#include <algorithm>

DESCRIBE(CSkillsMenu, CPageOverMap<CVandTabsMenu>)
    FIELDS(SkillPointsDisplay, PerkPointsDisplay, perkTemplate, perksContainer, skillsMarker, perksMarker, backButton,
           skillsPool, specialOffer1, specialOffer2)
    ATTRIBUTES(NEEDED(SkillPointsDisplay, PerkPointsDisplay, perkTemplate, perksContainer, skillsMarker, perksMarker,
                      backButton, skillsPool, specialOffer1, specialOffer2))
END

namespace {
constexpr float secondsToSend = 5;
// A tutorial state names the phase completed last, so the first skill is bought in the state that
// ends the equipment phase, and the first perk in the one that ends the skill phase.
constexpr ETutorialState firstSkill = ETutorialState::MenuEquipPhaseCompleted;
constexpr ETutorialState firstPerk = ETutorialState::MenuSkillPhaseCompleted;

void Punch(Text& counter) {
    Transform* plate = counter.GetTransform().Parent();
    // Ends a punch that is still running, so that quick purchases don't start the next one from a
    // scale in mid-change.
    Tweens::Complete(plate);
    Tweens::PunchScale(plate, {0.2f, 0.2f, 0}, 0.2f);
}
} // namespace

void CSkillsMenu::Init(CVandTabsMenu* menu, int index) {
    // Only skills with a config get into the list. The sort below and the rows rely on this and
    // use the config without a null check.
    for (ESkillId id : CConfigGameValues::skills().skillIds)
        if (CResources::GetSkillConfig(id))
            skills.push_back({id});
    // Stable, so skills of equal priority keep the order of the table.
    std::ranges::stable_sort(
        skills, {}, [](const CSkillData& skill) { return CResources::GetSkillConfig(skill.Id)->OrderPriority; });
    CPageOverMap::Init(menu, index);
    CButtonDebugger::OnClickAddListener(backButton.Get(), Bind(this, [this] { Exit(); }));
    skillsMarker->Init(EMarkerStaticId::SkillsMainButton);
    perksMarker->Init(EMarkerStaticId::SkillsMainButton);
    specialOffer1->Init(*this);
    specialOffer2->Init(*this);
    Account().upgradeOrders.OnAnswered += Bind<&CSkillsMenu::Refresh>(this);
    Refresh();
}

int CSkillsMenu::BackTo() const { return static_cast<int>(CMainTabs::EPage::Gear); }

// --- Opening and closing ---------------------------------------------------------------------------------------------

void CSkillsMenu::Open() {
    CPageOverMap::Open();
    Refresh();
}

void CSkillsMenu::Close() {
    // Orders mustn't wait for the timer once the page is closed.
    FinalizePurchase();
    CPageOverMap::Close();
}

// Sends on pausing and on resuming alike. An app in the background may be ended by the system
// before the timer fires.
void CSkillsMenu::OnPause(bool) { FinalizePurchase(); }

void CSkillsMenu::Lock(bool state) {
    CPageOverMap::Lock(state);
    // The badge on the main button is hidden together with the lock, so that it doesn't point to a
    // page that can't be opened.
    if (CMenuCumulativeMarker* total = CMainMenu::Instance()->Marker(EMarkerStaticId::SkillsMainButton))
        total->SetInvisible(state);
}

void CSkillsMenu::LockedMessage() { Explain("Menu.Tabs.PlayerLevelLocked", {SkillRules::unlockLevel}); }

void CSkillsMenu::AnimateUpwardOpen() { PageSlide::In(*CachedRectTransform(), Axis::Y, 2400); }

void CSkillsMenu::OnOpenEnd() {
    CTutorialMenuController* tutorial = CMainMenu::Instance()->TutorialController();
    // Without a controller the phase is None, which matches neither case below, so the branch can
    // use the controller without a check.
    const ETutorialState phase = tutorial ? tutorial->RunningPhase() : ETutorialState::None;
    if (phase == firstSkill || phase == firstPerk) {
        SwitchTabs(-1, false); // the default tab: opening the perks is the next tutorial step
        tutorial->CanContinue(true, 2, phase);
        CAnalytics::FirstTimeGameProgress(phase == firstSkill ? EFirstTimeGameProgress::MainMenuClickSkillPerks1
                                                              : EFirstTimeGameProgress::MainMenuClickSkillPerks2);
    }
    CPageOverMap::OnOpenEnd();
}

// During a tutorial the base class isn't asked at all, so the key can't leave the page from here.
bool CSkillsMenu::OnEscape() { return !CMainMenu::Instance()->IsTutorialRunning() && CPageOverMap::OnEscape(); }

// --- Display ---------------------------------------------------------------------------------------------------------

void CSkillsMenu::Refresh() {
    ShowPoints();
    // Comes before the skills, because it sets the margins of the list that is filled next.
    RefreshSpecialOffers();
    RefreshSkillItems();
    RefreshPerkItems();
}

void CSkillsMenu::ShowPoints() {
    // A running count owns its text. Writing the full amount here would make the number jump ahead
    // and fall back at the next step of the count.
    if (!skillCount.IsRunning())
        SkillPointsDisplay->SetText(GroupDigits(Account().FreeSkillPoints()));
    if (!perkCount.IsRunning())
        PerkPointsDisplay->SetText(GroupDigits(Account().FreePerkPoints()));
}

void CSkillsMenu::RefreshSkillItems() {
    for (CSkillData& skill : skills) {
        const int owned = Account().GetSkill(skill.Id);
        // While an order waits, the account may still have the old level: with 4 in the list and 3
        // in the account, 4 stays. Without a waiting order the account decides, even if its level
        // is lower.
        skill.Level = Account().upgradeOrders.IsWaiting(skill.Id) ? std::max(skill.Level, owned) : owned;
    }
    skillsPool->Init(skills, true);
    skillsPool->SetActive(true);
    // The row can be asked for only after the pool has been filled, and an empty list gives none.
    CSkillItem* firstRow = skillsPool->RowOf(0);
    if (CTutorialMenuStep* step = StepOf(firstSkill); step && firstRow)
        step->SetDynamic(*firstRow->BuyPlate(), true);
    // The marker tells whether at least one skill can be bought now, not how many.
    skillsMarker->SetValue(std::ranges::any_of(
        skills, [](const CSkillData& skill) { return skill.Refusal() == SkillRules::ERefusal::None; }));
}

void CSkillsMenu::RefreshPerkItems() {
    const CConfigStaticPerks& table = CConfigGameValues::perks();
    if (perkItems.empty()) {
        // Perks allowed at the player's level come first. This order stays as long as the menu exists.
        std::vector<EPerkId> order = table.perkIds;
        std::ranges::stable_sort(order, {}, [&](EPerkId id) {
            const CConfigPerk* perk = CResources::GetPerkConfig(id);
            // The keys count from left to right, and false sorts before true. At level 10 a perk
            // for level 8 comes before one for level 12, whatever their priorities are. A perk
            // without a config gets 0 here and is skipped when the items are created.
            return std::tuple(Account().GetRealLevel() < table[id].MinimumPlayerLevel, perk ? perk->OrderPriority : 0,
                              table[id].MinimumPlayerLevel);
        });
        for (EPerkId id : order)
            if (const CConfigPerk* perk = CResources::GetPerkConfig(id)) {
                CPerkItem* item = Instantiate(perkTemplate, &perksContainer->GetTransform());
                item->Init(*perk, *this);
                perkItems[id] = item;
                // perkItems is filled by id, so the item that comes first on the screen is
                // remembered separately for the tutorial.
                if (!firstPerkItem)
                    firstPerkItem = item;
            }
    }
    for (const auto& [id, item] : perkItems)
        item->Refresh();
    if (CTutorialMenuStep* step = StepOf(firstPerk); step && firstPerkItem)
        step->SetDynamic(*firstPerkItem->BuyPlate(), true);
    perksMarker->SetValue(std::ranges::any_of(
        perkItems, [](const auto& perk) { return SkillRules::CheckPerk(perk.first) == SkillRules::ERefusal::None; }));
}

// The offer lies above both lists and scrolls with them.
void CSkillsMenu::RefreshSpecialOffers() {
    specialOffer1->Refresh();
    specialOffer2->Refresh();
    // The first offer is measured for both lists. When it is inactive the room is 0, which takes
    // away the gap above skills and perks alike.
    const float room = specialOffer1->IsActive() ? specialOffer1->GetHeight() : 0;
    skillsPool->SetMargins(room, 0);
    Margins padding = perksContainer->Padding();
    padding.top = static_cast<int32_t>(room);
    perksContainer->SetPadding(padding);
}

// --- Buying ----------------------------------------------------------------------------------------------------------

void CSkillsMenu::BuySkill(ESkillId id) {
    // Points into the list itself, so the level raised below is the one that Refresh gives to the
    // rows. An unknown id changes nothing.
    CSkillData* skill = FindIn(skills, id, &CSkillData::Id);
    if (!skill)
        return;
    CLocalUserInfo& account = Account();
    // Read before the state moves on below, because FinalizeLater still needs to know that this
    // was the tutorial's purchase.
    const bool isFirst = account.tutorialState == firstSkill;
    // The level goes up before anything is priced. From 3 to 4, the silver, the order and the
    // points all use 4, as the row showed. No balance is checked here; CSkillItem::Buy has done
    // that.
    const int silver = SkillRules::SilverFor(++skill->Level);
    account.upgradeOrders.Take(id, skill->Level);
    account.SetFreeSkillPoints(account.FreeSkillPoints() -
                               CConfigGameValues::skills().GetSkillPrice(skill->Level).skillPointsCost);
    if (silver > 0)
        CMainMenu::Instance()->StatusBar()->IncreaseSilver(-silver, false, ECurrencyModificationSource::BuySkill);
    if (isFirst)
        account.SetTutorialState(firstPerk, false);
    // StepOf goes by the phase that the controller is running, not by the account's state, which
    // may just have changed.
    if (CTutorialMenuStep* step = StepOf(firstSkill)) {
        step->Complete(false);
        CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress::MainMenuClickBuyFirstSkill);
    }
    Punch(*SkillPointsDisplay);
    FinalizeLater(isFirst);
    Refresh();
}

// Takes the points without a check, so the caller must have asked SkillRules first, as
// CPerkItem::Buy does.
void CSkillsMenu::BuyPerk(EPerkId id) {
    CLocalUserInfo& account = Account();
    account.upgradeOrders.Take(id);
    // Unlike a skill level, the perk goes into the account at once. The refresh at the end already
    // shows it as owned and can reveal perks that require it.
    account.perks.Add(id);
    account.SetFreePerkPoints(account.FreePerkPoints() - CConfigGameValues::perks()[id].Price);
    const CConfigPerk* perk = CResources::GetPerkConfig(id);
    if (CTutorialMenuStep* step = StepOf(firstPerk)) {
        CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress::MainMenuClickBuyFirstPerk);
        step->Complete(false);
    }
    Punch(*PerkPointsDisplay);
    // A perk marked BuyImmediately and a purchase in the tutorial's perk state don't wait for
    // further ones.
    FinalizeLater((perk && perk->BuyImmediately) || account.tutorialState == firstPerk);
    Refresh();
}

CTutorialMenuStep* CSkillsMenu::StepOf(ETutorialState phase) {
    const CTutorialMenuController* tutorial = CMainMenu::Instance()->TutorialController();
    // Gives null outside of the phase, so callers can use the result as the test for it. The step
    // number differs because the perks have to be opened before one can be bought.
    return tutorial && tutorial->RunningPhase() == phase ? tutorial->GetDynamicStep(phase == firstSkill ? 2 : 3, phase)
                                                         : nullptr;
}

// More purchases may follow soon, unless no points are left.
void CSkillsMenu::FinalizeLater(bool isUrgent) {
    // Each purchase starts the wait anew: after purchases at 0 and 3 seconds, both orders go out
    // together at 8.
    CTimerExtensionsForBehaviour::StopTimer(*this, requestTimer);
    // The price must already be taken when this is called, or spending the last point wouldn't be
    // noticed. Both kinds of points have to be at 0.
    if (isUrgent || (Account().FreeSkillPoints() == 0 && Account().FreePerkPoints() == 0))
        return FinalizePurchase();
    requestTimer = CTimerExtensionsForBehaviour::Timer(
        *this, [this] { FinalizePurchase(); }, secondsToSend);
}

void CSkillsMenu::FinalizePurchase() {
    // Also reached without the timer, on closing or pausing. Stopping it keeps the same wait from
    // ending in a second send.
    CTimerExtensionsForBehaviour::StopTimer(*this, requestTimer);
    Account().upgradeOrders.Send();
}

// --- Packs of points -------------------------------------------------------------------------------------------------

void CSkillsMenu::OnSpecialOfferBought(EProductId pack) {
    CLocalUserInfo& account = Account();
    const CAccountRules::SPoints points = CAccountRules::GetPointsOf(pack);
    // Kept for the counters, which start from the old amounts: with 2 points and a pack of 10, the
    // display runs from 2 to 12.
    const int skillPoints = account.FreeSkillPoints(), perkPoints = account.FreePerkPoints();
    account.SetFreeSkillPoints(skillPoints + points.skill);
    account.SetFreePerkPoints(perkPoints + points.perk);
    account.specialOffers.offers.Remove(pack);
    // The next pack of the series takes the place of the bought one; None means that the series
    // ends here.
    if (const EProductId next = CSkillsPerksSpecialOffer::After(pack); next != EProductId::None)
        account.specialOffers.offers.Set(next, {next, -1});
    Refresh();
    // Asked after Refresh, which brings the offer up to date. If a next pack is shown, the offer
    // keeps its room and there is no gap to close.
    if (!specialOffer1->IsActive())
        CloseGap();
    Fly(EParticlesModuleID::SkillPoints, points.skill, *SkillPointsDisplay);
    Fly(EParticlesModuleID::PerkPoints, points.perk, *PerkPointsDisplay);
    // A count left over from an earlier pack would write into the same text as the new one.
    StopRoutine(skillCount);
    StopRoutine(perkCount);
    skillCount = StartRoutine(Count(SkillPointsDisplay, skillPoints, &CLocalUserInfo::FreeSkillPoints));
    perkCount = StartRoutine(Count(PerkPointsDisplay, perkPoints, &CLocalUserInfo::FreePerkPoints));
}

// Without an offer the open list starts higher. Keep its rows in place; the scroll view then moves them up.
void CSkillsMenu::CloseGap() {
    for (const auto& offer : {specialOffer1, specialOffer2}) {
        // Only a list whose scroll view is enabled is moved. With an offer 300 high, its rows go
        // from y = 0 to -300, which makes up for the room that was removed above them.
        const auto* list = offer->InParents<ScrollView>(true);
        if (RectTransform* rows = list && list->IsEnabled() ? list->Content() : nullptr)
            rows->SetAnchoredPosition(rows->AnchoredPosition() - Vec2{0, offer->GetHeight()});
    }
}

void CSkillsMenu::Fly(EParticlesModuleID kind, int count, Text& counter) {
    CVandParticlesModule* points = CMainMenu::Instance()->Particles(kind);
    // Only the flight is lost without the module, since the points are already in the account.
    if (!points)
        return;
    points->SetStart(&specialOffer1->GetTransform());
    points->SetEnd(&counter.GetTransform());
    points->Emit(count);
}

// Starts when the first point arrives. Counts to the current amount, because some may be spent meanwhile.
Routine CSkillsMenu::Count(Ref<Text> counter, int from, int (CLocalUserInfo::*points)() const) {
    // Refresh may already have written the new amount, so the old one is put back before the wait.
    counter->SetText(GroupDigits(from));
    co_await Seconds(0.8f);
    // The account is read again at each step. From 2 to 5 the loop shows 2, 3 and 4, and the last
    // line writes the 5.
    for (int shown = from; shown < (Account().*points)(); shown++) {
        counter->SetText(GroupDigits(shown));
        co_await Seconds(0.07f);
    }
    // Also corrects the text when points were spent during the count and the number shown is now
    // too high.
    counter->SetText(GroupDigits((Account().*points)()));
}
