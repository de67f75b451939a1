#pragma once
#include "data/ids/EPerkId.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"

class CConfigPerk;
class CMultiImage;
class CSkillsMenu;
class CTweener;
class Image;
class Text;

// A perk. Hidden until the player has the perks that it requires.
class CPerkItem final : public CExtendedBehaviour {
    DESCRIBED(CPerkItem)

public:
    void Init(const CConfigPerk& perk, CSkillsMenu& menu);
    void Refresh();
    void button_Buy();
    RectTransform* BuyPlate() const;

private:
    void Buy();

    // authored
    Ref<Image> icon;
    Ref<Text> title, description, pointsPrice, minLevel;
    Ref<SceneObject> locked, checkmark;
    Ref<Button> buyButton;
    Ref<CMultiImage> background, buyLook; // not owned or owned; available or not
    Ref<CTweener> bought;
    Color greyText, redText;

    EPerkId id = EPerkId::None;
    Ref<CSkillsMenu> parentMenu;
};
