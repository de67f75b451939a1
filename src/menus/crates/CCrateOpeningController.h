#pragma once
#include "data/ids/ERarity.h"
#include "data/ids/ERewardVisualId.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"
#include <functional>

class Animator;
class CCrateAnimations;
class CMenu3DModel;
class CMenuCamera;
class CMenuCameraSettings;
class Material;
class Particles;
class TextureImage;
enum class ECurrencyType : int32_t;
enum class EItemId : int32_t;

// The small stage on which crates fall, burst and show what was in them. Its animator moves everything and calls back;
// the menu in front says what comes next.
class CCrateOpeningController final : public CExtendedBehaviour {
    DESCRIBED(CCrateOpeningController)

public:
    void SetEnabled(bool state, TextureImage* image = nullptr); // filmed for this image
    CMenuCamera* Cam() const { return cam.Get(); }

    void SetCrateType(ERewardVisualId visual);
    void SetNextItemModel(ECurrencyType type);
    void SetNextItemModel(EItemId item);

    // Each ends when its motion has, or at once when the player skips.
    Routine DropCrate();
    Routine OpenCrate(ERarity rarity);
    Routine HideAndShowNext(ERarity rarity);
    Routine HideLast();

    void OnExplode(std::function<void()> action) { onExplode = std::move(action); } // once, when the crate bursts
    void Cancel();
    bool Canceled() const { return canceled; }
    void Finish();
    void FadeOutComplete();
    void Dissolve(bool state);

    static int RarityToInt(ERarity rarity);
    Color Shine() const { return shine; } // of what comes out, for the rays behind it
    float Beam() const { return beam; }   // how strong its cone of light is

    void event_OnIdle() { crateIdling = true; }
    void event_OnExplode();
    void event_OnNext();

protected:
    void OnStart() override;

private:
    bool IsIn(int state) const;
    void ReturnModel();
    Routine Hide(); // what lies open

    // authored
    Ref<CMenuCameraSettings> cameraHolder;
    std::vector<Ref<SceneObject>> objectsToDisable;
    Ref<Transform> modelHolder;
    std::vector<Ref<SceneObject>> resetOnStart;
    std::vector<Ref<Particles>> particlesToCancel;
    Color shine = Color::clear; // both are moved by the animator
    float beam = 0;

    Ref<CMenuCamera> cam;
    Ref<Animator> animator;
    std::function<void()> onExplode;
    Ref<CMenu3DModel> currentModel, nextModel;
    float nextSize = 1;
    std::vector<Ref<Material>> currentItemMaterials, currentCrateMaterials;
    Ref<SceneObject> currentCrate;
    Ref<CCrateAnimations> currentCrateAnimations;
    bool isNextExpected = false; // an empty crate has nothing to show
    bool crateIdling = false;
    bool canceled = false;
};
