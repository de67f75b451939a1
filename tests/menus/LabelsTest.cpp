#include "account/CLocalUserInfo.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/settings/CUiMenuSettings.h"
#include "app/settings/CSettings.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/RectMask.h"
#include "platform/interface/ScrollView.h"
#include "server/CAccount.h"
#include "tests/menus/MenuStand.h"

namespace {
// What a careful eye finds on a page: words that are cut, leave their place or lie on others.
class Labels : public MenuStand, public testing::WithParamInterface<ELanguage> {
protected:
    Labels() {
        SignIn();
        Change([](CAccount& own) {
            CTransportUserInfo& info = own.info;
            info.playerProgress = {EChapterId::Chapter12, EChapterId::Chapter12, 44};
            info.level = info.lastSeenlevel = 60;
            info.actualHardCurrency = 12345;
            info.actualSoftCurrency = 1234567;
            info.customPlayerData.push_back({ECustomPlayerData::SkillsPerksButtonAnimateSeen, true});
            own.bonusPackTime = ServerNow() + 86400; // no pack covers the page
        });
        Fetch();
        Open();
        Choose(GetParam());
    }
    ~Labels() override { Choose(ELanguage::En); }

    void Choose(ELanguage language) {
        auto& menus = CBaseGame::Instance()->PersistentMenuManager();
        static_cast<CUiMenuSettings*>(menus.GetMenu(EMenuPersistent::Settings))->SetLanguage(language);
        world.WaitFor([=] { return CSettings::Global().Language() == language; });
    }
    void LookThrough(CVandTabsMenu& tabs, const Component* whole, const std::string& where);
};

struct SWords {
    const Text* text;
    Rect place;
};
Rect Around(const std::array<Vec3, 4>& corners) {
    return {corners[0].x, corners[0].y, corners[2].x - corners[0].x, corners[2].y - corners[0].y};
}
Rect Cut(const Rect& a, const Rect& b) {
    const float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
    return {x, y, std::min(a.Right(), b.Right()) - x, std::min(a.Top(), b.Top()) - y};
}
bool IsSeen(const Text& text) {
    if (!text.GetObject().IsActiveInTree() || !text.IsEnabled() || text.GetColor().a < 0.05f)
        return false;
    for (const Transform* at = &text.GetTransform(); at; at = at->Parent()) {
        const auto* group = at->Get<CanvasGroup>();
        const auto* canvas = at->Get<Canvas>();
        if ((group && group->Alpha() < 0.05f) || (canvas && !canvas->IsEnabled()))
            return false;
    }
    return true;
}
std::string PathOf(const Component& element) {
    std::string path;
    for (const Transform* at = &element.GetTransform(); at->Parent(); at = at->Parent())
        path = "/" + std::string(at->GetObject().Name()) + path;
    return path;
}
// Letters on the screen, less what a scrolling list hides.
Rect PlaceOf(const Text& text) {
    Rect place{};
    for (int i = 0; i < text.CharacterCount(); i++) {
        const Rect letter = Around(text.CharacterCorners(i));
        if (letter.width <= 0)
            continue;
        if (place.width <= 0)
            place = letter;
        const float x = std::min(place.x, letter.x), y = std::min(place.y, letter.y);
        place = {x, y, std::max(place.Right(), letter.Right()) - x, std::max(place.Top(), letter.Top()) - y};
    }
    for (Transform* at = text.GetTransform().Parent(); at; at = at->Parent())
        if (at->Get<RectMask>())
            place = Cut(place, Around(RectTransform::Of(at)->Corners()));
    return place;
}

void ExpectReadable(const Component& page, const std::string& where) {
    std::vector<SWords> all;
    for (const Text* text : page.AllInChildren<Text>()) {
        if (text->GetText().empty() || !IsSeen(*text))
            continue;
        const Rect place = PlaceOf(*text);
        if (place.width <= 0 || place.height <= 0)
            continue;
        const std::string name = where + ": \"" + text->GetText() + "\" at " + PathOf(*text);
        EXPECT_FALSE(text->CutsWords()) << "cut: " << name;
        EXPECT_FALSE(text->Overflows()) << "too long: " << name;
        for (const SWords& other : all) {
            const Rect common = Cut(place, other.place);
            const bool isItsOpenTwin = other.text->GetText() == text->GetText();
            EXPECT_FALSE(common.width > 4 && common.height > 12 && !isItsOpenTwin)
                << "overlap: " << name << " and \"" << other.text->GetText() << "\" at " << PathOf(*other.text);
        }
        all.push_back({text, place});
    }
}
} // namespace

// Each page of the menu, with whatever pages it holds in turn.
void Labels::LookThrough(CVandTabsMenu& tabs, const Component* whole, const std::string& where) {
    for (int i = 0; i < static_cast<int>(tabs.Tabs().size()); i++) {
        tabs.SwitchTabs(i, false);
        Rest();
        world.Run(0.8f); // what slides in has come to rest
        CVandTabContent* page = tabs.Tabs()[static_cast<size_t>(i)].Content.Get();
        const Component* shown = whole ? whole : page;
        const std::string name = where + "/" + std::string(page->GetObject().Name());
        if (auto* inner = dynamic_cast<CVandTabsMenu*>(page)) {
            LookThrough(*inner, shown, name);
            continue;
        }
        ExpectReadable(*shown, name);
        for (ScrollView* list : page->AllInChildren<ScrollView>())
            for (float place = 0.9f; place > -0.05f; place -= 0.1f) {
                list->SetVertical(place);
                world.Run(0.05f);
                ExpectReadable(*list, name);
            }
    }
}

TEST_P(Labels, AreReadOnEveryPage) { LookThrough(Pages(), nullptr, ""); }

TEST_P(Labels, AreReadOnEverySheet) {
    CMainMenuManager& menus = *Menu().MainMenuManager();
    for (const EMenuMain sheet : EnumValues<EMenuMain>()) {
        if (!menus.GetMenu(sheet))
            continue;
        menus.OpenMenu(sheet, nullptr, nullptr, true);
        world.Run(0.5f);
        ExpectReadable(*menus.GetMenu(sheet), std::string(EnumName(sheet)));
    }
}

INSTANTIATE_TEST_SUITE_P(Of, Labels, testing::ValuesIn(EnumValues<ELanguage>()),
                         [](const auto& language) { return std::string(EnumName(language.param)); });
