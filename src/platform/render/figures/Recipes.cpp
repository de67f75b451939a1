#include "platform/render/figures/Recipes.h"
#include "platform/content/Content.h"
#include "platform/core/Log.h"
#include "platform/render/figures/RoomModel.h"

static std::unordered_map<std::string, std::shared_ptr<const FigureModel>>& Made() {
    static auto& made = *new std::unordered_map<std::string, std::shared_ptr<const FigureModel>>;
    return made;
}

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

std::shared_ptr<const FigureModel> Recipes::Figure(const FigureOrder& order) {
    auto& model = Made()[order.Key()];
    if (!model) {
        std::vector<std::string> faults;
        model = BuildFigure(Book(), order, &faults);
        Tell(order.recipe, faults);
    }
    return model;
}

std::shared_ptr<const RoomModel> Recipes::Room(const RoomOrder& order) {
    std::vector<std::string> faults;
    std::shared_ptr<const RoomModel> model = BuildRoom(Book(), order, &faults);
    Tell(order.room, faults);
    return model;
}
