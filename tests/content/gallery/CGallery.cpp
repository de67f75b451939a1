/*
 * Holds the gold of the demonstration and keeps a page open, going back to Hunt when the last one
 * has closed.
 */
#include "tests/content/gallery/CGallery.h"
#include "platform/device/Input.h"
#include "platform/text/Text.h"
#include "platform/ui/Text.h"
#include "tests/content/gallery/EGalleryMenu.h"
#include "ui/menus/CMenuManagerBase.h"
#include "ui/widgets/CTween.h"
#include "ui/widgets/CTweener.h"

DESCRIBE(CGallery, Component)
    FIELDS(menus, coins, purse, counter, pop, gold)
END

void CGallery::OnStart() {
    current = this;
    coins->Init();
    coins->OnParticleFinished.Add(Bind<&CGallery::OnArrived>(this));
    Show(gold);
    menus->Init();
    menus->OpenMenu(EGalleryMenu::Hunt);
}

void CGallery::OnUpdate() {
    if (Input::Pressed(Key::Escape))
        menus->TryEscapeCurrentMenu();
    if (!menus->IsActive()) // the last page has closed
        menus->OpenMenu(EGalleryMenu::Hunt);
}

void CGallery::Earn(int amount, Vec3 from) {
    // The gold is owned at once, though the counter rises later; if no coins can be emitted,
    // nothing is earned.
    if (coins->Emit(amount, 0.4f, from, purse->Position(), gold + amount))
        gold += amount;
}

void CGallery::OnArrived(const CUiSheetParticleModule::SParticleModuleData& data) {
    // With 50 gold, 20 coins spawned and 5 arrived, it shows 50 - 15 = 35.
    Show(gold - std::max(data.AllSpawned - data.CurrentArrived, 0));
    counter->Tween(pop.Get());
}

void CGallery::Pay(int amount) {
    // A price above the gold at hand changes nothing.
    if (amount <= gold)
        Show(gold -= amount);
}
void CGallery::Empty() { Show(gold = 0); }

void CGallery::Show(int shown) { purse->SetText(GroupDigits(shown)); }
