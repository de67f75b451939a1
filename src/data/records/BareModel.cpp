/*
 * Gives records a model even where none was authored. CompleteModel fills an empty link and
 * publishes a simple template if the content has nothing at that path, while BundleOf picks the
 * bundle for a chapter's models.
 */
#include "data/records/BareModel.h"
#include "engine/bundles/CBundleEnumAttribute.h"
#include "platform/content/BuildReport.h"
#include "platform/render/Figure.h"
#include "platform/render/figures/Recipes.h"

static const CBundleEnumAttribute bundles(EnumOf<EBundleId>); // authors write "Equpment:Weapon_Mp5"

void CompleteModel(SBundleLink& link, EBundleId bundle, const std::string& name, const std::string& recipe,
                   BuildReport& report) {
    // An authored link wins and stays untouched.
    if (!link.Object.fileName.empty())
        return;
    // Set before the search, so the link is complete whether the model exists or is made below.
    link = {static_cast<int>(bundle), {name}};
    std::string path = EnumName(bundle) + ":" + name;
    if (Content::Find(path))
        return;
    std::unique_ptr<SceneObject> model = SceneObject::CreateTemplate(name);
    if (Recipes::Book().figures.Has(recipe))
        model->Add<Figure>()->SetRecipe(recipe);
    else if (Recipes::Book().icons.Has(recipe))
        model->Add<Figure>()->SetRecipe("Medal"); // for what is only known by a sign
    // With neither a figure nor an icon for the recipe, the published template has no Figure.
    report.Publish(path, std::move(model));
}

EBundleId BundleOf(EChapterId chapter) {
    if (chapter == EChapterId::Tutorial)
        return EBundleId::TutorialCore;
    // Chapter3 becomes "Chapter3Core"; a chapter without such a bundle falls back to the shared
    // one.
    return EnumFrom<EBundleId>(EnumName(chapter) + "Core").value_or(EBundleId::Equpment);
}
