/*
 * Runs the card of a crate that becomes ready at a given server time. Init connects the button,
 * the marker and the icon; SetAppearance then switches the card between countdown and ready. It
 * runs again when the reward claims change and when the countdown ends, so the card follows both a
 * claim and the clock. Derived classes supply the reward, the time and the claim.
 */
#include "menus/shop/CFreeCrateBase.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/widgets/CButtonDebugger.h"
#include "app/widgets/CMultiImage.h"
#include "data/CValueFormatter.h"
#include "data/ids/EChapterId.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/rewards/CRewardClaims.h"
#include "menus/rewards/RewardLook.h"
#include "platform/render/Sprite.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"
#include "ui/screens/CMenuSourceMarker.h"

DESCRIBE(CFreeCrateBase, CExtendedBehaviour)
    FIELDS(icon, chapterVariant, countdownText, countdownCG, getCG, marker)
    ATTRIBUTES(NEEDED(icon, chapterVariant, countdownText, countdownCG, getCG, marker))
END

std::string CFreeCrateBase::TimeFormat(int64_t seconds) {
    return Format("{0} {1}", CTranslation::Instance()->GetText("Menu.Shop.FreeCrate.TimeRemaining"),
                  CValueFormatter::FormatTime(seconds, true));
}

void CFreeCrateBase::Init() {
    CButtonDebugger::OnClickAddListener(CachedButton(), Bind(this, [this] { Take(); }));
    marker->Init(EMarkerStaticId::ShopMainButton);
    icon->SetSprite(RewardLook::CrateIcon(RewardLook::VisualOf(Reward())));
    if (CRewardClaims* claims = CRewardClaims::Current())
        claims->Changed += Bind<&CFreeCrateBase::SetAppearance>(this);
    SetAppearance();
}

// Ready from the very second of NextTime on, not one second later.
bool CFreeCrateBase::IsTimeOver() const { return ServerNow() >= NextTime(); }

void CFreeCrateBase::SetAppearance() {
    // isReady has to be part of the state: when the wait ends, chapter and next are the same as
    // before, and without it the card would stay on the countdown.
    const SCrateState state{Account().MaxReachedChapter(), NextTime(), IsTimeOver()};
    if (!shown.Changes(state))
        return;
    chapterVariant->SetText(Offers::ChapterText(state.chapter));
    CExtension::SetEnableCanvas(*countdownCG, !state.isReady);
    CExtension::SetEnableCanvas(*getCG, state.isReady);
    marker->SetValue(state.isReady ? 1 : 0);
    Get<CMultiImage>()->SetImage(state.isReady ? 1 : 0);
    if (state.isReady)
        return countdown.Stop();
    countdown.Start(*this, {.end = state.next,
                            .margin = 0,
                            .onTick = [this](int64_t left) { countdownText->SetText(TimeFormat(left)); },
                            .onExpired = [this] { SetAppearance(); }});
}
