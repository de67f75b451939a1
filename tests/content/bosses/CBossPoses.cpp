/*
 * Fills a page with figures, one boss after the other from the back to the front, with a new row
 * for each boss. A press or the end of pageTime clears the page and builds the next one, starting
 * from the boss at which the last page stopped.
 */
#include "tests/content/bosses/CBossPoses.h"
#include "data/ids/EAiId.h"
#include "platform/device/Input.h"
#include "platform/render/Figure.h"
#include "platform/render/figures/FigureModel.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "tests/content/enemies/CEnemiesDemo.h"

DESCRIBE(CBossPoses, CExtendedBehaviour)
    FIELDS(bosses, pageTime)
END

void CBossPoses::OnUpdate() {
    if (Input::AnyPressed() || (pageTime > 0 && Time::SinceLevelLoad() > shownAt + pageTime))
        Show();
}

void CBossPoses::Show() {
    constexpr float farthest = 38, rowDepth = 6.6f, width = 22;
    constexpr size_t mostInRow = 5;
    shownAt = Time::SinceLevelLoad();
    for (int i = GetTransform().ChildCount(); i-- > 0;)
        Destroy(&GetTransform().Child(i)->GetObject());
    std::vector<EAiId> all = bosses.empty() ? CEnemiesDemo::Bosses() : bosses;
    if (next >= all.size())
        next = 0;
    // A boss with up to five poses takes one row, so six of them fit on a page, at z = 38, 31.4
    // and so on down to 5.
    for (float z = farthest; z > 4 && next < all.size(); next++) {
        std::vector<std::string> poses{"idle"};
        // This first figure serves to ask the model which windups it has, and is destroyed before
        // the visible ones are made.
        auto& first = SceneObject::Create(EnumName(all[next]), &GetTransform());
        auto* figure = first.Add<Figure>();
        figure->SetRecipe(EnumName(all[next]));
        for (std::string name : {"windup", "windup2", "windup3", "windup4", "windup5", "windup6"})
            if (figure->Model().poses.Has(Hash(name)))
                poses.push_back(name);
        poses.emplace_back("strike");
        Destroy(&first);
        for (size_t i = 0; i < poses.size(); i++) {
            if (i > 0 && i % mostInRow == 0)
                z -= rowDepth;
            auto& shown = SceneObject::Create(poses[i], &GetTransform());
            auto* pose = shown.Add<Figure>();
            pose->SetRecipe(EnumName(all[next]));
            // The five columns stand at x = -8.8, -4.4, 0, 4.4 and 8.8.
            float x = (static_cast<float>(i % mostInRow) - 2) * width / mostInRow;
            shown.GetTransform().SetLocalPosition({x, 0, z});
            shown.GetTransform().SetLocalEuler({0, 180, 0});
            pose->Pose(poses[i]);
        }
        z -= rowDepth;
    }
}
