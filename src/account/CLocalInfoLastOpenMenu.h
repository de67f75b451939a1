/*
 * Remembers a page together with the champion or gun it is about. SetChampFromDetail and
 * SetGunFromShop store subject and page in one step, so the two match; SetLastMenu changes just
 * the page and leaves both subjects as they were.
 */
#pragma once
#include "data/ids/EChampionId.h"
#include "data/ids/EProductId.h"

// The page that opens when the player returns to the main menu.
class CLocalInfoLastOpenMenu {
public:
    INNER_ENUM(ELastOpenMenu, int32_t, None = 0, ChampionDetail = 1, ArenaBattles = 2, Shop = 3)

    void SetChampFromDetail(EChampionId champion) {
        Champion = champion;
        LastMenu = ELastOpenMenu::ChampionDetail;
    }
    void SetGunFromShop(EProductId gun) {
        PremiumGun = gun;
        LastMenu = ELastOpenMenu::Shop;
    }
    void SetLastMenu(ELastOpenMenu menu) { LastMenu = menu; }
    void Clear() {
        LastMenu = ELastOpenMenu::None;
        Champion = EChampionId::None;
    }

    ELastOpenMenu LastMenu = ELastOpenMenu::None;
    EChampionId Champion = EChampionId::None;
    EProductId PremiumGun = EProductId::None;
};
