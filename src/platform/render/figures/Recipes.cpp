#include "platform/render/figures/Recipes.h"
#include "platform/content/Content.h"
#include "platform/core/Log.h"
#include "platform/render/figures/RoomModel.h"

namespace {
struct SMade {
    std::shared_ptr<const FigureModel> model;
    int scene = 0; // that asked for it last
};
std::unordered_map<std::string, SMade>& Made() {
    static auto& made = *new std::unordered_map<std::string, SMade>;
    return made;
}
int sceneNow = 0;
constexpr int remembered = 2; // scenes: the next battle is often where the last one was
} // namespace

// Content spreads the recipes over several files.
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

static void Tell(const std::string& name, const std::vector<std::string>& faults) {
    for (const std::string& fault : faults)
        Log::Error("Recipe " + name + ": " + fault);
}

std::shared_ptr<const FigureModel> Recipes::Figure(const FigureRequest& request) {
    auto& [model, scene] = Made()[request.Key()];
    scene = sceneNow;
    if (!model) {
        std::vector<std::string> faults;
        model = BuildFigure(Book(), request, &faults);
        Tell(request.recipe, faults);
    }
    return model;
}

void Recipes::FreeUnused() {
    sceneNow++;
    std::erase_if(Made(), [](const auto& one) {
        return one.second.model.use_count() == 1 && sceneNow - one.second.scene > remembered;
    });
}

std::shared_ptr<const RoomModel> Recipes::Room(const RoomRequest& request) {
    std::vector<std::string> faults;
    std::shared_ptr<const RoomModel> model = BuildRoom(Book(), request, &faults);
    Tell(request.room, faults);
    return model;
}
