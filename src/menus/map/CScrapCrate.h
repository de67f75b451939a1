#pragma once
#include "engine/CExtendedBehaviour.h"
#include <functional>

class CGetCrateForScrapResponse;
class CCrateInfoButton;
class CMultiImage;
class CTweener;
class Image;
class Material;
class Slider;
class Text;
struct CTransportUserInfo;

// The crate that fills with scrap from battles. When full, it jumps and can be opened.
class CScrapCrate final : public CExtendedBehaviour {
    DESCRIBED(CScrapCrate)

public:
    struct SCounterSize {
        DESCRIBED(SCounterSize)
        float fontSize = 0, height = 0;
    };

    void Init();
    void Refresh();
    void Resolve(const CTransportUserInfo& newUserInfo, std::function<void()> onComplete);
    void Claim();

private:
    int Price() const;
    int Filling() const; // scrap that the bar shows when nothing moves
    void SetSlider(int scrap);
    void ShowNextCrate();
    void SetInfoInteractable(bool state);
    void ValidateChest(const CGetCrateForScrapResponse& response);
    Routine Animate(std::function<void()> onComplete);

    // authored
    Ref<Slider> slider;
    Ref<Image> fill;
    Color tooFew, enough; // of the bar
    Ref<Text> countText, crateCounterText, chapterVariantLabel;
    Ref<CanvasGroup> crateCounterCanvasGroup;
    SCounterSize counterSize, maxCounterSize; // the second is for "10 (max)"
    Ref<Image> icon;
    Ref<CTweener> jumpTweener;
    Ref<CMultiImage> background;     // the second image is for a full crate
    Ref<Material> scrollMaterial;    // used when the bar is full
    Ref<CCrateInfoButton> crateInfo; // about the next crate
    float fillAnimDuration = 0.8f;

    int count = 0; // shown amount of scrap
    bool particlesArrived = false;
};
