#pragma once
#include "engine/CExtendedBehaviour.h"
#include <functional>
#include <span>
#include <vector>

class ClipPlayer;
class CPostProcessController;
class CSettingsDataGlobal;
class RenderTexture;
class Text;
class TextureImage;
enum class EAiId : int32_t;

// Introduces the bosses of a room before the fight, with models, names and sounds. Runs in real time; three taps skip
// it.
class CBossShowroomController final : public CExtendedBehaviour {
    DESCRIBED(CBossShowroomController)

public:
    static constexpr float SHOWROOM_DURATION = 4; // seconds

    void Init();
    // Ignored while another introduction runs: `onComplete` isn't called then.
    void PlayBossAnim(const std::vector<EAiId>& ids, std::function<void()> onComplete);
    static bool AreAllIdsSame(std::span<const EAiId> ids); // false for a single id
    void button_OnPointerClick() { clicksCount++; }

protected:
    void OnDestroy() override;

private:
    void PrepareScenery();
    void TakeLookOfRoom(); // in which the boss waits
    void CrateResources();
    void ReleaseResources();
    void GlobalOnOnApply(CSettingsDataGlobal*) { CrateResources(); }
    SceneObject& ScreenObject() const;
    void Announce(const std::vector<EAiId>& ids);
    void ShowModels(std::span<const EAiId> ids);
    void FitModels(); // moves the camera back until the models fit
    Routine DoPlayAnim(std::function<void()> onComplete);
    void End(const std::function<void()>& onComplete);

    // authored
    Ref<CPostProcessController> postProcessController; // on the introduction's own camera
    std::vector<Ref<Transform>> bossPlaces;            // at most three are used
    Ref<ClipPlayer> anim;
    Ref<TextureImage> rawImage;
    Ref<Text> text;

    Ref<RenderTexture> inputRt, outputRt;
    int clicksCount = 0;
    std::vector<Ref<SceneObject>> actualBossGraphics;
};
