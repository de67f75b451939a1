#pragma once
#include "data/ids/EItemType.h"
#include "data/ids/ERarity.h"
#include "engine/CExtendedBehaviour.h"

class CTranslation;
class Image;
class RectTransform;
class Text;

// A bar that shows the drop chance of each rarity in a chapter, in the rarities' colours.
class CDropChanceBar final : public CExtendedBehaviour {
    DESCRIBED(CDropChanceBar)

public:
    struct SDropChanceFill {
        Ref<Image> background;
        Ref<Text> text;
        ERarity rarity = ERarity::None;
        float width = 0;
        float value = 0; // percent

        void SetWidth(float newWidth);
        // Includes the rarity's name if there is room.
        void SetText(float newValue);
    };

    void Init();
    void Set(int chapter);
    void Set(int chapter, EItemType crate); // only rarities that this type of crate can contain

private:
    template <class F> void Show(F weightOf); // weightOf returns the weight of a rarity
    void OnLanguageChanged(CTranslation& translation);

    // authored
    Ref<Image> fillTemplate; // with a text as its child
    Ref<RectTransform> fillContainer;

    std::vector<SDropChanceFill> fills;
};
