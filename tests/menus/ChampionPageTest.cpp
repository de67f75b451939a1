#include "data/ids/EItemId.h"
#include "menus/gear/CInventoryMenu.h"
#include "menus/models/CCustomizedCharacterBuilder.h"
#include "menus/models/CHeroRender.h"
#include "menus/models/CMenu3DModel.h"
#include "platform/scene/Transform.h"
#include "tests/menus/MainMenuFixture.h"
#include <map>

namespace {
// An evening of changes: each time only what differs is made anew.
class ChampionPage : public MainMenuFixture {
protected:
    ChampionPage() {
        Open();
        Pages().Open(CMainTabs::EPage::Gear, false);
        world.Run(0.1f);
        Remade();
    }
    CCustomizedCharacterBuilder& Builder() { return Menu().GetMenu<CInventoryMenu>()->HeroRender().CharacterBuilder(); }
    // The names of the pieces that are new since the last call.
    std::string Remade() {
        world.Step(); // what was taken off goes at the end of the frame
        std::map<int, std::string> now;
        std::string names;
        for (int i = 0; i < Builder().GetTransform().ChildCount(); i++) {
            const SceneObject& piece = Builder().GetTransform().Child(i)->GetObject();
            now[piece.Id()] = std::string(piece.Name());
            if (!seen.contains(piece.Id()))
                names += now[piece.Id()].substr(0, now[piece.Id()].find('(')) + " ";
        }
        seen = std::move(now);
        return names;
    }
    std::map<int, std::string> seen;
};
} // namespace

TEST_F(ChampionPage, ChangesNothingButWhatHeChanges) {
    EXPECT_EQ(seen.size(), 6u);
    account.loadout[EEquipmentSlotId::Boots] = EItemId::Armor_LeatherBoots;
    Builder().AssembleByLoadout();
    const std::string boots = Remade();
    EXPECT_EQ(std::ranges::count(boots, ' '), 2) << boots;
    Builder().AssembleByLoadout();
    EXPECT_EQ(Remade(), "");

    Builder().JustGun(true); // in his own clothes
    EXPECT_EQ(Remade(), "Baseball_Hat_Default Priest_BootL_Default Priest_BootR_Default Priest_Vest_Default "
                        "Priest_Pants_Default ");
    Builder().JustGun(false);
    Remade();

    auto* gun = Builder().InChildren<CMenu3DModel>();
    ASSERT_TRUE(gun);
    Builder().DefaultEquipOverride(EChampionId::Champ2Artemis);
    EXPECT_EQ(std::ranges::count(Remade(), ' '), 6);
    EXPECT_FALSE(Builder().InChildren<CMenu3DModel>(true)); // she shows herself, not his gun
    Builder().DefaultEquipOverride(EChampionId::None);
    EXPECT_EQ(Builder().InChildren<CMenu3DModel>(), gun);
}
