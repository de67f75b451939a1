/*
 * Shows the experience as a share of the current level, on a slider and as a percentage, and
 * animates gains. Init takes both values from the account; later gains come through RaiseExp. The
 * level has to be set before the experience, because Needed() depends on displayLevel and gives
 * the bar its scale. A click shows the plain numbers in a tooltip.
 */
#include "menus/map/CExpBar.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CButtonDebugger.h"
#include "data/CConfigStaticProfile.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/main/CMainMenu.h"
#include "platform/core/Log.h"
#include "platform/scene/Time.h"
#include "platform/text/Format.h"
#include "platform/text/Text.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Slider.h"
#include "platform/ui/Text.h"
#include "ui/screens/CVandTabContent.h"
#include "ui/widgets/CVandParticlesModule.h"

DESCRIBE(CExpBar, CExtendedBehaviour)
    FIELDS(slider, LvlNumber, LvlNumberStats, ExpNumber, IncreaseDuration, IncreaseCurve)
    ATTRIBUTES(NEEDED(slider, ExpNumber))
END

void CExpBar::Init() {
    if (Button* button = Get<Button>())
        CButtonDebugger::OnClickAddListener(button, Bind<&CExpBar::OnButton>(this));
    SetLevel(Account().playerLevel);
    SetExp(static_cast<float>(Account().exp));
}

int CExpBar::Needed() const { return CConfigStaticProfile::GetXpNeededForNextLevel(displayLevel); }

void CExpBar::SetLevel(int level) {
    displayLevel = level;
    for (const Ref<Text>& label : {LvlNumber, LvlNumberStats})
        if (label)
            label->SetText(ToText(level));
}

void CExpBar::SetExp(float exp) {
    displayExp = Truncate(exp);
    // At the highest level Needed() is 0, so the bar is simply full and nothing is divided by
    // zero. Otherwise 150 of 600 gives 0.25 and the label 25%.
    slider->SetValue(Needed() > 0 ? exp / static_cast<float>(Needed()) : 1);
    ExpNumber->SetText(Format("{0:0%}", slider->Value()));
}

void CExpBar::RaiseExp(int level, int fromExp, int toExp) {
    SetLevel(level);
    StartRoutine(AnimateExp(fromExp, toExp));
}

Routine CExpBar::AnimateExp(int fromExp, int toExp) {
    const auto from = static_cast<float>(fromExp), increase = static_cast<float>(toExp - fromExp);
    // A decrease is refused before the bar is touched, so fromExp must not exceed toExp.
    if (increase < 0) {
        Log::Error(Format("Cannot animate Exp bar from {0} to {1}", fromExp, toExp), this);
        co_return;
    }
    // The time follows the gain's share of the level: 200 of 400 with 1.5 seconds takes 0.75. A
    // duration of 0 skips the loop, which also keeps it from dividing by zero.
    const float duration = Needed() > 0 ? IncreaseDuration * increase / static_cast<float>(Needed()) : 0;
    CVandParticlesModule* stars = CMainMenu::Instance()->Particles(EParticlesModuleID::ExpBar);
    const auto* page = InParents<CVandTabContent>();
    for (float t = 0; duration > 0 && t <= 1; t += Time::RealDelta() / duration) {
        SetExp(from + increase * IncreaseCurve.Evaluate(t));
        // The numbers keep rising on a closed page; only the stars need an open one.
        if (stars && page && page->IsOpened()) {
            stars->SetStart(slider->FillRect());
            stars->Emit(1, Time::RealDelta());
        }
        co_await NextFrame();
    }
    // The loop's last step rarely falls on exactly 1, so the final value is set here. Without a
    // duration this is the whole change.
    SetExp(static_cast<float>(toExp));
}

void CExpBar::OnButton() {
    const std::string text =
        Needed() > 0 ? Format("{0}/{1}", GroupDigits(displayExp), GroupDigits(Needed())) : GroupDigits(displayExp);
    const float offset = CachedRectTransform()->GetRect().width * Canvas::Of(*this)->ScaleFactor() * 0.45f;
    CBaseGame::Instance()->PersistentMenuManager().ShowTooltipAt(CachedRectTransform()->WorldCenter(), text, offset,
                                                                 static_cast<float>(Length(text)) * 24 + 80);
}
