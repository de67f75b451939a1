/*
 * Shows one champion as a tile with portrait, level, rarity colours and badge, and opens his
 * detail page on a tap. Init connects the tap once; Set may then run repeatedly to put another
 * champion on the same tile or to redraw the current one. The selected flag is kept here because
 * the badge depends on it as well as on the account.
 */
#include "menus/champions/CChampSelectButton.h"
#include "account/CLocalUserInfo.h"
#include "app/widgets/CButtonDebugger.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChampion.h"
#include "data/CResources.h"
#include "data/records/CConfigChampion.h"
#include "data/records/CConfigRarity.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/champions/CChampionDetailMenu.h"
#include "menus/main/CMainMenu.h"
#include "platform/core/Log.h"
#include "platform/render/Material.h"
#include "platform/render/Sprite.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"
#include "ui/screens/CMenuSourceMarker.h"

DESCRIBE(CChampSelectButton, CExtendedBehaviour)
    FIELDS(portrait, selectedCG, checkCG, infoCG, levelCG, notOwnedOverlay, level, marker, rarityBg, rarityFg)
    ATTRIBUTES(
        NEEDED(portrait, selectedCG, checkCG, infoCG, levelCG, notOwnedOverlay, level, marker, rarityBg, rarityFg))
END

void CChampSelectButton::Init() {
    button = Get<Button>();
    CButtonDebugger::OnClickAddListener(button.Get(), Bind(this, [this] {
                                            // The champion is read at the moment of the tap, so
                                            // this one listener stays right after Set changes the
                                            // tile.
                                            if (auto* page = CMainMenu::Instance()->GetMenu<CChampionDetailMenu>())
                                                page->SetAndSwitchToThis(championId,
                                                                         CChampionsMenu::EBackButtonBehaviour::Default);
                                        }));
    marker->Init(EMarkerStaticId::ChampionUpgrade);
}

void CChampSelectButton::Set(EChampionId id) {
    championId = id;
    const CConfigChampion* config = CResources::GetChampionConfig(id);
    // By now championId is already the new one, but the rest of the tile still shows the former
    // champion.
    if (!config)
        return Log::Error("Config for character " + EnumName(id) + " was not found", this);
    const CLocalUserInfo& account = Account();
    portrait->SetSprite(config->Portrait.Get());
    // Stored levels count from 0, so a stored 4 reads as 5. An unowned champion has -1 and would
    // read 0, but SetOwned hides the level for him.
    level->SetText(ToText(account.champs[id] + 1));
    SetSelected(account.loadout.Champ == id);
    SetOwned(account.champs.HasChamp(id));
    if (const CConfigRarity* colors = CResources::GetRarity(CConfigGameValues::champions()[id]->rarity)) {
        rarityBg->SetColor(colors->ChampionSelectBg);
        rarityFg->SetColor(colors->ChampionSelectFg);
    }
    // Comes last because the badge reads the selected flag that SetSelected has just written.
    RefreshMarker();
}

void CChampSelectButton::RefreshMarker() {
    marker->SetValue(selected && CChampionDetailMenu::CanUpgrade(championId) ? 1 : 0);
}

// Doesn't touch the badge, so a caller that changes the selection outside Set has to call
// RefreshMarker too.
void CChampSelectButton::SetSelected(bool state) {
    selected = state;
    CExtension::SetEnableCanvas(*selectedCG, state);
    CExtension::SetEnableCanvas(*checkCG, state);
    CExtension::SetEnableCanvas(*infoCG, !state);
}

void CChampSelectButton::SetOwned(bool owned) {
    CExtension::SetEnableCanvas(*levelCG, owned);
    CExtension::SetEnableCanvas(*notOwnedOverlay, !owned);
}
