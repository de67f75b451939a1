/*
 * Offers abilities to choose from and lets the player replace them once per opening, for gold or
 * an ad. InitOpening stores the parameters; MenuOpenStart then blocks the way to the next room,
 * builds the offer and decides whether a reshuffle is shown. Both ways of paying lead to
 * DoReshuffle, which fills the same rows again and hides the buttons. Choosing an ability settles
 * the shared `reshuffle` offer and closes the menu, and MenuCloseEnd lifts the block.
 */
#include "hud/menus/CUiMenuLevelUp.h"
#include "app/IBattleHost.h"
#include "app/widgets/CUiSwitchableButton.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "data/CAccountRules.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EChapterId.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "hud/CUiXpGainGraphics.h"
#include "hud/menus/CUiIngameAbilityRow.h"
#include "platform/maths/Random.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/LayoutGroup.h"
#include "platform/ui/Text.h"
#include "platform/ui/Tweens.h"
#include "run/CAbilityGenerator.h"
#include "run/CPlayerInfo.h"
#include "services/CAnalytics.h"
#include "services/CSoundEngine.h"
#include "services/EAdSources.h"
#include "services/ESmartSegmentationItem.h"

DESCRIBE(CUiMenuLevelUp, CMenuIngameBase)
    FIELDS(levelText, abilityRowTemplate, reshuffleButton, contentHolderLayoutGroup, buttons, buyForCurrencyText,
           buyForCurrencyButton, reshuffleButtonsWrapper)
    ATTRIBUTES(NEEDED(levelText, abilityRowTemplate, reshuffleButton, contentHolderLayoutGroup, buyForCurrencyText,
                      reshuffleButtonsWrapper))
    HANDLERS(button_Reshuffle)
END

constexpr uint32_t offerSound = 1394725359;
constexpr int reshufflePrice = CAccountRules::reshufflePrice;
constexpr int newcomersGames = 4; // number of games in the first chapter that offer better abilities

CMenuBase& CUiMenuLevelUp::Init(CMenuManagerBase& manager, bool isResourceMenu) {
    for (auto& row : abilityRows) {
        // The copies share the template's parent, so they stand in the same place in the hierarchy
        // once the template is switched off.
        row = Instantiate(abilityRowTemplate.Get(), abilityRowTemplate->GetTransform().Parent());
        row->InitRow(*this, [this] { OnRowClicked(); });
        // The condition is asked through a callback because the answer changes while the menu is
        // open: a tap meant for the shop must not pick an ability.
        row->IgnoreTapsWhile([this] { return sale.AreTapsForShop(); });
    }
    abilityRowTemplate->SetActive(false);
    buyForCurrencyText->SetText(ToText(reshufflePrice));
    sale.Init(*this, reshufflePrice, {buyForCurrencyButton.Get(), &buttons, &reshuffle},
              [this] { OnReshuffleBought(); });
    return CMenuIngameBase::Init(manager, isResourceMenu);
}

void CUiMenuLevelUp::InitOpening(int level, std::function<void(EAbilityId)> chosen, EAbilitySource source,
                                 EAbilityDropSource dropSource, int rowsCount) {
    // `source` picks the title, while `dropSource` goes to the generator and can rule out a
    // reshuffle. `rowsCount` is the number of abilities asked for, not the number of row objects.
    opening = {level, source, dropSource, rowsCount};
    onAbilitySelected = std::move(chosen);
}

// --- Offered abilities ---------------------------------------------------------------------------------------------

bool CUiMenuLevelUp::CanUseTopAbility(EChapterId chapter, bool isHero, bool isReshuffle, int gamesPlayedInChapter,
                                      bool isChurnGame) {
    // In the first chapter, 0 to 3 games played count as a newcomer and 4 no longer do. Any one of
    // the four conditions below is enough.
    bool isNewcomer = chapter == EChapterId::Chapter1 && gamesPlayedInChapter < newcomersGames;
    return isReshuffle || isNewcomer || isChurnGame || isHero;
}

static std::string TitleOf(CUiMenuLevelUp::EAbilitySource source, int level) {
    switch (source) {
    case CUiMenuLevelUp::EAbilitySource::Starting:
        return CTranslation::Instance()->GetText("Ingame.LevelUpMenu.StartingAbility");
    case CUiMenuLevelUp::EAbilitySource::LevelUp:
        return CTranslation::Instance()->GetText("Ingame.LevelUpMenu.AdventureLevel", level);
    default:
        throw OutOfRange("source", "There is no title for abilities from " + EnumName(source));
    }
}

void CUiMenuLevelUp::BuildOffer(bool isReshuffle) {
    levelText->SetText(TitleOf(opening.source, opening.level));

    const CPlayerInfo& run = Run();
    CLevelController& level = Level();
    const bool allowsTop = CanUseTopAbility(level.ChapterId(), run.IsHeroMode(), isReshuffle,
                                            run.GamesPlayedInChapter(), BattleHost().IsChurnGame());
    // Stays empty if there is no current room or the room excludes nothing, so the generator
    // always gets a valid set.
    std::set<EAbilityId> except;
    if (auto* excluded = level.CurrentRoom ? level.CurrentRoom->GetAbilitiesExcludedForGenerationInThisRoom() : nullptr)
        except = *excluded;
    auto offer = Game().AbilityGenerator().GetAbilitiesPriorityBased(
        opening.rowsCount, opening.dropSource, level.ChapterId(), ERandomType::Ability, allowsTop, &except);

    // The offer may be smaller than the number of rows. With two abilities the rows from index 2
    // on are switched off, so none keeps an ability from an earlier offer.
    for (size_t i = 0; i < abilityRows.size(); i++) {
        if (i < offer.chosenAbilities.size())
            abilityRows[i]->Init(offer.chosenAbilities[i], offer.otherPossibleAbilities,
                                 [this](EAbilityId ability) { SelectAbility(ability); });
        else
            abilityRows[i]->SetActive(false);
    }
    StartRoutine(DoMarkContent());
}

// Marks the layout again in the next frame, when the texts have their sizes.
Routine CUiMenuLevelUp::DoMarkContent() {
    RectTransform* content = RectTransform::Of(&contentHolderLayoutGroup->GetTransform());
    Layout::MarkDirty(*content);
    co_await NextFrame();
    Layout::MarkDirty(*content);
}

void CUiMenuLevelUp::OnRowClicked() {
    // One tap locks all the rows, so a second ability can't be picked before the menu closes.
    for (auto& row : abilityRows)
        row->SetClickLocked(true);
}

void CUiMenuLevelUp::SelectAbility(EAbilityId ability) {
    // The offer is settled before the choice is passed on, because the abilities on show are final
    // from here.
    reshuffle.Decide();
    if (onAbilitySelected)
        onAbilitySelected(ability);
    QueuCloseThisMenu();
}

// --- Opening and closing -------------------------------------------------------------------------------------------

void CUiMenuLevelUp::MenuOpenStart() {
    CMenuIngameBase::MenuOpenStart();
    // Held until MenuCloseEnd releases `door`, so the hero can't move on while an ability is still
    // to be chosen.
    Level().AddMoveNextRoomBlocker(door);
    reshuffle.Begin();
    BuildOffer(false);
    CSoundEngine::PlaySound(offerSound, &GetObject());
    ShowReshuffle();
}

void CUiMenuLevelUp::ShowReshuffle() {
    bool isOffered = reshuffleRandom.Check(RESHUFFLE_AVALIBLE_CHANCE); // every opening counts for the random series
    bool isPossible =
        Level().ChapterId() != EChapterId::Tutorial && opening.dropSource != EAbilityDropSource::StartingAbility;
    reshuffleButtonsWrapper->SetActive(isOffered && isPossible);
    // Closing the menu during DoPulse could leave the wrapper enlarged, so each opening starts
    // from the normal size.
    reshuffleButtonsWrapper->GetTransform().SetLocalScale({1, 1, 1});
    if (!reshuffleButtonsWrapper->IsActive())
        return;
    const CPlayerInfo& run = Run();
    // The ad needs a lucky roll and a level that has not had its reshuffle. If the stored level is
    // 5, a hero at level 5 gets no ad button, but at level 6 it is possible again. The sale is
    // refreshed either way.
    bool forAd = BattleHost().GetOfferChance(ESmartSegmentationItem::LevelUpReshuffle) >= Random::Value() &&
                 run.ReshaffleLevelUpUsed() != run.CurrentLevel();
    reshuffleButton->SetActive(forAd);
    sale.Refresh();
}

void CUiMenuLevelUp::MenuOpenEnd() {
    CMenuIngameBase::MenuOpenEnd();
    if (reshuffleButtonsWrapper->IsActive())
        StartRoutine(DoPulse());
}

Routine CUiMenuLevelUp::DoPulse() {
    // The wait and the tweens run in real time, so the pulse does not depend on the speed of the
    // game. It ends about 1.1 seconds after the start: 0.5 of waiting and two pulses of 0.3.
    co_await RealSeconds(0.5f);
    Transform* wrapper = &reshuffleButtonsWrapper->GetTransform();
    for (int i = 0; i < 2; i++) {
        co_await Tweens::Scale(wrapper, {1.1f, 1.1f, 1.1f}, 0.2f).RealTime();
        co_await Tweens::Scale(wrapper, {1, 1, 1}, 0.1f).RealTime();
    }
}

// Start the next level-up in the same call: it locks the door again before the hero can leave.
void CUiMenuLevelUp::MenuCloseEnd() {
    CMenuIngameBase::MenuCloseEnd();
    if (CUiXpGainGraphics* bar = CurrentBattle::XpBar())
        bar->TryProcessXpGain();
    door.Release();
}

// --- New selection for gold or an ad -------------------------------------------------------------------------------

void CUiMenuLevelUp::DoReshuffle() {
    Run().SaveRandomUsesCount(ERandomType::Ability); // a resumed run must not repeat the old offer
    // Passing true makes CanUseTopAbility succeed in any chapter, so a reshuffled offer may hold
    // top abilities even where the first one could not.
    BuildOffer(true);
    Run().UseLevelUpReshuffle();
    HideReshuffle();
}

// The panel gets lower smoothly.
void CUiMenuLevelUp::HideReshuffle() {
    RectTransform* row = RectTransform::Of(&reshuffleButtonsWrapper->GetTransform());
    auto* column = row->Parent()->Get<LayoutGroup>();
    // The padding takes over the height of the row and one spacing, so the rest of the column does
    // not jump when the row disappears. A row of 120 with a spacing of 10 gives 130, which then
    // shrinks to 0 in a quarter of a second.
    column->SetPadding({.top = static_cast<int32_t>(row->GetSize().y + column->Spacing())});
    reshuffleButtonsWrapper->SetActive(false);
    Tweens::To(
        column, [column] { return static_cast<float>(column->Padding().top); },
        [column](float now) { column->SetPadding({.top = static_cast<int32_t>(now)}); }, 0, 0.25f)
        .RealTime();
}

void CUiMenuLevelUp::button_Reshuffle() {
    // The new offer is built in the callback, so the current abilities stay on show until it is
    // called.
    reshuffle.Ask(*this, EAdSources::LevelUpReshuffle, [this] { DoReshuffle(); });
}

void CUiMenuLevelUp::OnReshuffleBought() {
    CAnalytics::SpendGoldCoins(reshufflePrice, ESpendGoldCoinsSource::InGameReshuffleBought);
    // Takes the same path as the ad. What is special to gold is the payment, a negative amount
    // added below, and the purchase reported to the run.
    DoReshuffle();
    BattleHost().AddGold(-reshufflePrice, ECurrencyModificationSource::IngameLevelUpReshuffle);
    Run().OnReshuffleBought();
}
