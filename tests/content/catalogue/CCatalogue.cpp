/*
 * Collects pictures and names at the start, then shows them page by page. OnStart calls Add once
 * per category; Add walks the ids of an enum, loads each record and looks up its text. OnUpdate
 * derives the current page from the scene's time and calls Show just when the page changes. The
 * order of the calls in OnStart is the order of the pages.
 */
#include "tests/content/catalogue/CCatalogue.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigAbility.h"
#include "data/records/CConfigArenaEvent.h"
#include "data/records/CConfigAvatar.h"
#include "data/records/CConfigAvatarFrame.h"
#include "data/records/CConfigBooster.h"
#include "data/records/CConfigChampion.h"
#include "data/records/CConfigCrate.h"
#include "data/records/CConfigItemBase.h"
#include "data/records/CConfigItemBonus.h"
#include "data/records/CConfigPerk.h"
#include "data/records/CConfigSkill.h"
#include "engine/texts/CTranslation.h"
#include "platform/render/Sprite.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/text/Format.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"

DESCRIBE(CCatalogue, Component)
    FIELDS(cell, secondsEach)
END

template <class E, class F> void CCatalogue::Add(EResourcesCategory category, std::string_view text, F pictureOf) {
    SFamily family;
    for (E id : EnumValues<E>())
        try {
            auto* record = CResources::Load<Record>(category, id);
            // The key contains the id's number, not its name: item 7 asks for Item.7.DisplayName.
            // If the text is empty, the enum's name is shown instead.
            const std::string& name = CTranslation::Instance()->GetText(Format(text, static_cast<int>(id)));
            family.push_back({pictureOf(record), name.empty() ? EnumName(id) : name});
        } catch (const KeyNotFound&) { // an id without a record
        }
    families.push_back(std::move(family));
}

template <class R> static auto Of(Ref<Sprite> R::*picture) {
    // The cast to a reference throws std::bad_cast if a record has another type than expected. Add
    // doesn't catch that, so a wrong pairing in OnStart can't pass as a missing record.
    return [picture](Record* record) { return dynamic_cast<R&>(*record).*picture; };
}

void CCatalogue::OnStart() {
    using Family = EResourcesCategory;
    Add<EItemId>(Family::Items, "Item.{0}.DisplayName", Of(&CConfigItemBase::icon));
    Add<EAbilityId>(Family::Abilities, "Ability.{0}.Title",
                    [](Record* record) { return Ref<Sprite>(dynamic_cast<CConfigAbility&>(*record).GetSprite(0)); });
    Add<EChampionId>(Family::Champion, "Champion.{0}.DisplayName", Of(&CConfigChampion::Portrait));
    Add<ESkillId>(Family::Skills, "Skill.{0}.Name", Of(&CConfigSkill::icon));
    Add<EPerkId>(Family::Perks, "Perk.{0}.Name", Of(&CConfigPerk::icon));
    Add<EItemSpecialBonus>(Family::ItemBonuses, "Menu.ItemDetail.SpecialBonus.{0}.Label", Of(&CConfigItemBonus::IconM));
    Add<ECrateType>(Family::Crate, "Menu.Chest.Name.{0}", Of(&CConfigCrate::graphics2D));
    Add<EBoosterId>(Family::Boosters, "Booster.{0}.Title", Of(&CConfigBooster::BigIcon));
    Add<EArenaEvent>(Family::ArenaEvents, "", Of(&CConfigArenaEvent::eventBanner));
    Add<EAvatar>(Family::Avatars, "", Of(&CConfigAvatar::Graphics));
    Add<EAvatarFrame>(Family::AvatarFrames, "", Of(&CConfigAvatarFrame::Graphics));
}

void CCatalogue::OnUpdate() {
    // With eleven families and one second each, 12.4 seconds give 12 % 11 = 1, the second page.
    // secondsEach must not be zero.
    int turn = Floor(Time::SinceLevelLoad() / secondsEach) % static_cast<int>(families.size());
    // shown starts at -1, which no turn equals, so the first update already fills the page.
    if (std::exchange(shown, turn) != turn)
        Show(families[static_cast<size_t>(turn)]);
}

void CCatalogue::Show(const SFamily& family) {
    Transform& page = GetTransform();
    // Backwards, so that removing a child can't shift those still to be visited. Everything under
    // the page goes, so cell must not be one of its children.
    for (int i = page.ChildCount(); i-- > 0;)
        Destroy(&page.Child(i)->GetObject());
    for (const SEntry& entry : family) {
        SceneObject* made = Instantiate(cell, &page);
        made->InChildren<Image>()->SetSprite(entry.picture.Get());
        made->InChildren<Text>()->SetText(entry.name);
    }
}
