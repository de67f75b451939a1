#pragma once
#include "data/ids/EItemType.h"
#include "data/ids/ERarity.h"
#include "engine/CExtendedBehaviour.h"

class CTranslation;
class Image;
class RectTransform;
class Text;

// How likely each rarity drops in a chapter: a bar in as many colours.
class CDropChanceBar final : public CExtendedBehaviour {
    DESCRIBED(CDropChanceBar)

public:
    struct SDropChanceFill {
        Ref<Image> background;
        Ref<Text> text;
        ERarity rarity = ERarity::None;
        float width = 0;
        float value = 0; // in percent

        void SetWidth(float newWidth);
        // The rarity's name too, where it has room.
        void SetText(float newValue);
    };

    void Init();
    void Set(int chapter);
    void Set(int chapter, EItemType crate); // without what a crate of these kinds never holds

private:
    template <class F> void Show(F weightOf); // of each rarity
    void OnLanguageChanged(CTranslation& translation);

    // authored
    Ref<Image> fillTemplate; // a label below it
    Ref<RectTransform> fillContainer;

    std::vector<SDropChanceFill> fills;
};
