/*
 * Reads the recipes once and builds models from them on request. Figures are cached by the key of
 * their request and stamped with the scene counter, which FreeUnused advances; rooms are built
 * anew at each call. Errors of a build go to the log under the name of the recipe or look.
 */
#include "platform/render/figures/Recipes.h"
#include "platform/content/Content.h"
#include "platform/core/Log.h"
#include "platform/render/figures/RoomModel.h"

namespace {
struct CachedModel {
    std::shared_ptr<const FigureModel> model;
    int scene = 0; // the last one that requested it
};
// Lives on the heap and is not destroyed at exit, so its models aren't released while other static
// objects disappear.
std::unordered_map<std::string, CachedModel>& Cache() {
    static auto& cache = *new std::unordered_map<std::string, CachedModel>;
    return cache;
}
int currentScene = 0;
constexpr int keptScenes = 2; // the next battle often takes place where the last one did
} // namespace

// Merges all files with recipes.
std::unique_ptr<RecipeBook> Recipes::Read() {
    auto book = std::make_unique<RecipeBook>();
    for (const RecipeBook* part : Content::LoadFolder<RecipeBook>("figures"))
        book->Add(*part);
    return book;
}

const RecipeBook& Recipes::Book() {
    static const std::unique_ptr<RecipeBook> book = Read();
    return *book;
}

static void LogErrors(const std::string& name, const std::vector<std::string>& errors) {
    for (const std::string& error : errors)
        Log::Error("Recipe " + name + ": " + error);
}

std::shared_ptr<const FigureModel> Recipes::Figure(const FigureRequest& request) {
    auto& [model, scene] = Cache()[request.Key()];
    scene = currentScene;
    if (!model) {
        std::vector<std::string> errors;
        model = BuildFigure(Book(), request, &errors);
        LogErrors(request.recipe, errors);
    }
    return model;
}

void Recipes::FreeUnused() {
    currentScene++;
    std::erase_if(Cache(), [](const auto& one) {
        // A use count of 1 means that just the cache holds the model. One last requested in scene
        // 5 stays until the counter reaches 8.
        return one.second.model.use_count() == 1 && currentScene - one.second.scene > keptScenes;
    });
}

std::shared_ptr<const RoomModel> Recipes::Room(const RoomRequest& request) {
    std::vector<std::string> errors;
    std::shared_ptr<const RoomModel> model = BuildRoom(Book(), request, &errors);
    LogErrors(request.look, errors);
    return model;
}
