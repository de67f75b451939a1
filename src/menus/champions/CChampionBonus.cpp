/*
 * Shows one level bonus of a champion as an icon with a lock or a checkmark, and explains it in a
 * tooltip on a tap. Set keeps the bonus for the tooltip and remembers whether it was reached, so
 * that the next call can tell a new unlock from an old one.
 */
#include "menus/champions/CChampionBonus.h"
#include "app/CBaseGame.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CButtonDebugger.h"
#include "data/CResources.h"
#include "data/records/CConfigItemBonus.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/gear/ItemValues.h"
#include "platform/render/Sprite.h"
#include "platform/text/Format.h"
#include "platform/ui/Button.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"
#include "platform/ui/Tweens.h"
#include "ui/widgets/FitText.h"

DESCRIBE(CChampionBonus, CExtendedBehaviour)
    FIELDS(icon, lockedCG, checkmarkCG, allHeroesCG, lockedText)
    ATTRIBUTES(NEEDED(icon, lockedCG, checkmarkCG, allHeroesCG, lockedText))
END

void CChampionBonus::Init() {
    CButtonDebugger::OnClickAddListener(Get<Button>(), Bind<&CChampionBonus::OnButton>(this));
}

void CChampionBonus::Set(const SChampionLevelBonus& newBonus, int storedLevel, bool animate) {
    bonus = newBonus;
    if (const CConfigItemBonus* config = CResources::GetItemBonus(bonus.bonus.BonusType))
        icon->SetSprite(config->IconM.Get());
    // Stored levels count from 0 and bonus levels from 1: a stored 4 reaches a bonus of level 5,
    // and -1 gives 0. The exchange saves the new state and returns the former one. That one may
    // belong to another champion, so a change of champion has to pass animate as false.
    const bool wasReached = std::exchange(reached, storedLevel + 1 >= bonus.level);
    if (animate && reached && !wasReached) {
        // Ends a pulse that is still running, so the new one starts from the resting scale and not
        // from a half-grown one.
        Tweens::Complete(&GetTransform());
        Tweens::PunchScale(&GetTransform(), {0.15f, 0.15f, 0}, 0.3f).Loops(3);
    }
    CExtension::SetEnableCanvas(*lockedCG, !reached);
    CExtension::SetEnableCanvas(*checkmarkCG, reached);
    CExtension::SetEnableCanvas(*allHeroesCG, bonus.allChamps);
    lockedText->SetText(
        Format("{0} {1}", CTranslation::Instance()->GetText("Menu.ChampionDetail.Bonus.UnlockLevel"), bonus.level));
    FitText(*lockedText, 32);
}

void CChampionBonus::OnButton() {
    const Canvas& screen = Canvas::Of(*this)->Root();
    // The rect is measured in canvas units, and the root's scale factor converts it to pixels: a
    // width of 200 at scale 1.5 is 300, of which 0.45 is 135.
    CBaseGame::Instance()->PersistentMenuManager().ShowTooltipAt(
        Position(), "<size=50>" + Describe(bonus.bonus) + "</size>",
        CachedRectTransform()->GetRect().width * screen.ScaleFactor() * 0.45f,
        screen.Get<RectTransform>()->GetRect().width * 0.5f);
}
