/*
 * Plays a short introduction of a room's bosses on a screen image fed by a separate camera. Init
 * prepares textures, scenery and models ahead, then deactivates the object; PlayBossAnim activates
 * it, announces the bosses, places their models, fits the camera and starts a routine. That
 * routine ends by time or by taps, and End destroys the models, calls back and deactivates the
 * object again. The active state doubles as the sign that an introduction is running. Init must
 * come first, because it makes the textures.
 */
#include "ai/bosses/CBossShowroomController.h"
#include "ai/AiSounds.h"
#include "ai/CEnemyManager.h"
#include "app/bundles/CBundleManager.h"
#include "app/bundles/IBundleHost.h"
#include "app/settings/CSettings.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "battle/rooms/CRoomControllerBoss.h"
#include "battle/rooms/CRoomTilingEnviromentPartUpper.h"
#include "data/CResources.h"
#include "data/ids/EAiId.h"
#include "data/records/CConfigAiBoss.h"
#include "data/records/CEnemiesToPreload.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "hud/effects/CPostProcessController.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/render/Camera.h"
#include "platform/render/Figure.h"
#include "platform/render/Mesh.h"
#include "platform/render/RenderTexture.h"
#include "platform/render/Scenery.h"
#include "platform/render/figures/FigureModel.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/text/Format.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"
#include "platform/ui/TextureImage.h"
#include "services/CSoundEngine.h"

DESCRIBE(CBossShowroomController, CExtendedBehaviour)
    FIELDS(postProcessController, bossPlaces, anim, rawImage, text)
    ATTRIBUTES(NEEDED(postProcessController, anim, rawImage, text))
    HANDLERS(button_OnPointerClick)
END

constexpr uint32_t openSound = 2254441313, skipSound = 3541165223;
constexpr size_t maxModels = 3;
constexpr float minView = 8.6f, maxView = 10.4f, groupView = 12.4f; // visible width in units
constexpr float margin = 2.5f; // visible beside the widest pose at first; the camera moves nearer

void CBossShowroomController::Init() {
    CSettings::Global().OnQualityApply += Bind<&CBossShowroomController::GlobalOnOnApply>(this);
    CrateResources();
    rawImage->SetColor(Color::white);
    PrepareScenery();
    GetObject().SetActive(false);
}

void CBossShowroomController::OnDestroy() {
    ReleaseResources();
    CSettings::Global().OnQualityApply -= Bind<&CBossShowroomController::GlobalOnOnApply>(this);
}

static const Figure* ExitOfBossRooms() {
    for (SceneObject* root : Scenes::Active().Roots())
        for (auto* end : root->AllInChildren<CRoomTilingEnviromentPartUpper>(true))
            if (end->PartType() == ETilableUpperPartType::Boss)
                return end->InChildren<Figure>(true);
    return nullptr;
}

// Shows the chapter's portal and preloads the models of all its bosses, because the transition between the rooms is
// short.
void CBossShowroomController::PrepareScenery() {
    CLevelController* level = CurrentBattle::LevelIfAny();
    if (!level)
        return;
    if (const Figure* portal = ExitOfBossRooms())
        for (Figure* piece : GetTransform().AllInChildren<Figure>(true))
            if (piece->Recipe() == "PortalBoss")
                piece->SetRecipe(portal->Recipe());
    TakeLookOfRoom();
    // Enemies without a boss config fail the cast and are skipped. The models are only loaded and
    // prepared here; ShowModels creates them later.
    for (const CEnemiesToPreload& enemy : level->GetLevelEnemiesForPool())
        if (auto* boss = dynamic_cast<CConfigAiBoss*>(CResources::GetEnemyConfig(enemy.id)))
            if (auto* model = IBundleHost::Current().GetBundleManager().LoadItem<Transform>(boss->showroomGraphics))
                Figure::Prepare(model->GetObject());
}

// Called from Init and again for each introduction, since the room can have changed by then.
// Without a room or ground the pieces keep the look they had.
void CBossShowroomController::TakeLookOfRoom() {
    const CRoomControllerBase* room = CurrentBattle::Room();
    const auto* ground = room ? room->InChildren<Scenery>(true) : nullptr;
    if (!ground)
        return;
    for (Figure* piece : GetTransform().AllInChildren<Figure>(true))
        piece->SetLook(ground->Look());
    for (Scenery* floor : GetTransform().AllInChildren<Scenery>(true)) {
        floor->SetLook(ground->Look());
        floor->Prepare();
    }
}

void CBossShowroomController::CrateResources() {
    // This runs again whenever the quality is applied, so the old pair must go first; on the first
    // run both are null and nothing happens. The controller and the image are then given the new
    // pair, or they would keep using released textures.
    ReleaseResources();
    Vec2 size = CSettings::Global().ScreenSize();
    int width = static_cast<int>(size.x), height = static_cast<int>(size.y);
    outputRt = RenderTexture::Take(width, height, 0, 1, false, "BossShowroomOutput");
    const bool isLow = CSettings::Global().Quality() <= EQuality::Low;
    inputRt = RenderTexture::Take(width, height, 16, isLow ? 1 : 4, false, "BossShowroomInput");
    for (RenderTexture* texture : {outputRt.Get(), inputRt.Get()})
        texture->Handle(); // created now, or it would delay the introduction
    postProcessController->Init(inputRt.Get(), outputRt.Get());
    rawImage->SetTexture(outputRt.Get());
}

void CBossShowroomController::ReleaseResources() {
    for (Ref<RenderTexture>* texture : {&inputRt, &outputRt}) {
        if (*texture)
            (*texture)->Release();
        *texture = nullptr;
    }
}

// Ids 7, 7 give true and 7, 8 give false. A single id gives false so that the title has no "1x"
// before the name.
bool CBossShowroomController::AreAllIdsSame(std::span<const EAiId> ids) {
    return ids.size() > 1 && std::ranges::all_of(ids, [&](EAiId id) { return id == ids.front(); });
}

void CBossShowroomController::PlayBossAnim(const std::vector<EAiId>& ids, std::function<void()> onComplete) {
    if (ids.empty()) { // no boss to introduce
        if (onComplete)
            onComplete();
        return;
    }
    // End deactivates the object last, after its callback, so a callback that introduces more
    // bosses is ignored too.
    if (GetObject().IsActive())
        return;
    GetObject().SetActive(true);
    // Taps left from an earlier introduction must not count towards skipping this one.
    clicksCount = 0;
    TakeLookOfRoom();
    Announce(ids);
    // Five different bosses show three models; four of the same kind show one, and the title says
    // "4x".
    ShowModels(std::span(ids).first(AreAllIdsSame(ids) ? 1 : std::min(ids.size(), maxModels)));
    StartRoutine(DoPlayAnim(std::move(onComplete)));
}

// Sounds play at the screen image: the boss models stand too far from the listener.
SceneObject& CBossShowroomController::ScreenObject() const { return rawImage->GetObject(); }

void CBossShowroomController::Announce(const std::vector<EAiId>& ids) {
    CSoundEngine::SetSwitch(AiSounds::enemySwitch, CSoundEngine::GetEnemySwitchId(ids[0]), &GetObject());
    CRoomControllerBoss::StartMusic(GetObject()); // before the bell, which is transposed to it
    CSoundEngine::PlaySound(openSound, &ScreenObject());
    if (auto* boss = dynamic_cast<CConfigAiBoss*>(CResources::GetEnemyConfig(ids[0])))
        CSoundEngine::PlaySound(CSoundEngine::GetSerializedBossShowroomSound(boss->showroomSound), &ScreenObject());
    // Only the first id chooses the name, so a mixed group appears under the name of its first
    // boss.
    std::string name = CTranslation::Instance()->GetText(Format("Showroom.Bosses.{0}", static_cast<int>(ids[0])));
    text->SetText(AreAllIdsSame(ids) ? Format("{0}x {1}", ids.size(), name) : name);
}

void CBossShowroomController::ShowModels(std::span<const EAiId> ids) {
    CBundleManager& bundles = IBundleHost::Current().GetBundleManager();
    // Boss i stands in place i. One without a boss config or model leaves its place empty, and the
    // others don't move up.
    for (size_t i = 0; i < std::min(ids.size(), bossPlaces.size()); i++)
        if (auto* boss = dynamic_cast<CConfigAiBoss*>(CResources::GetEnemyConfig(ids[i])))
            if (auto* model = bundles.Instantiate<Transform>(boss->showroomGraphics, bossPlaces[i].Get())) {
                model->SetLocalPosition({});
                actualBossGraphics.emplace_back(&model->GetObject());
            }
    FitModels();
}

// Width the camera must show for this pose, measured from the middle: points from -1 to 3 give 6,
// not 4, because the view is centred. Each vertex follows its first bone only, and weights must
// have an entry for every position.
static float WidthInPose(const FigureModel& model, std::string_view pose) {
    const std::vector<Mat4> bones = model.PoseMatrices(pose);
    float side = 0;
    for (size_t i = 0; i < model.mesh.positions.size(); i++) {
        const Mat4& bone = bones[static_cast<size_t>(model.mesh.weights[i].bones[0])];
        side = std::max(side, std::abs(bone.Point(model.mesh.positions[i]).x));
    }
    return side * 2;
}

void CBossShowroomController::FitModels() {
    Camera* camera = postProcessController->Get<Camera>();
    if (!camera)
        return;
    float widest = 0, widestPose = 0;
    for (const Ref<SceneObject>& model : actualBossGraphics)
        if (Figure* figure = model->InChildren<Figure>(true)) {
            widest = std::max(widest, figure->GetMesh()->bounds.Extent().x * 2);
            for (const char* pose : {"idle", "windup", "strike"})
                widestPose = std::max(widestPose, WidthInPose(figure->Model(), pose));
        }
    // A pose can push a single boss past maxView: a mesh 5 wide gives 9.5, but a pose 8 wide needs
    // 10.5, so 10.5 wins. Without models the view is minView.
    float view = actualBossGraphics.size() > 1
                     ? groupView
                     : std::max(std::clamp(widest * 1.9f, minView, maxView), widestPose + margin);
    // Half the visible width at distance 1. With a field of view of 60 degrees and an aspect of
    // 16:9 it is about 1.03, so a view of 10.5 puts the camera 5.1 units back.
    float slope = std::tan(camera->FieldOfView() * toRadians / 2) * camera->Aspect();
    camera->GetTransform().SetLocalPosition({0, 0, -view / 2 / slope});
}

// The callback is taken by value because the routine outlives PlayBossAnim; End then reads the
// routine's own copy.
Routine CBossShowroomController::DoPlayAnim(std::function<void()> onComplete) {
    if (!CGameController::IsNull())
        Game().SetActiveRootGameCanvas(false);
    anim->State().time = 0;
    anim->Play();
    anim->Apply();
    for (float time = 0; time < SHOWROOM_DURATION;) {
        // At least 3, not exactly 3: several taps can arrive between two frames.
        if (clicksCount >= 3) {
            CSoundEngine::PlaySound(skipSound, &ScreenObject());
            break;
        }
        time += Time::RealDelta();
        co_await NextFrame();
    }
    End(onComplete);
}

// Shared end for a full and a skipped introduction. The callback runs before the game canvas
// returns and before the bosses are activated.
void CBossShowroomController::End(const std::function<void()>& onComplete) {
    for (const Ref<SceneObject>& model : actualBossGraphics)
        Destroy(model.Get());
    actualBossGraphics.clear();
    if (onComplete)
        onComplete();
    if (!CGameController::IsNull())
        Game().SetActiveRootGameCanvas(true);
    if (CEnemyManager* manager = CurrentBattle::Enemies())
        manager->ForceActivateBosses();
    GetObject().SetActive(false);
}
