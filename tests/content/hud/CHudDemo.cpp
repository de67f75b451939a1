/*
 * Plays through the interface of a run by raising prepared events on a test battle. Open waits for
 * the battle, prepares the parts of the interface that need it and then builds five lists of
 * events, one for each kind. A button passes the index of its kind to button_Next, which raises
 * the next event of that list and starts over after the last one. Raise can also be called with a
 * fixed event and leaves that sequence alone. Many events change the hero or the run for real, so
 * their effects carry over to later ones.
 */
#include "tests/content/hud/CHudDemo.h"
#include "agents/actions/CAgentActionActivateSuperItem.h"
#include "agents/actions/CAgentActionReload.h"
#include "agents/player/CPlayer.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "battle/Battle.h"
#include "battle/CLevelController.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EItemId.h"
#include "hud/CUiHealthBarController.h"
#include "hud/CUiHighlightEffectController.h"
#include "hud/CUiHud.h"
#include "hud/CUiIngameTutorialTooltip.h"
#include "hud/CUiRoomCompletedGraphics.h"
#include "hud/CUiRoomCompletedGraphicsExtra.h"
#include "hud/CUiSuperItem.h"
#include "hud/CUiTimeLimitedGraphics.h"
#include "hud/CUiTrainingGraphics.h"
#include "hud/effects/CUiBloodFx.h"
#include "hud/effects/UiRoomChangeBlend.h"
#include "hud/menus/CMenuManagerIngame.h"
#include "hud/menus/CUiMenuIngameGift.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "run/CAbilityGenerator.h"
#include "run/CPlayerInfo.h"
#include "tests/content/hero/CHeroTestBattle.h"

DESCRIBE(CHudDemo, CExtendedBehaviour)
    FIELDS(battle, buttons)
    HANDLERS(button_Next)
END

void CHudDemo::OnStart() { StartRoutine(Open()); }

Routine CHudDemo::Open() {
    // Checked once per frame, since the steps below use the hero's run and the interface, which
    // have to be there first.
    while (!battle->IsOpen())
        co_await NextFrame();
    battle->GetTransform().Find("Canvas/Hud/SafeArea/Room")->GetObject().SetActive(true); // its markers need a run
    battle->AbilityGenerator().Init(*battle->PlayerInfo);
    battle->RoomChangeBlend()->Init();
    battle->InChildren<CUiSuperItem>(true)->Init(EItemId::SuperItem_Grenade);
    // The position in this list is the index that the buttons pass: 0 for Fight, 1 for Gains, 2
    // for Rooms, 3 for Menus and 4 for Things. It is filled after the preparations, because
    // button_Next takes an empty list as not ready.
    kinds = {Fight(), Gains(), Rooms(), Menus(), Things()};
    // The new elements are zero, so each kind begins with its first event.
    next.resize(kinds.size());
}

// The buttons would cover the menus.
void CHudDemo::OnUpdate() {
    // The menu manager may not exist yet in the first frames, so it is checked before it is asked.
    if (battle->MenuManager())
        buttons->SetActive(!battle->MenuManager()->IsActive());
}

// Both indexes are checked by at(), which throws when one is out of range. That includes any call
// before Open has filled the lists.
void CHudDemo::Raise(int kind, int event) { kinds.at(static_cast<size_t>(kind)).at(static_cast<size_t>(event))(); }

void CHudDemo::button_Next(int kind) {
    // Presses before Open has finished are ignored; at() would throw on the empty lists.
    if (kinds.empty())
        return;
    size_t& event = next.at(static_cast<size_t>(kind));
    Raise(kind, static_cast<int>(event));
    // Wraps around at the length of the list. Things has four events, so its presses raise 0, 1,
    // 2, 3 and then 0 again.
    event = (event + 1) % kinds[static_cast<size_t>(kind)].size();
}

// The last two events take the first enemy in the list, so at least one has to be there when they
// are raised.
CHudDemo::Events CHudDemo::Fight() {
    // The events below capture a copy of this lambda, because the local one is gone when they run.
    // From 200 health, the blows of 40 and 110 leave 160 and then 50.
    auto hurt = [this](float damage) {
        CPlayer& hero = battle->Hero();
        hero.SetHealth(hero.Health() - damage, true, false);
    };
    return {
        [] {
            // Grows before each use, so the first enemy loses 0.5 of its present health, the
            // second 0.7 and the third 0.9, which gives bars of different lengths. It starts anew
            // with each press.
            float share = 0.3f;
            for (auto& enemy : CurrentBattle::Enemies()->enemies)
                enemy->AddHealth(-enemy->Health() * (share += 0.2f));
        },
        [hurt] { hurt(40); },
        [hurt] { hurt(110); },
        [this] { battle->Hero().Heal(60); },
        [this] { battle->Healthbars()->SetInactive(*CurrentBattle::Enemies()->enemies.front()); },
        [this] { battle->Healthbars()->SetActive(*CurrentBattle::Enemies()->enemies.front()); },
    };
}

CHudDemo::Events CHudDemo::Gains() {
    // Places the effect at the hero. An empty text is passed for effects that are shown without a
    // number.
    auto highlight = [this](EHighlightEffectId id, std::string_view text, EHighlightPosition position) {
        battle->HighlightEffectsController()->AddImmediately(id, &battle->Hero(), text, position);
    };
    return {
        [this] { battle->PlayerInfo->AddXp(30); },
        [this] { battle->PlayerInfo->AddSoftCurrency(1240, false); },
        [highlight] { highlight(EHighlightEffectId::Dodge, {}, EHighlightPosition::Middle); },
        [highlight] { highlight(EHighlightEffectId::Heal, "12", EHighlightPosition::Right); },
        [highlight] { highlight(EHighlightEffectId::MaxHp, "20", EHighlightPosition::Right); },
        [highlight] { highlight(EHighlightEffectId::Scrap, "3", EHighlightPosition::Middle); },
        [highlight] { highlight(EHighlightEffectId::SecondChance, {}, EHighlightPosition::Middle); },
        [highlight] { highlight(EHighlightEffectId::LevelUp, {}, EHighlightPosition::Middle); },
    };
}

CHudDemo::Events CHudDemo::Rooms() {
    return {
        [this] { battle->InChildren<CUiRoomCompletedGraphics>(true)->Set(25, 40); },
        [this] { battle->InChildren<CUiRoomCompletedGraphicsExtra>(true)->Set(EAbilityId::Ricoched); },
        [this] {
            battle->Hud()->TutorialTooltip()->SetActive(true, "Ingame.Tutorial.UseJoystick",
                                                        CUiIngameTutorialTooltip::FULL_OPEN_ANIM);
        },
        [this] {
            // Closes the tooltip that the event before this one has opened.
            battle->Hud()->TutorialTooltip()->SetActive(false, {}, {});
            // The blend out starts from the callback of the blend in, so the two can't overlap.
            battle->RoomChangeBlend()->DoBlendIn(0.5f, [this] { battle->RoomChangeBlend()->DoBlendOut(0.5f); });
        },
        [this] {
            auto* time = battle->InChildren<CUiTimeLimitedGraphics>(true);
            time->Init(EArenaEvent::TimeLimited);
            time->RefreshTime(8);
        },
        [this] { // everything that only some runs show
            // Nothing in these lists switches these parts back, so they stay changed for the
            // events that follow.
            Transform& safe = *battle->GetTransform().Find("Canvas/Hud/SafeArea");
            safe.Find("Room/Hero")->GetObject().SetActive(true);
            safe.Find("Room/Normal")->GetObject().SetActive(false);
            safe.Find("Trophies")->GetObject().SetActive(true);
            battle->InChildren<CUiTrainingGraphics>(true)->Init(EArenaEvent::Training);
            battle->InChildren<CUiTrainingGraphics>(true)->UpdateAverageDamage(1710);
            battle->Hud()->HideCoinsHUD(EArenaEvent::Training);
        },
        [this] { battle->Hud()->OnTimeLimitedEnd(); },
    };
}

CHudDemo::Events CHudDemo::Menus() {
    return {
        [this] {
            battle->MenuManager()->OpenMenu(EMenuIngame::Gift, [this](CMenuBase& menu) {
                // The cast is unchecked, so the menu opened for Gift has to be a
                // CUiMenuIngameGift. The chosen ability really goes to the hero.
                static_cast<CUiMenuIngameGift&>(menu).InitOpening(
                    EAbilityId::Ricoched, {EAbilityId::Bolt, EAbilityId::CriticalBoost},
                    [this](EAbilityId chosen) { battle->Hero().AddAbility(chosen); });
            });
        },
        [this] { battle->PlayerInfo->AddXp(400); },
        [this] {
            battle->MenuManager()->ShowLevelUpMenu(CUiMenuLevelUp::EAbilitySource::Starting, 0,
                                                   EAbilityDropSource::StartingAbility, 4);
        },
        [this] { battle->MenuManager()->OpenEscapeMenu(); },
    };
}

CHudDemo::Events CHudDemo::Things() {
    return {
        [this] {
            CPlayer& hero = battle->Hero();
            // The action gets a point on the level's clock, 1.4 after the present time, and not a
            // duration.
            hero.AgentActionHandler.Add(CAgentActionReload::Get(&hero, Time::SinceLevelLoad() + 1.4f, false));
        },
        [this] {
            CPlayer& hero = battle->Hero();
            // This event sets the cooldown to 0, and the next two set it to 0.6 and 1.
            battle->PlayerInfo->SetSuperItemCooldown(0);
            hero.AgentActionHandler.AddAndFinish(
                CAgentActionActivateSuperItem::Get(&hero, {EItemId::SuperItem_Grenade, 1}, 5));
        },
        [this] { battle->PlayerInfo->SetSuperItemCooldown(0.6f); },
        [this] { battle->PlayerInfo->SetSuperItemCooldown(1); },
    };
}
