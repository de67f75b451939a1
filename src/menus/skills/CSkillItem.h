/*
 * Declares the row that shows a skill and sells its next level, and the pool type that joins such
 * rows to the menu's data. A row keeps its own copy of the CSkillData it was last given, so it
 * goes on showing and selling by that copy until Set is called again.
 */
#pragma once
#include "menus/skills/CSkillsMenu.h"
#include "platform/maths/Maths.h"
#include "ui/screens/CScrollRectPool.h"
#include "ui/screens/CScrollRow.h"

class CMultiImage;
class CTweener;
class Image;

// A skill: its effect, what the next level adds, and the price.
class CSkillItem final : public CScrollRow<CSkillsMenu::CSkillData> {
    DESCRIBED(CSkillItem)

public:
    void Init() override;
    void Set(int index, const CSkillsMenu::CSkillData& newData) override;
    void Buy();
    RectTransform* BuyPlate() const;

private:
    void ShowPrice();

    // authored
    Ref<Image> icon;
    Ref<Text> currentLevel, title, description, bonusPerLevel, totalBonus, pointsPrice, silverPrice, minLevel;
    Ref<SceneObject> locked, maxed;
    Ref<Button> buyButton;
    Ref<CMultiImage> buyLook; // available or not
    Ref<CTweener> bought;
    Color enabledText, disabledText;

    CSkillsMenu::CSkillData data{};
};

class CSkillsPooledScrollRect final : public CScrollRectPool<CSkillItem, CSkillsMenu::CSkillData> {
    DESCRIBED(CSkillsPooledScrollRect)
};
