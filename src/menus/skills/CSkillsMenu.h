#pragma once
#include "data/ids/EPerkId.h"
#include "data/ids/EProductId.h"
#include "data/ids/ESkillId.h"
#include "menus/main/CPageOverMap.h"
#include "menus/skills/SkillRules.h"
#include "ui/screens/CVandTabsMenu.h"
#include "ui/screens/IPageWithMarkers.h"
#include <map>
#include <vector>

class CLocalUserInfo;
class CMenuSourceMarker;
class CPerkItem;
class CSkillsPerksSpecialOffer;
class CSkillsPooledScrollRect;
class CTutorialMenuStep;
class LayoutGroup;
class Text;
enum class EParticlesModuleID : int32_t;
enum class ETutorialState : int32_t;

// Spends points on skills, which have levels, and on perks. A purchase counts immediately, and is sent after a short
// pause or when the page closes.
class CSkillsMenu final : public CPageOverMap<CVandTabsMenu>, public IPageWithMarkers {
    DESCRIBED(CSkillsMenu)

public:
    // A skill with its level as shown, including purchases that aren't confirmed yet.
    struct CSkillData {
        SkillRules::ERefusal Refusal() const { return SkillRules::CheckSkill(Id, Level); }

        ESkillId Id;
        int Level = -1; // counts from 0; -1: not learned
    };

    void Init(CVandTabsMenu* menu, int index) override;
    void Open() override;
    void Close() override;
    void Lock(bool state) override;
    void LockedMessage() override;
    void OnOpenEnd() override;
    bool OnEscape() override;
    void AnimateUpwardOpen() override;
    void RefreshMarkers() override { Refresh(); }
    void Refresh(); // from the account, except for skills that wait for a response

    void BuySkill(ESkillId id);
    void BuyPerk(EPerkId id);
    void OnSpecialOfferBought(EProductId pack); // its points fly to their counters
    void FinalizePurchase();

protected:
    void OnPause(bool isPaused) override;
    int BackTo() const override;

private:
    void RefreshSkillItems();
    void RefreshPerkItems();
    void RefreshSpecialOffers();
    void FinalizeLater(bool isUrgent);
    // the step that waits for a purchase; null: this tutorial isn't running
    static CTutorialMenuStep* StepOf(ETutorialState phase);
    void ShowPoints();
    void CloseGap();
    void Fly(EParticlesModuleID kind, int count, Text& counter);
    Routine Count(Ref<Text> counter, int from, int (CLocalUserInfo::*points)() const);

    // authored
    Ref<Text> SkillPointsDisplay, PerkPointsDisplay;
    Ref<CPerkItem> perkTemplate;
    Ref<LayoutGroup> perksContainer;
    Ref<CMenuSourceMarker> skillsMarker, perksMarker;
    Ref<Button> backButton;
    Ref<CSkillsPooledScrollRect> skillsPool;
    Ref<CSkillsPerksSpecialOffer> specialOffer1, specialOffer2; // above the skills, above the perks

    std::vector<CSkillData> skills;
    std::map<EPerkId, Ref<CPerkItem>> perkItems;
    Ref<CPerkItem> firstPerkItem;
    RoutineHandle requestTimer;
    RoutineHandle skillCount, perkCount; // count up after a pack of points was bought
};
