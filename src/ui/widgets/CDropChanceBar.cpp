/*
 * Divides a bar among the rarities in proportion to their weights. Init creates the fills, and
 * both Set methods only supply weights to Show, which lays the fills side by side and labels them.
 * The fills keep their percentage, so a change of language can rewrite the labels without new
 * weights.
 */
#include "ui/widgets/CDropChanceBar.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticRewards.h"
#include "data/CResources.h"
#include "data/CrateRanges.h"
#include "data/records/CConfigRarity.h"
#include "engine/texts/CTranslation.h"
#include "platform/core/Log.h"
#include "platform/render/Sprite.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"
#include <numeric>

DESCRIBE(CDropChanceBar, CExtendedBehaviour)
    FIELDS(fillTemplate, fillContainer)
END

void CDropChanceBar::Init() {
    // Call Init once, before Set: another call would append a second set of fills. Their order
    // here is the order in the bar.
    for (ERarity rarity : CResources::GetAllRarities()) {
        Image* background = Instantiate(fillTemplate, fillContainer.Get());
        if (!background)
            return;
        if (const CConfigRarity* config = CResources::GetRarity(rarity))
            background->SetSprite(config->ChanceBarFill.Get());
        fills.push_back({background, background->InChildren<Text>(true), rarity});
    }
    CTranslation::Instance()->OnLanguageChanged += Bind<&CDropChanceBar::OnLanguageChanged>(this);
}

static float ChanceOf(ERarity rarity, const CConfigStaticRewardsBase::DropChances& chances) {
    if (const auto* chance = FindIn(chances, rarity, &CConfigStaticRewardsBase::SDropChancePerRarity::rarity))
        return chance->dropChance;
    Log::Warning(Format("Drop chance not found for rarity {0}", rarity));
    return 0;
}

void CDropChanceBar::Set(int chapter) {
    const auto& chances = CConfigGameValues::rewards().GetDropChancesPerChapter(static_cast<EChapterId>(chapter));
    Show([&](ERarity rarity) { return ChanceOf(rarity, chances); });
}

void CDropChanceBar::Set(int chapter, EItemType crate) {
    const std::vector<SCrateChoice> choices = CrateChoices(crate, static_cast<EChapterId>(chapter));
    // A rarity that the crate can't contain weighs 0 without a warning, and its fill gets no
    // width.
    Show([&](ERarity rarity) {
        const auto* choice = FindIn(choices, rarity, &SCrateChoice::rarity);
        return choice ? choice->weight : 0;
    });
}

template <class F> void CDropChanceBar::Show(F weightOf) {
    std::vector<float> weights;
    for (const SDropChanceFill& fill : fills)
        weights.push_back(weightOf(fill.rarity));
    // The weights needn't add up to 100. With 3 and 1 on a bar of 400, the shares are 0.75 and
    // 0.25, the widths 300 and 100, and the second fill starts at 300. If all weights are 0, so
    // are the widths.
    const float sum = std::accumulate(weights.begin(), weights.end(), 0.0f);
    const float length = fillContainer->GetRect().width;
    float x = 0;
    for (size_t i = 0; i < fills.size(); i++) {
        SDropChanceFill& fill = fills[i];
        const float share = sum > 0 ? weights[i] / sum : 0;
        RectTransform& rect = fill.background->GetRectTransform();
        rect.SetLocalPosition({x, rect.LocalPosition().y, 0});
        fill.SetWidth(share * length);
        fill.background->GetObject().SetActive(true);
        // Comes after the width is set, because the label is chosen by whether it overflows.
        fill.SetText(share * 100);
        x += fill.width;
    }
}

void CDropChanceBar::OnLanguageChanged(CTranslation&) {
    for (SDropChanceFill& fill : fills)
        fill.SetText(fill.value);
}

void CDropChanceBar::SDropChanceFill::SetWidth(float newWidth) {
    width = newWidth;
    background->GetRectTransform().SetLength(Axis::X, newWidth);
}

void CDropChanceBar::SDropChanceFill::SetText(float newValue) {
    if (!text)
        return;
    value = newValue;
    const std::string percent = ToText(newValue, "0") + "%";
    const std::string& name = CConfigRarity::NameOf(rarity);
    // Tries the longest label first, such as a name with 25%, then 25% alone, and leaves the text
    // empty if neither fits.
    for (const std::string& label : {name + " " + percent, percent, std::string()}) {
        text->SetText(label);
        if (!text->Overflows())
            return;
    }
}
