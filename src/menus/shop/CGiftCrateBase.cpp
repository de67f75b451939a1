/*
 * Drives a gift crate's card, which counts down to a server time and then offers the crate. Init
 * wires the press to Take, registers the marker with ShopMarkers and subscribes SetAppearance to
 * the reward claims. SetAppearance compares a snapshot of chapter, time and readiness with the
 * last one drawn, and changes the card only if they differ.
 */
#include "menus/shop/CGiftCrateBase.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/widgets/CButtonDebugger.h"
#include "app/widgets/CMultiImage.h"
#include "data/CValueFormatter.h"
#include "engine/CExtension.h"
#include "menus/rewards/CRewardClaims.h"
#include "menus/shop/ShopMarkers.h"
#include "platform/interface/Button.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/Image.h"
#include "platform/interface/Text.h"
#include "platform/render/Sprite.h"
#include "ui/screens/CMenuSourceMarker.h"

DESCRIBE(CGiftCrateBase, CExtendedBehaviour)
    FIELDS(icon, chapterVariant, countdownText, countdownCG, getCG, marker)
END

std::string CGiftCrateBase::TimeFormat(int64_t seconds) {
    return Format("{0} {1}", CTranslation::Instance()->GetText("Menu.Shop.FreeCrate.TimeRemaining"),
                  CValueFormatter::FormatTime(seconds, true));
}

void CGiftCrateBase::Init() {
    CButtonDebugger::OnClickAddListener(CachedButton(), Bind(this, [this] { Take(); }));
    ShopMarkers::Add(marker.Get());
    icon->SetSprite(Offers::PictureOf(Reward()));
    if (CRewardClaims* claims = CRewardClaims::Current())
        claims->Changed += Bind<&CGiftCrateBase::SetAppearance>(this);
    SetAppearance();
}

// At the exact second of NextTime the crate is ready: if it is 500, a time of 499 is too early and
// 500 is not.
bool CGiftCrateBase::IsTimeOver() const { return ServerNow() >= NextTime(); }

void CGiftCrateBase::SetAppearance() {
    // Readiness is read once and kept in look, so that canvases, marker and image agree even if
    // the second turns meanwhile.
    const SLook look{Account().MaxReachedChapter(), NextTime(), IsTimeOver()};
    if (!shown.Changes(look))
        return;
    chapterVariant->SetText(Offers::ChapterText(look.chapter));
    CExtension::SetEnableCanvas(*countdownCG, !look.isReady);
    CExtension::SetEnableCanvas(*getCG, look.isReady);
    marker->SetValue(look.isReady ? 1 : 0);
    Get<CMultiImage>()->SetImage(look.isReady ? 1 : 0);
    // A countdown from an earlier look must not run on under a ready crate.
    if (look.isReady)
        return countdown.Stop();
    countdown.Start(*this, {.end = look.next,
                            .margin = 0,
                            .write = [this](int64_t left) { countdownText->SetText(TimeFormat(left)); },
                            .turned = [this] { SetAppearance(); }});
}
