/*
 * Describes the screen as a player could see and use it. Buttons() searches the scene for click
 * handlers, keeps those that a touch would really reach, and lets the helpers above it read their
 * text, badges, colours and item values. Words() condenses the visible texts and images into one
 * string, so that a caller can notice a change by comparing two results. WithoutCountdowns() keeps
 * the texts of buttons the same while their clocks run.
 */
#include "tests/content/sessions/VisibleUi.h"
#include "account/CLocalUserInfo.h"
#include "app/widgets/CUiSwitchableButton.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigItemBase.h"
#include "hud/menus/CUiIngameAbilityRow.h"
#include "menus/gear/CEquipmentSlot.h"
#include "menus/gear/CInventoryItem.h"
#include "menus/gear/GearRules.h"
#include "menus/guidance/CTutorialHighlight.h"
#include "menus/map/CScrapCrate.h"
#include "menus/skills/CPerkItem.h"
#include "menus/skills/CSkillItem.h"
#include "platform/device/Screen.h"
#include "platform/render/Sprite.h"
#include "platform/scene/Find.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/PointerTracker.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"
#include "ui/screens/CMenuSourceMarker.h"
#include "ui/screens/CVandTabButton.h"
#include "ui/widgets/CTweener.h"
#include <optional>

namespace {
// Looks at the object itself and all its ancestors. One group with an alpha below 0.3 hides the
// part, but the alphas are not multiplied: two nested groups of 0.5 leave it visible.
bool IsSeen(const Component& part) {
    if (!part.IsWorking())
        return false;
    for (const Transform* ancestor = &part.GetTransform(); ancestor; ancestor = ancestor->Parent())
        if (auto* group = ancestor->GetObject().Get<CanvasGroup>(); group && group->Alpha() < 0.3f)
            return false;
    return true;
}

std::string TextOn(const SceneObject& button) {
    std::string words, imageName;
    for (Component* part : button.AllInChildren<Component>()) {
        if (auto* text = dynamic_cast<Text*>(part); text && IsSeen(*text) && !text->GetText().empty())
            words += (words.empty() ? "" : " ") + text->GetText();
        else if (auto* image = dynamic_cast<Image*>(part); image && image->GetSprite() && IsSeen(*image))
            imageName = image->GetSprite()->Name(); // the front image
    }
    // A button with only an icon goes by the sprite name of its last visible image, so that it can
    // still be told from others.
    return words.empty() ? imageName : words;
}

bool OffersAd(const SceneObject& button) {
    return std::ranges::any_of(button.AllInChildren<Image>(), [](auto* image) {
        return image->GetSprite() && image->GetSprite()->Name() == "icon:film-strip" && IsSeen(*image);
    });
}

bool HasBadge(const SceneObject& button) {
    return std::ranges::any_of(button.AllInChildren<CMenuSourceMarker>(), [](auto* badge) { return IsSeen(*badge); });
}

// A crate counts as full while one of its tweeners runs, since this movement is what the player
// sees.
bool IsFullCrate(const SceneObject& button) {
    return button.Get<CScrapCrate>() &&
           std::ranges::any_of(button.AllInChildren<CTweener>(), [](auto* tweener) { return tweener->IsTweening(); });
}

bool IsOpenPage(const SceneObject& button) {
    const Transform* mark = button.Get<CVandTabButton>() ? button.GetTransform().Find("Open") : nullptr;
    return mark && mark->GetObject().IsActive();
}

bool LooksRefused(const SceneObject& button) {
    return std::ranges::any_of(button.AllInChildren<Text>(), [](auto* text) {
        const Color ink = text->GetColor();
        // Red must be more than twice as strong as green, so white and yellow do not count: 0.9 to
        // 0.2 is red, 1.0 to 0.9 is not. Blue is not looked at.
        const bool isRed = ink.r > 0.5f && ink.r > 2 * ink.g, isPale = ink.a < 0.7f;
        return (isRed || isPale) && IsSeen(*text);
    });
}

// Power of an item after all upgrades that its parts allow. The comparison of two items shows it.
int PowerWithAllParts(EItemId id) {
    const auto* item = Account().items[id];
    const auto* record = CResources::GetItemConfig<CConfigItemBase>(id);
    // An item that the account does not hold, or that has no record, has power 0 and so promises
    // nothing.
    return item && record ? record->GetPower(item->GetMaxUpgradeLevel()) : 0;
}

bool IsCheap(EItemId id) {
    constexpr int share = 10; // the price is at most this fraction of the player's silver
    const auto* item = Account().items[id];
    // The price must be strictly below the share: with 1000 silver, 99 is cheap and 100 is not.
    return item && GearRules::FinalUpgradePrice(item->Level) * share < Account().Silver();
}

// Fills in the item values if the object lies in an equipment slot or an inventory item, and
// otherwise leaves them alone. Only inventory items are compared with worn ones.
void DescribeItem(const SceneObject& object, SVisibleButton& seen) {
    const CLocalUserInfo& own = Account();
    const auto look = [&](const CLocalInfoItems::CLocalInfoItem* item) {
        seen.isItem = true;
        seen.canUpgrade = item && item->ReadyToUpgrade() && !item->IsMaxedOut();
        seen.power = item ? item->Power() : 0;
    };
    if (auto* slot = object.InParents<CEquipmentSlot>()) {
        // A slot for which no item is found still counts as an item, with power 0 and nothing to
        // upgrade.
        look(own.items[own.loadout[slot->SlotId()]]);
        seen.isWorn = true;
        seen.isSlotToFill = slot->SelectionMode() == CEquipmentSlot::ESelectionMode::Selectable;
    } else if (auto* item = object.InParents<CInventoryItem>()) {
        look(own.items[item->ItemId()]);
        // The badge may lie on the item, outside the object that takes the click. Buttons() has
        // already set hasBadge for the object, and this must not clear it.
        seen.hasBadge |= HasBadge(item->GetObject());
        // One weaker worn item is enough: with 40 and 60 worn, a power of 50 beats the first. A
        // place without an item is not counted as weaker.
        const auto beats = [&](int power) {
            return std::ranges::any_of(own.loadout.GetItemsForComparing(item->ItemId()), [&](EItemId id) {
                const auto* worn = own.items[id];
                return worn && worn->Power() < power;
            });
        };
        seen.isBetter = seen.hasBadge || beats(seen.power);
        seen.isPromising = beats(PowerWithAllParts(item->ItemId())) || IsCheap(item->ItemId());
    }
}
} // namespace

// A price ends with a currency code. "Buy" is the store's own confirmation.
bool SVisibleButton::CostsMoney() const {
    // Looks for a point, exactly two digits, at least one space and a capital letter: "4.99 EUR"
    // matches, while "1.5 K" and "4.99" alone do not. Each point is tried, as a price may follow
    // other text.
    for (size_t point = words.find('.'); point != words.npos; point = words.find('.', point + 1)) {
        const size_t end = words.find_first_not_of("0123456789", point + 1);
        const size_t currency = words.find_first_not_of(' ', end);
        if (end == point + 3 && currency != words.npos && currency > end && std::isupper(words[currency]))
            return true;
    }
    return words == "Buy";
}

std::vector<SVisibleButton> VisibleUi::Buttons() {
    std::vector<SVisibleButton> buttons;
    const Size size = Screen::Current();
    const Rect screen{0, 0, static_cast<float>(size.width), static_cast<float>(size.height)};
    std::vector<const SceneObject*> known;
    CTutorialHighlight* light = nullptr;
    for (Component* part : Find::All<Component>()) {
        // Stands before the click filter, because the highlight need not handle clicks itself.
        light = light ? light : As<CTutorialHighlight>(part);
        if (!part->GetType().Has(Hook::Click)) // most components
            continue;
        auto* shape = RectTransform::Of(&part->GetTransform());
        const SceneObject& object = part->GetObject();
        const auto* button = object.Get<Button>(); // prefer the button over other click handlers of the same object
        // An object with several click handlers is listed once.
        if (!shape || !part->IsWorking() || (button && !button->CanBePressed()) || Contains(known, &object))
            continue;
        auto corners = shape->Corners();
        // A dialog covers the middle of the dimmed background, but not its edges; a speech bubble only reacts on its
        // panel.
        std::optional<Vec2> position;
        // A spot counts only if a touch there would reach this very object, which leaves out
        // covered buttons. The first such spot is kept.
        const auto consider = [&](Vec2 spot) {
            if (!position && screen.Contains(spot) && PointerTracker::ReceiverAt(spot) == &object)
                position = spot;
        };
        // The middle comes first, then spots near both edges: for a shape from 100 to 300 these
        // are 200, 108 and 292.
        for (float height : {0.5f, 0.04f, 0.96f})
            consider({(corners[0].x + corners[2].x) / 2, corners[0].y + (corners[2].y - corners[0].y) * height});
        if (auto* paper = RectTransform::Of(part->GetTransform().Find("Paper"))) {
            auto edges = paper->Corners();
            consider({(edges[0].x + edges[2].x) / 2, (edges[0].y + edges[2].y) / 2});
        }
        if (!position)
            continue;
        known.push_back(&object);
        // The reference is valid only until the vector grows again, so the entry is completed
        // within this round.
        SVisibleButton& seen = buttons.emplace_back();
        seen.position = *position;
        // A share of the screen's width, so that it does not depend on the resolution.
        seen.width = (corners[2].x - corners[0].x) / screen.width;
        seen.words = WithoutCountdowns(TextOn(object));
        seen.hasBadge = HasBadge(object);
        seen.isFullCrate = IsFullCrate(object);
        seen.isOpenPage = IsOpenPage(object);
        seen.offersAd = OffersAd(object);
        seen.hasPrice = object.Get<CUiSwitchableButton>();
        if (const auto* row = object.Get<CUiIngameAbilityRow>())
            std::tie(seen.ability, seen.isSpinning) = std::pair(row->CurrentAbilityId(), row->IsClickLocked());
        seen.looksRefused = LooksRefused(object);
        seen.isSkillOrPerk = object.InParents<CSkillItem>() || object.InParents<CPerkItem>();
        DescribeItem(object, seen);
    }
    // A tutorial highlight is easy to see, whatever lies below it.
    if (light && light->IsActive() && light->Target()) {
        auto corners = light->Target()->Corners();
        SVisibleButton& seen = buttons.emplace_back();
        // Nothing checks here what a touch would reach, so the same place may also be listed as an
        // ordinary button.
        seen.position = {(corners[0].x + corners[2].x) / 2, (corners[0].y + corners[2].y) / 2};
        seen.width = (corners[2].x - corners[0].x) / screen.width;
        seen.words = VisibleUi::light;
        seen.hasBadge = true;
    }
    return buttons;
}

std::string VisibleUi::Words() {
    std::string words;
    for (Text* text : Find::All<Text>())
        if (IsSeen(*text))
            words += text->GetText() + "\n";
    const std::vector<Image*> images = Find::All<Image>(); // a selection may change only a frame image
    // The number follows the last line break. Running clocks stay in the text, so a caller that
    // wants to ignore them can pass it through WithoutCountdowns().
    return words + ToText(std::ranges::count_if(images, [](auto* image) { return IsSeen(*image); }));
}

// Removes countdowns, as in "Ready in 03:59:51".
std::string VisibleUi::WithoutCountdowns(std::string_view words) {
    std::string rest;
    for (size_t begin = 0, end = 0; begin < words.size(); begin = end) {
        // The cast is needed because bytes of non-English letters can be negative as char, which
        // isdigit does not allow.
        const bool isNumber = std::isdigit(static_cast<unsigned char>(words[begin]));
        // A run starts with a digit and takes in all following digits and colons; any other
        // character is a part of its own. min() covers a run that reaches the end of the text.
        end = isNumber ? std::min(words.find_first_not_of("0123456789:", begin), words.size()) : begin + 1;
        // Only a run with a colon is dropped: "Ready in 03:59:51" becomes "Ready in ", and "x 12"
        // stays. The colon in "Cost: 5" stays too, as no digit precedes it, but "3:" would go.
        if (const std::string_view part = words.substr(begin, end - begin); !isNumber || part.find(':') == part.npos)
            rest += part;
    }
    return rest;
}
