/*
 * Makes a mesh asset from a name that joins a look and a recipe. Make checks both against the
 * recipe book, builds the figure and returns a copy of its mesh without bones.
 */
#include "platform/content/Authoring.h"
#include "platform/content/BuildContext.h"
#include "platform/content/ContentReader.h"
#include "platform/render/Mesh.h"
#include "platform/render/figures/FigureModel.h"
#include "platform/render/figures/Recipes.h"

namespace {
// Creates the asset "model:Churchyard/Grave": the mesh of a recipe in the colours of a look, shared by many rooms.
class ModelMaker final : public AssetMaker {
public:
    ModelMaker() : AssetMaker("model") {}

    std::unique_ptr<Object> Make(std::string_view name, BuildContext& context) override {
        // The book is read at the first request and kept until Reset, after which the next request
        // reads it again.
        if (!book)
            book = Recipes::Read();
        size_t slash = name.find('/');
        // Without a slash, the whole name serves as both look and recipe.
        std::string look(name.substr(0, slash)), recipe(slash < name.size() ? name.substr(slash + 1) : name);
        if (!book->figures.Has(recipe) || !book->looks.Has(look)) {
            // If both are unknown, only the look is reported.
            const bool isLookWrong = !book->looks.Has(look);
            context.Error(isLookWrong ? "unknown look '" + look + "'" + GuessKey(look, book->looks)
                                      : "unknown recipe '" + recipe + "'" + GuessKey(recipe, book->figures));
            return nullptr;
        }
        std::unique_ptr<FigureModel> built = BuildFigure(*book, {recipe, look, {}, {}});
        std::unique_ptr<Mesh> mesh(Copy(&built->mesh));
        // Bone data goes from the copy only; the built figure is discarded at the end anyway.
        mesh->weights.clear();
        mesh->restPoses.clear();
        return mesh;
    }
    void Reset() override { book.reset(); }

private:
    std::unique_ptr<RecipeBook> book;
};

const ModelMaker modelMaker;
} // namespace
