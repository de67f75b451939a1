/*
 * Composes the picture that the post-process controller rendered with its bloom, applies the
 * colour grade and draws the result to the camera's destination. Quality changes and the hero's
 * death only set keywords and fields, which OnCameraImage uses in the frames that follow. While
 * the controller has no input texture, nothing is drawn.
 */
#include "hud/effects/CIngameCamera.h"
#include "agents/actions/CAgentAction.h"
#include "agents/player/CPlayerReference.h"
#include "app/settings/CSettings.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "engine/scene/NeededAttribute.h"
#include "hud/effects/CPostProcessController.h"
#include "platform/render/Camera.h"
#include "platform/render/Material.h"
#include "platform/render/RenderTexture.h"
#include "platform/scene/Time.h"

DESCRIBE(CIngameCamera, CExtendedBehaviour)
    FIELDS(postProcessController)
    ATTRIBUTES(NEEDED(postProcessController))
END

CIngameCamera::CIngameCamera() = default;
CIngameCamera::~CIngameCamera() = default;

void CIngameCamera::OnStart() {
    composeMaterial = std::make_unique<Material>("Hidden/Custom/Compose");
    composeMaterial->SetKeyword("_DO_NOT_SWAP_UVS", true);
    CSettings::Global().OnQualityApply += Bind<&CIngameCamera::OnQualityApplied>(this);
    // The subscription reports later changes only, so the current settings are applied once by
    // hand.
    OnQualityApplied(&CSettings::Global());
    if (!CGameController::IsNull())
        Game().PlayerReference().AddOnPlayerInitialSpawn(Bind(this, [this](CPlayer& player) {
            player.AgentActionHandler.OnAgentAction.Add(Bind<&CIngameCamera::OnAgentAction>(this));
        }));
}

void CIngameCamera::OnQualityApplied(CSettingsDataGlobal* settings) {
    // There are two thresholds: bloom is composed above Low, while grading starts at High.
    composeMaterial->SetKeyword("_BLOOM", settings->Quality() > EQuality::Low);
    isGraded = settings->Quality() >= EQuality::High;
}

// Called when the hero dies, and again when he is revived.
void CIngameCamera::OnAgentAction(CAgentAction& action) {
    if (action.ActionType() == EAgentActionType::Die)
        targetSaturationMod = action.IsActive() ? 0.5f : 1;
}

Mat4 CIngameCamera::Grade() const {
    if (!isGraded)
        return {};
    CLevelController* level = CurrentBattle::LevelIfAny();
    // Without a level the default settings are used, and the death effect still applies to them.
    auto settings = level ? level->ColorGradingSettings() : CSimlyColorGrade::CSimpyColorGradeSettings();
    settings.saturation *= saturationMod;
    return CSimlyColorGrade::MatrixOf(settings);
}

void CIngameCamera::OnCameraImage(RenderTexture*, RenderTexture* destination) {
    // Closes part of the gap each frame: at a delta of 0.1 seconds it is 30%, so 1 goes to 0.85 on
    // the way to 0.5. The clamp keeps a long frame from overshooting the target.
    saturationMod += (targetSaturationMod - saturationMod) * Clamp01(3 * Time::Delta());
    RenderTexture* scene = postProcessController->InputRenderTexture();
    if (!scene || !composeMaterial)
        return;
    // Sounds are panned by this camera: it must match the one that renders the room.
    Get<Camera>()->SetFieldOfView(postProcessController->Get<Camera>()->FieldOfView());

    composeMaterial->Set(CBloom::CBloomParams::IntensityHash, postProcessController->Bloom()->Intensity());
    composeMaterial->Set(CBloom::CBloomParams::BloomTex, static_cast<Texture*>(postProcessController->BloomTexture()));
    Mat4 grade = Grade();
    // A grade that would not be seen is left out, which saves a texture and a second draw.
    if (!CSimlyColorGrade::IsSeen(grade))
        return CPostProcessController::Blit(scene, destination, *composeMaterial, 0, true);
    Size size = scene->GetSize();
    // The grade reads the composed picture as its source, so that picture needs a texture of its
    // own, given back before the method returns.
    RenderTexture* composed = RenderTexture::Take(size.width, size.height, 0, 1, false, "Composed");
    CPostProcessController::Blit(scene, composed, *composeMaterial, 0, true);
    CSimlyColorGrade::RenderInto(composed, destination, grade);
    composed->Release();
}
