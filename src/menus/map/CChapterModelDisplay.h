#pragma once
#include "data/ids/EChapterId.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"
#include <functional>

class CChaptersRenderLayout;
class CMenu3DModel;
class CMenuCamera;
class TextureImage;

// Shows the chapters as a row of islands in fog. The selected one is in front, the next one visible behind it.
class CChapterModelDisplay final : public CExtendedBehaviour {
    DESCRIBED(CChapterModelDisplay)

public:
    void Init();
    void SetActive(bool state); // while the map is open
    void SetChapterModel(EChapterId id);
    // onFinish runs when the islands have stopped: if another switch interrupts this one, at the end of that.
    void SwitchChapter(EChapterId next, std::function<void()> onFinish, bool animate);
    // Darkens the island of a chapter that isn't reached yet, and more so the one for future content.
    void SetLight(bool isReached, bool isKnown);
    static int GetModelIndex(EChapterId id);

private:
    struct SChapterDiorama {
        EChapterId Id;
        Ref<Transform> holder;   // tilts while the row moves
        Ref<CMenu3DModel> model; // the island
    };
    Vec3 GetModelPosition(int index) const;
    void SetVisible(int first, int last);
    static void SetVisible(SChapterDiorama& diorama, bool state); // inserts the island if it is missing
    void FinishSwitch();
    Routine InsertModels();
    void AddNextChapter(EChapterId id);

    // authored
    Ref<TextureImage> renderImage;
    Ref<CChaptersRenderLayout> layoutTemplate;
    Vec3 maxOffset, minOffset; // distances between neighbouring islands, alternating

    Ref<CChaptersRenderLayout> modelsLayout;
    Ref<CMenuCamera> cam;
    std::vector<SChapterDiorama> allModels;
    int selectedIndex = 0;
    int lastSwitch = 0; // number of the latest switch; earlier ones are interrupted
    std::vector<std::function<void()>> onSwitchFinished;
};
