/*
 * Gives a record its model: an empty link is pointed at a bundle and name, and if the content has
 * nothing at that path, a new object is built and published there. CopyOf supplies the object, and
 * the recipe book decides whether it gets a figure or becomes a medal. BundleOf derives a bundle
 * from a chapter's name.
 */
#include "data/records/CompleteModel.h"
#include "data/ids/EChapterId.h"
#include "engine/bundles/CBundleEnumAttribute.h"
#include "platform/content/BuildContext.h"
#include "platform/render/Figure.h"
#include "platform/render/SignRenderer.h"
#include "platform/render/Sprite.h"
#include "platform/render/figures/Recipes.h"
#include "platform/scene/World.h"

static const CBundleEnumAttribute bundles(EnumOf<EBundleId>); // lets authors write "Equpment:Weapon_Mp5"

static std::unique_ptr<SceneObject> CopyOf(std::string_view path, const std::string& name) {
    auto* original = path.empty() ? nullptr : Content::Load<SceneObject>(path);
    // Also reached when a given template can't be loaded, so a model is still created after the
    // error that CompleteModel reports.
    if (!original)
        return SceneObject::CreateTemplate(name);
    std::unique_ptr<SceneObject> copy(CopyTree(*original));
    copy->SetName(name);
    return copy;
}

void CompleteModel(SBundleLink& link, EBundleId bundle, const std::string& name, const std::string& recipe,
                   BuildContext& context, std::string_view from) {
    // A link that was set by hand wins: it stays as it is and no model is built.
    if (!link.Object.fileName.empty())
        return;
    link = {static_cast<int>(bundle), {name}};
    std::string path = EnumName(bundle) + ":" + name;
    if (Content::Find(path))
        return;
    if (!from.empty() && !Content::Load<SceneObject>(from))
        context.Error("there is no template '" + std::string(from) + "'" + Content::GuessPath(from));
    std::unique_ptr<SceneObject> model = CopyOf(from, name);
    if (Recipes::Book().figures.Has(recipe)) {
        Figure* figure = model->InChildren<Figure>(true);
        (figure ? figure : model->Add<Figure>())->SetRecipe(recipe);
    } else if (Recipes::Book().icons.Has(recipe)) {
        // Drops the copy of `from` made above. A recipe found among neither figures nor icons
        // keeps that copy unchanged.
        model = CopyOf("ui/menus/item-medal", name);
        model->InChildren<SignRenderer>(true)->SetSign(Content::Load<Sprite>("picture:" + recipe));
    }
    context.Publish(path, std::move(model));
}

EBundleId BundleOf(EChapterId chapter) {
    if (chapter == EChapterId::Tutorial)
        return EBundleId::TutorialCore;
    return EnumFrom<EBundleId>(EnumName(chapter) + "Core").value_or(EBundleId::Equpment);
}
