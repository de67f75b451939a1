/*
 * Moves a strip of ability cards through a frame and gives the hero the card that ends there.
 * InitOpening fills the cards, and MenuOpenStart starts a slow drift that lasts until the spin is
 * decided. DoSpin then drives the strip by a curve and hands over to DoReward, which centres the
 * card, adds its ability and closes the menu. The routines share the strip, which holds the
 * position, while PlaceElements copies that position to the cards.
 */
#include "hud/menus/CUiMenuAirDrop.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/encounters/CRoomEncounterAirDrop.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "data/ids/EAbilityId.h"
#include "engine/scene/NeededAttribute.h"
#include "hud/menus/CMenuManagerIngame.h"
#include "hud/menus/CUiMenuAirDropElementBase.h"
#include "platform/scene/Time.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"
#include "run/CAbilityGenerator.h"
#include "services/CSoundEngine.h"
#include "services/EAdSources.h"
#include "services/UiSounds.h"

DESCRIBE(CUiMenuAirDrop, CMenuIngameBase)
    FIELDS(elementTemplate, frameText, spinAnimationCurve)
    ATTRIBUTES(NEEDED(elementTemplate, frameText))
    HANDLERS(OnButtonBackClick, OnButtonInfoClick, OnButtonSpinClick)
END

namespace {
constexpr uint32_t tickSound = 750485264;
constexpr float settling = 6; // how fast the card in the frame is centred
} // namespace

CMenuBase& CUiMenuAirDrop::Init(CMenuManagerBase& manager, bool isResourceMenu) {
    constexpr int count = CRoomEncounterAirDrop::AIRDROP_ELEMENTS_COUNT;
    for (int i = 0; i < count; i++)
        airDropAbilities.emplace_back(Instantiate(elementTemplate.Get(), elementTemplate->GetTransform().Parent()));
    // The width comes from the template, which is only hidden and not destroyed.
    strip = DropStrip(count, elementTemplate->CachedRectTransform()->GetRect().width);
    elementTemplate->GetObject().SetActive(false);
    return CMenuIngameBase::Init(manager, isResourceMenu);
}

void CUiMenuAirDrop::InitOpening(EAbilityDropSource source, std::function<void()> dismiss) {
    onDismish = std::move(dismiss);
    CLevelController& level = Level();
    std::set<EAbilityId> except;
    // There may be no current room, or the room may exclude nothing; the set then stays empty.
    if (auto* excluded = level.CurrentRoom ? level.CurrentRoom->GetAbilitiesExcludedForGenerationInThisRoom() : nullptr)
        except = *excluded;
    auto offer = Game().AbilityGenerator().GetAbilitiesPriorityBased(
        CRoomEncounterAirDrop::AIRDROP_ELEMENTS_COUNT, source, level.ChapterId(), ERandomType::Ability, false, &except);
    const std::vector<EAbilityId>& abilities = offer.chosenAbilities;
    isEmpty = abilities.empty();
    // With 3 abilities, cards 0 to 3 get abilities 0, 1, 2 and 0. The test of isEmpty keeps the
    // remainder from dividing by zero.
    for (size_t i = 0; i < airDropAbilities.size() && !isEmpty; i++) {
        airDropAbilities[i]->Init({abilities[i % abilities.size()]}); // repeats them if there are too few
        airDropAbilities[i]->SetFramed(false);
    }
    PlaceElements();
    frameText->SetText("");
    // With nothing on offer the frame text stays blank and no card is lit.
    if (!isEmpty)
        OnElementInFrame();
}

// --- Strip of abilities ----------------------------------------------------------------------------------------------

CUiMenuAirDropElementBase& CUiMenuAirDrop::Framed() const {
    return *airDropAbilities[static_cast<size_t>(strip.Framed())];
}

void CUiMenuAirDrop::UpdateElements(float distance) {
    // The old card must be dimmed before the move, because Framed() may name another card after
    // it.
    Framed().SetFramed(false);
    bool isAnother = strip.Move(distance) > 0;
    PlaceElements();
    // The title and the tick change only with the card in the frame; otherwise the same card is
    // just lit again.
    if (isAnother)
        OnElementInFrame();
    else
        Framed().SetFramed(true);
}

void CUiMenuAirDrop::PlaceElements() {
    for (size_t i = 0; i < airDropAbilities.size(); i++) {
        int card = static_cast<int>(i);
        // With an empty offer all cards are hidden, as they hold no ability of this opening.
        bool isShown = !isEmpty && strip.IsShown(card);
        airDropAbilities[i]->GetObject().SetActive(isShown);
        if (isShown)
            airDropAbilities[i]->CachedRectTransform()->SetAnchoredPosition({strip.Offset(card), 0});
    }
}

void CUiMenuAirDrop::OnElementInFrame() {
    Framed().SetFramed(true);
    frameText->SetText(Framed().Title());
    CSoundEngine::PlaySound(tickSound, &GetObject());
}

Routine CUiMenuAirDrop::DoPassiveSpinning() {
    // Ends once the spin is decided, which leaves the strip to DoSpin.
    while (!isEmpty && !spin.IsDecided()) {
        UpdateElements(PASSIVE_SPINNING_SPEED * Time::RealDelta());
        co_await NextFrame();
    }
}

Routine CUiMenuAirDrop::DoSpin() {
    for (float time = 0; time <= SPIN_TIME; time += Time::RealDelta()) {
        // The curve is read from 0 to 1 over SPIN_TIME. Where it gives 0.5, a frame of 0.02
        // seconds moves the strip by 0.5 * 2000 * 0.02 = 20 units.
        UpdateElements(spinAnimationCurve.Evaluate(time / SPIN_TIME) * ANIM_CURVE_MULTIPLIER * Time::RealDelta());
        co_await NextFrame();
    }
    co_await DoReward();
}

// The card grows while it moves to the centre.
Routine CUiMenuAirDrop::DoReward() {
    // Kept for the whole routine, so that the card that is animated is also the one that is
    // granted.
    Ref<CUiMenuAirDropElementBase> card = &Framed();
    card->GetTransform().SetLast();
    CSoundEngine::PlaySound(UiSounds::won, &GetObject());
    card->OnAnimation();
    while (card->IsAnimating()) {
        // A frame of 0.02 seconds covers 12% of the remaining distance. The limit of 1 keeps a
        // long frame from overshooting: 0.5 seconds would otherwise give 3 times the distance.
        strip.Move(strip.FromFrame() * std::min(settling * Time::RealDelta(), 1.0f));
        PlaceElements();
        co_await NextFrame();
    }
    // The ability is added after the animation. A card without a tweener skips the loop and grants
    // it at once.
    Game().PlayerReference().Player->AddAbility(card->Reward.ability);
    QueuCloseThisMenu();
}

// --- Buttons ---------------------------------------------------------------------------------------------------------

EMenuResult CUiMenuAirDrop::CanCloseByEscape() { return IsHeld() ? EMenuResult::Denied : EMenuResult::Success; }

void CUiMenuAirDrop::OnButtonBackClick() {
    // The same rule as for Escape: no closing while the spin is awaited or decided.
    if (!IsHeld())
        QueuCloseThisMenu();
}

void CUiMenuAirDrop::OnButtonInfoClick() {
    if (IsHeld() || !Manager())
        return;
    Manager()->OpenMenu(EMenuIngame::AirDropInfo);
    CSoundEngine::PlaySound(UiSounds::press, &GetObject());
}

void CUiMenuAirDrop::OnButtonSpinClick() {
    // The press sound plays only if Ask accepts the request; the spin itself starts from the
    // callback.
    if (!isEmpty && spin.Ask(*this, EAdSources::AirDropMenu, [this] { StartRoutine(DoSpin()); }))
        CSoundEngine::PlaySound(UiSounds::press, &GetObject());
}

// --- Opening and closing ---------------------------------------------------------------------------------------------

void CUiMenuAirDrop::MenuOpenStart() {
    CMenuIngameBase::MenuOpenStart();
    // Comes before the drift starts, because that loop reads the state of spin.
    spin.Begin();
    StartRoutine(DoPassiveSpinning());
    CSoundEngine::PlaySound(UiSounds::menuOpens, &GetObject());
}
