#include "platform/content/Authoring.h"
#include "platform/content/BuildContext.h"
#include "platform/content/ContentReader.h"
#include "platform/device/Window.h"
#include "platform/render/RenderTexture.h"
#include "platform/render/Sprite.h"
#include "platform/render/figures/FigureModel.h"
#include "platform/render/figures/FigurePicture.h"
#include "platform/render/figures/Recipes.h"
#include "platform/storage/Json.h"
#include "platform/text/Text.h"
#include <cstdlib>
#include <cstring>

namespace {

// Makes "picture:Weapon_Mp5": a sprite of that figure or thing. Small ones share sheets.
class PictureMaker final : public AssetMaker {
public:
    PictureMaker() : AssetMaker("picture") {}

    std::unique_ptr<Object> Make(std::string_view name, BuildContext& context) override {
        if (!book)
            book = Recipes::Read();
        if (const std::string* sign = book->icons.Find(name))
            if (AssetMaker* icons = AssetMaker::Find("icon"))
                return icons->Make(*sign, context);
        PictureRecipe recipe = RecipeOf(name);
        if (recipe.figure.empty())
            recipe.figure = name;
        if (!book->figures.Has(recipe.figure)) {
            context.Error("no recipe is called '" + recipe.figure + "'" + GuessKey(recipe.figure, book->figures));
            return nullptr;
        }
        auto sprite = std::make_unique<Sprite>();
        wanted.push_back({sprite.get(), recipe, nullptr, SheetOf(name)});
        return sprite;
    }

    void Finish(BuildContext& context) override {
        for (Wanted& one : wanted)
            one.picture = Draw(one.recipe, context);
        if (hasOpened)
            Window::Close();
        hasOpened = false;
        while (!wanted.empty()) {
            const std::string sheet = wanted.front().sheet;
            auto others = std::stable_partition(wanted.begin(), wanted.end(),
                                                [&](const Wanted& one) { return one.sheet == sheet; });
            std::vector<Wanted> together(std::make_move_iterator(wanted.begin()), std::make_move_iterator(others));
            wanted.erase(wanted.begin(), others);
            LaySheets(sheet, together, context);
        }
        book.reset();
    }

private:
    // Its own, or the one of the nearest figure from which it begins.
    PictureRecipe RecipeOf(std::string_view name) const {
        for (std::string now(name); !now.empty();) {
            if (const PictureRecipe* known = book->pictures.Find(now))
                return *known;
            const FigureRecipe* figure = book->figures.Find(now);
            now = figure ? figure->from : "";
        }
        return {};
    }

    std::string SheetOf(std::string_view name) const {
        for (auto& [sheet, names] : book->sheets)
            if (std::ranges::count(names, name) > 0)
                return sheet;
        return "sheet";
    }

    struct Wanted {
        Sprite* sprite;
        PictureRecipe recipe;
        std::unique_ptr<Texture> picture;
        std::string sheet;
    };

    // What the figure looks like decides whether it has to be drawn anew.
    Bytes InputOf(const PictureRecipe& recipe) const {
        auto model = BuildFigure(*book, {recipe.figure, recipe.chapter, recipe.colors, recipe.without});
        std::string text = Json::Write(recipe);
        Bytes input(text.begin(), text.end());
        auto append = [&](const auto& list) {
            const auto* from = reinterpret_cast<const uint8_t*>(list.data());
            input.insert(input.end(), from, from + list.size() * sizeof(list[0]));
        };
        append(model->mesh.positions);
        append(model->mesh.colors);
        append(model->mesh.outline);
        append(model->PoseMatrices(recipe.pose));
        for (const PlacedThing& one : recipe.things) {
            auto thing = BuildFigure(*book, {one.thing, recipe.chapter, {}, {}});
            append(thing->mesh.positions);
            append(thing->mesh.colors);
        }
        return input;
    }

    std::unique_ptr<Texture> Draw(const PictureRecipe& recipe, BuildContext& context) {
        Bytes file = context.Cached("platform/render/figures/FigurePicture", InputOf(recipe), [&] {
            // Always the software driver, so that two builds are equal.
            if (Window::Kind() == WindowKind::None) {
                setenv("LIBGL_ALWAYS_SOFTWARE", "1", 1);
                hasOpened = Window::Open(WindowKind::Offscreen);
            }
            auto drawn = DrawFigurePicture(*book, recipe);
            RenderTexture::DeleteUnused(0); // no frame ends during the build, and hardly two icons have the same size
            return drawn ? drawn->ToPng() : Bytes{};
        });
        std::unique_ptr<Texture> picture(Texture::FromFile(file));
        if (!picture)
            context.Error("the picture of '" + recipe.figure + "' could not be drawn");
        return picture;
    }

    // In rows, the high ones first. A picture keeps a clear edge, so that neighbours never shine through.
    static void LaySheets(const std::string& name, std::vector<Wanted>& wanted, BuildContext& context) {
        constexpr int sheetSize = 2048, edge = 4;
        std::erase_if(wanted, [](const Wanted& one) { return !one.picture; });
        std::stable_sort(wanted.begin(), wanted.end(), [](const Wanted& a, const Wanted& b) {
            return a.picture->GetSize().height > b.picture->GetSize().height;
        });
        for (size_t first = 0, sheet = 0; first < wanted.size(); sheet++) {
            std::vector<uint8_t> pixels;
            int x = edge, y = edge, rowHeight = 0;
            size_t next = first;
            std::vector<Vec2> places;
            for (; next < wanted.size(); next++) {
                Size size = wanted[next].picture->GetSize();
                if (x + size.width + edge > sheetSize) {
                    x = edge;
                    y += rowHeight + edge;
                    rowHeight = 0;
                }
                if (next > first && y + size.height + edge > sheetSize)
                    break;
                places.push_back({static_cast<float>(x), static_cast<float>(y)});
                x += size.width + edge;
                rowHeight = std::max(rowHeight, size.height);
            }
            int height = y + rowHeight + edge;
            pixels.resize(static_cast<size_t>(sheetSize) * static_cast<size_t>(height) * 4);
            std::unique_ptr<Texture> texture(Texture::FromPixels(sheetSize, height, pixels));
            for (size_t i = first; i < next; i++) {
                Size size = wanted[i].picture->GetSize();
                Vec2 at = places[i - first];
                texture->SetPixels(static_cast<int>(at.x), static_cast<int>(at.y), size.width, size.height,
                                   wanted[i].picture->Pixels());
                wanted[i].sprite->SetTexture(texture.get());
                wanted[i].sprite->SetRect(
                    {at.x, at.y, static_cast<float>(size.width), static_cast<float>(size.height)});
            }
            texture->Pack();
            context.Publish("pictures/" + name + ToText(sheet), std::move(texture));
            first = next;
        }
    }

    std::unique_ptr<RecipeBook> book;
    std::vector<Wanted> wanted;
    bool hasOpened = false;
};

const PictureMaker maker;

} // namespace
