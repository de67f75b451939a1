/*
 * Changes what the champion on the gear page wears and checks which parts of the model are built
 * anew. The fixture compares the ids of the builder's children with those of its previous look, so
 * each call of NewParts() reports the changes since the last one and also moves the baseline. A
 * test must therefore call it after a change it doesn't want to count later.
 */
#include "data/ids/EItemId.h"
#include "menus/gear/CInventoryMenu.h"
#include "menus/models/CCustomizedCharacterBuilder.h"
#include "menus/models/CHeroRender.h"
#include "menus/models/CMenu3DModel.h"
#include "platform/scene/Transform.h"
#include "tests/menus/MainMenuFixture.h"
#include <map>

namespace {
// The champion's model: a change replaces only the parts that differ.
class ChampionPage : public MainMenuFixture {
protected:
    ChampionPage() {
        Open();
        Pages().Open(CMainTabs::EPage::Gear, false);
        world.Run(0.1f);
        // Fills the baseline, so the first call in a test doesn't report the whole model.
        NewParts();
    }
    CCustomizedCharacterBuilder& Builder() { return Menu().GetMenu<CInventoryMenu>()->HeroRender().CharacterBuilder(); }
    // Names of the parts created since the last call.
    std::string NewParts() {
        world.Step(); // removed parts are deleted at the end of the frame
        std::map<int, std::string> now;
        std::string names;
        for (int i = 0; i < Builder().GetTransform().ChildCount(); i++) {
            const SceneObject& part = Builder().GetTransform().Child(i)->GetObject();
            // Names are reported up to the first bracket; without one, substr() keeps the whole
            // name.
            now[part.Id()] = std::string(part.Name());
            if (!seen.contains(part.Id()))
                names += now[part.Id()].substr(0, now[part.Id()].find('(')) + " ";
        }
        seen = std::move(now);
        return names;
    }
    std::map<int, std::string> seen;
};
} // namespace

TEST_F(ChampionPage, ModelReplacesOnlyChangedParts) {
    EXPECT_EQ(seen.size(), 6u);
    account.loadout[EEquipmentSlotId::Boots] = EItemId::Armor_LeatherBoots;
    Builder().AssembleByLoadout();
    const std::string boots = NewParts();
    // A space follows each name, so two spaces mean two new parts.
    EXPECT_EQ(std::ranges::count(boots, ' '), 2) << boots;
    Builder().AssembleByLoadout();
    EXPECT_EQ(NewParts(), "");

    Builder().JustGun(true); // in his own clothes
    EXPECT_EQ(NewParts(), "Baseball_Hat_Default Priest_BootL_Default Priest_BootR_Default Priest_Vest_Default "
                          "Priest_Pants_Default ");
    Builder().JustGun(false);
    NewParts();

    // Kept to show that the same gun returns after the preview instead of a new one.
    auto* gun = Builder().InChildren<CMenu3DModel>();
    ASSERT_TRUE(gun);
    Builder().DefaultEquipOverride(EChampionId::Champ2Artemis);
    EXPECT_EQ(std::ranges::count(NewParts(), ' '), 6);
    EXPECT_FALSE(Builder().InChildren<CMenu3DModel>(true)); // a preview has no gun
    Builder().DefaultEquipOverride(EChampionId::None);
    EXPECT_EQ(Builder().InChildren<CMenu3DModel>(), gun);
}
