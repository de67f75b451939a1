/*
 * Lets each opening of a menu reach one decision, although the answer to an ad may come much
 * later. Begin numbers the openings, and Ask keeps the number to recognise answers that belong to
 * an earlier one.
 */
#include "hud/menus/AdOffer.h"
#include "app/IBattleHost.h"
#include "battle/Battle.h"
#include "hud/menus/CMenuIngameBase.h"
#include "run/CPlayerInfo.h"

void AdOffer::Begin() {
    openings++;
    isAwaited = isDecided = false;
}

bool AdOffer::Decide() { return !std::exchange(isDecided, true); }

bool AdOffer::Ask(CMenuIngameBase& menu, EAdSources source, std::function<void()> watched,
                  std::function<void()> failed) {
    if (isAwaited || isDecided || menu.MenuState() != EMenuState::Opened)
        return false;
    isAwaited = true;
    // True only once, and only during the opening in which the ad was requested.
    auto answer = [this, owner = Ref<CMenuIngameBase>(&menu), asked = openings] {
        // The menu is tested first because the fields may only be read while the offer exists; it
        // has to live as long as its menu.
        return owner && asked == openings && std::exchange(isAwaited, false) && !isDecided;
    };
    BattleHost().TryPlayRewarded(
        source,
        [this, answer, watched = std::move(watched)] {
            if (CurrentBattle::IsOver())
                return;
            Run().IncreaseRewardedsSeen();
            if (answer() && Decide())
                watched();
        },
        [answer, failed = std::move(failed)] {
            // A failure decides nothing, and the request is cleared even without a callback, so
            // the player can ask again.
            if (answer() && failed)
                failed();
        });
    return true;
}
