/*
 * Shows the chapters as a row of 3D dioramas, drawn by a pooled camera into an image of the menu.
 * Init must run first: it creates the layout and one empty cell per chapter, which InsertModels or
 * SetVisible later fills. To change chapters, the container of the cells moves while the camera
 * holder stays. Cells are addressed by index, so the order in which Init adds them must agree with
 * GetModelIndex.
 */
#include "menus/map/CChapterModelDisplay.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/main/CMainMenu.h"
#include "menus/map/CChaptersRenderLayout.h"
#include "menus/map/CGyroCameraBoom.h"
#include "menus/models/CMenu3DModel.h"
#include "menus/models/CMenuCamera.h"
#include "menus/models/CMenuCameraPool.h"
#include "menus/models/CMenuModelManager.h"
#include "platform/render/Render.h"
#include "platform/scene/Transform.h"
#include "platform/ui/TextureImage.h"
#include "platform/ui/Tweens.h"
#include <algorithm>

DESCRIBE(CChapterModelDisplay, CExtendedBehaviour)
    FIELDS(renderImage, layoutTemplate, maxOffset, minOffset)
    ATTRIBUTES(NEEDED(renderImage, layoutTemplate))
END

namespace {
constexpr Vec3 dioramasPosition{0, 10000, 0}; // far away from all other scenes
constexpr Vec3 tilt{-15, 0, -19};
// `atOnce` is tiny but not zero: a switch without animation takes the same path through the tweens
// and their callbacks.
constexpr float tiltSeconds = 0.65f, slideSeconds = 0.5f, atOnce = 0.00001f;
constexpr float fogStart = 45, fogEnd = 95;
constexpr int depthBits = 16;
} // namespace

void CChapterModelDisplay::Init() {
    modelsLayout = Instantiate(layoutTemplate);
    Require(modelsLayout.Get(), "Failed to instantiate chapter models");
    modelsLayout->GetTransform().SetPosition(dioramasPosition);
    modelsLayout->gyroCameraBoom->Init();
    // The tutorial gets no cell, and the coming-soon one is added after the loop, so that it ends
    // up last.
    for (const auto* chapter : CConfigGameValues::chapters().orderedChapters)
        if (chapter->id != EChapterId::Tutorial && chapter->id != EChapterId::ComingSoon)
            AddNextChapter(chapter->id);
    AddNextChapter(EChapterId::ComingSoon);
    StartRoutine(InsertModels());
}

// Orders count from 1 and cells from 0: order 3 gives index 2. If the highest order is 12, coming
// soon or an unknown chapter gives 12, the cell after the last chapter. An order of 0 is raised to
// index 0.
int CChapterModelDisplay::GetModelIndex(EChapterId id) {
    const auto& chapters = CConfigGameValues::chapters();
    const auto* chapter = chapters[id];
    if (id == EChapterId::ComingSoon || !chapter)
        return chapters.GetMaxChapter()->chapterOrder; // after the last chapter
    return std::max(chapter->chapterOrder - 1, 0);
}

void CChapterModelDisplay::AddNextChapter(EChapterId id) {
    Transform& cell = SceneObject::Create("Cell", modelsLayout->cellContainer.Get()).GetTransform();
    // The size before the push is the index of the new cell. GetModelPosition tells where the
    // container must be to show a cell, so the cell itself lies at the opposite position.
    cell.SetLocalPosition(-GetModelPosition(static_cast<int>(allModels.size())));
    allModels.push_back({id, &SceneObject::Create("Pivot", &cell).GetTransform(), nullptr});
}

// One per frame, to keep the menu responsive. Those that are visible earlier are inserted by SetVisible.
Routine CChapterModelDisplay::InsertModels() {
    for (SChapterDiorama& diorama : allModels) {
        co_await NextFrame();
        if (!diorama.model)
            SetVisible(diorama, false);
    }
}

// Cells alternate between two offsets, and each pair lies one `minOffset + maxOffset` after the
// last. With 2 and 4 on one axis the middle is 3: cells 0 to 3 lie at 1, 2, 7 and 8, and the
// container goes to -1, -2, -7 and -8.
Vec3 CChapterModelDisplay::GetModelPosition(int index) const {
    const Vec3 middle = (minOffset + maxOffset) * 0.5f;
    return -((index % 2 ? minOffset : maxOffset) + middle * static_cast<float>(index - 1));
}

void CChapterModelDisplay::SetVisible(int first, int last) {
    // A cell outside the range that has no model yet is skipped. Hiding it would load its model
    // now and defeat the loading of one per frame.
    for (int i = 0; i < static_cast<int>(allModels.size()); i++)
        if (SChapterDiorama& diorama = allModels[static_cast<size_t>(i)]; diorama.model || (i >= first && i <= last))
            SetVisible(diorama, i >= first && i <= last);
}

void CChapterModelDisplay::SetVisible(SChapterDiorama& diorama, bool state) {
    CMenuModelManager* models = CMainMenu::Instance()->ModelManager();
    // The model is fetched on first use. If there is no manager or no model, the cell stays empty
    // and the next call tries again.
    if (!diorama.model && models) {
        diorama.model = models->GetChapter(diorama.Id);
        if (diorama.model)
            diorama.model->Set(*diorama.holder);
    }
    if (diorama.model)
        diorama.model->SetVisible(state);
}

void CChapterModelDisplay::SetChapterModel(EChapterId id) {
    selectedIndex = GetModelIndex(id);
    Tweens::Kill(modelsLayout->cellContainer.Get());
    modelsLayout->cellContainer->SetLocalPosition(GetModelPosition(selectedIndex));
    // The next chapter is shown too, as it may be in view. After the last cell this index matches
    // nothing.
    SetVisible(selectedIndex, selectedIndex + 1);
}

void CChapterModelDisplay::SwitchChapter(EChapterId next, std::function<void()> onFinish, bool animate) {
    const int old = std::exchange(selectedIndex, GetModelIndex(next));
    if (cam)
        cam->DrawEachFrame(tiltSeconds);
    // Everything passed on the way must be visible: from 2 to 4 this shows 2 to 5, and
    // FinishSwitch later leaves only 4 and 5.
    SetVisible(std::min(old, selectedIndex), std::max(old, selectedIndex) + 1);
    if (onFinish)
        onSwitchFinished.push_back(std::move(onFinish));
    auto left = std::make_shared<int>(2); // the two animations: tilt and slide
    // Only the latest switch may finish. The number must rise before the old tweens are completed
    // below, or their callbacks could end this switch early. Callbacks of an interrupted switch
    // stay in the list and run with the latest one.
    auto end = [self = Ref<CChapterModelDisplay>(this), left, number = ++lastSwitch] {
        if (--*left == 0 && self && self->lastSwitch == number)
            self->FinishSwitch();
    };
    Tween lastTilt;
    for (const SChapterDiorama& diorama : allModels)
        if (diorama.holder) {
            // Brings the pivot back to rest first, so that a new tilt doesn't start from a
            // half-turned island.
            Tweens::Complete(diorama.holder.Get());
            lastTilt = Tweens::PunchRotate(diorama.holder.Get(), selectedIndex >= old ? tilt : -tilt,
                                           animate ? tiltSeconds : atOnce, 0, 0);
        }
    // Without cells there is no tilt to wait for, so it counts as done. Otherwise the last tilt
    // stands for all, as they take equally long.
    if (allModels.empty())
        --*left;
    else
        lastTilt.OnDone(end);
    Tweens::Kill(modelsLayout->cellContainer.Get());
    Tweens::Move(modelsLayout->cellContainer.Get(), GetModelPosition(selectedIndex), animate ? slideSeconds : atOnce)
        .Ease(EaseKind::InOutSine)
        .OnDone(end);
}

void CChapterModelDisplay::FinishSwitch() {
    SetVisible(selectedIndex, selectedIndex + 1);
    // The list is emptied before the calls, so a callback can start another switch and add its own
    // callback without disturbing this loop.
    for (const auto& onFinish : std::exchange(onSwitchFinished, {}))
        onFinish();
}

void CChapterModelDisplay::SetLight(bool isReached, bool isKnown) {
    const float light = isReached ? 1 : isKnown ? 0.34f : 0.05f;
    Tweens::Kill(renderImage.Get());
    // While the islands move, the light changes when the old one is leaving and the new one arrives.
    const float delay = onSwitchFinished.empty() ? 0 : 0.2f;
    Tweens::Tint(renderImage.Get(), {light, light, light, 1}, 0.1f).Delay(delay).RealTime();
}

// `cam` tells whether a camera is borrowed, so repeated calls neither take a second one from the
// pool nor return one twice.
void CChapterModelDisplay::SetActive(bool state) {
    modelsLayout->gyroCameraBoom->SetActive(state);
    if (state && !cam) {
        cam = &CMainMenu::Instance()->CameraPool()->GetCamera();
        cam->ShowIn(*renderImage, *modelsLayout->cameraHolder, depthBits);
        CMainMenu::Instance()->FadeFog(fogStart, fogEnd);
    } else if (!state && cam) {
        cam->ReturnToPool();
        cam = nullptr;
    }
}
