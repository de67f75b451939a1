/*
 * Runs the boosters page, its tray icon and the marker for an unclaimed free booster. Refresh is
 * the one place that redraws them all from the account, and it is called on opening, closing, a
 * server refresh, and by the items when a booster starts or runs out. The items ask this menu
 * whether it is open, so their countdowns and tweens follow from that call.
 */
#include "menus/boosters/CBoostersMenu.h"
#include "account/CLocalUserInfo.h"
#include "app/widgets/CButtonDebugger.h"
#include "data/ids/EChapterId.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/boosters/CBoosterMenuItem.h"
#include "menus/boosters/CBoostersBattlePassBar.h"
#include "menus/boosters/CBoostersPack.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/Text.h"
#include "ui/screens/CMenuSourceMarker.h"
#include "ui/screens/CTrayIcon.h"
#include "ui/screens/CTrayIconBar.h"

DESCRIBE(CBoostersMenu, CPageOverMap<CVandScrollTabContent>)
    FIELDS(pack, battlePassBar, boosterItems, totalSilverBonus, totalXpBonus, totalScrapBonus)
    ATTRIBUTES(NEEDED(pack, battlePassBar, totalSilverBonus, totalXpBonus, totalScrapBonus))
    HANDLERS(Exit)
END

void CBoostersMenu::Init(CVandTabsMenu* menu, int index) {
    for (const Ref<CBoosterMenuItem>& item : boosterItems)
        item->Init(*this); // first, because the next call closes the page
    // Also ahead of the base Init, because Close calls the pack.
    pack->Init(*this);
    CPageOverMap::Init(menu, index);
    // Without a tray or its icon, the page works but has no marker.
    CTrayIconBar* tray = CMainMenu::Instance()->TrayIconBar();
    trayIcon = tray ? tray->GetIcon(ETrayIconId::Boosters) : nullptr;
    if (trayIcon) {
        marker = trayIcon->InChildren<CMenuSourceMarker>(true);
        CButtonDebugger::OnClickAddListener(trayIcon->Get<Button>(), Bind<&CBoostersMenu::button_Open>(this));
    }
    Account().OnServerRefresh += Bind<&CBoostersMenu::Refresh>(this);
    // Needed again here, as the refresh during the base Init came before the icon and marker were
    // found.
    Refresh();
}

CBoosterMenuItem* CBoostersMenu::GetBooster(EBoosterId id) const {
    const auto* found = FindIn(boosterItems, id, [](const auto& item) { return item->Id(); });
    // Null if the page has no item for this booster.
    return found ? found->Get() : nullptr;
}

void CBoostersMenu::Open() {
    CPageOverMap::Open();
    pack->OnParentMenuOpen(true);
    // After the base call, so that the items find the page open and start their countdowns.
    Refresh();
}

void CBoostersMenu::Close() {
    CPageOverMap::Close();
    pack->OnParentMenuOpen(false);
    // Lets the items stop their countdowns and the free marker's tween.
    Refresh();
}

Routine CBoostersMenu::RefreshLater(float seconds) {
    co_await Seconds(seconds);
    Refresh();
}

void CBoostersMenu::Refresh() {
    // Also runs from Close during Init, when the icon and marker are still null.
    if (trayIcon)
        trayIcon->SetActive(Account().HasReachedChapter(EChapterId::Chapter2));
    battlePassBar->Refresh();
    for (const Ref<CBoosterMenuItem>& item : boosterItems)
        item->Refresh();
    SetTotals();
    const CLocalInfoBoosters& boosters = Account().boosters;
    if (marker)
        marker->SetValue(boosters.FreeBooster != EBoosterId::None && !boosters.FreeClaimed ? 1 : 0);
}

// The bonuses of the next battle.
void CBoostersMenu::SetTotals() {
    auto show = [](Text& text, EBoosterEffectType effect) {
        // Shares are fractions, so 0.25 shows as 25%.
        text.SetText(ToText(RoundHalfEven(Account().boosters.GetShare(effect) * 100)) + "%");
    };
    show(*totalSilverBonus, EBoosterEffectType::SoftCurrencyBonus);
    show(*totalXpBonus, EBoosterEffectType::XpBonus);
    show(*totalScrapBonus, EBoosterEffectType::ScrapBonus);
}
