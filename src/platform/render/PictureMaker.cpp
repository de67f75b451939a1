/*
 * Builds sprites from rendered figures in two phases. Make resolves a name to a recipe and returns
 * a sprite without an image, while remembering what it needs; Finish then draws the images, groups
 * them by atlas, packs them and gives the sprites their texture and rectangle. The recipe book is
 * read at the first request and shared by both phases, so Reset may only follow when Finish is
 * done with it.
 */
#include "platform/content/Authoring.h"
#include "platform/content/BuildContext.h"
#include "platform/content/ContentReader.h"
#include "platform/device/Window.h"
#include "platform/render/PackRows.h"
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

// Creates the asset "picture:Weapon_Mp5": a sprite with the rendered image of a figure. Several sprites share an atlas.
class PictureMaker final : public AssetMaker {
public:
    PictureMaker() : AssetMaker("picture") {}

    std::unique_ptr<Object> Make(std::string_view name, BuildContext& context) override {
        if (!book)
            book = Recipes::Read();
        // Names listed as icons are passed on to the icon maker. Without such a maker they are
        // treated like other pictures.
        if (const std::string* sign = book->icons.Find(name))
            if (AssetMaker* icons = AssetMaker::Find("icon"))
                return icons->Make(*sign, context);
        PictureRecipe recipe = RecipeOf(name);
        // Also applies to a recipe inherited from another figure: if it names no figure, the
        // requested one is drawn with the inherited settings.
        if (recipe.figure.empty())
            recipe.figure = name;
        if (!book->figures.Has(recipe.figure)) {
            context.Error("unknown recipe '" + recipe.figure + "'" + GuessKey(recipe.figure, book->figures));
            return nullptr;
        }
        auto sprite = std::make_unique<Sprite>();
        // Only a plain pointer is kept while the caller owns the sprite, so the sprite must live
        // until Finish has filled it.
        wanted.push_back({sprite.get(), recipe, nullptr, AtlasOf(name)});
        return sprite;
    }

    void Finish(BuildContext& context) override {
        for (Wanted& one : wanted)
            one.image = Draw(one.recipe, context);
        // Closes only a window that Draw opened, after the last drawing. One that was already open
        // stays.
        if (hasOpened)
            Window::Close();
        hasOpened = false;
        while (!wanted.empty()) {
            const std::string atlas = wanted.front().atlas;
            // Moves the entries of the first one's atlas to the front without changing their
            // order. The first entry itself matches, so each round removes at least one and the
            // loop ends.
            auto others = std::stable_partition(wanted.begin(), wanted.end(),
                                                [&](const Wanted& one) { return one.atlas == atlas; });
            std::vector<Wanted> together(std::make_move_iterator(wanted.begin()), std::make_move_iterator(others));
            wanted.erase(wanted.begin(), others);
            PackAtlases(atlas, together, context);
        }
    }

    void Reset() override {
        book.reset();
        wanted.clear();
    }

private:
    // The picture recipe of the name, or of the nearest figure that it derives from.
    PictureRecipe RecipeOf(std::string_view name) const {
        // Follows `from` up the chain until a picture recipe is found. An unknown name or a figure
        // without a parent ends the search with an empty recipe.
        for (std::string now(name); !now.empty();) {
            if (const PictureRecipe* known = book->pictures.Find(now))
                return *known;
            const FigureRecipe* figure = book->figures.Find(now);
            now = figure ? figure->from : "";
        }
        return {};
    }

    std::string AtlasOf(std::string_view name) const {
        // The first sheet that lists the name wins. Names on no sheet share one common atlas.
        for (auto& [atlas, names] : book->sheets)
            if (Contains(names, name))
                return "pictures/" + atlas;
        return "atlases/picture";
    }

    struct Wanted {
        Sprite* sprite;
        PictureRecipe recipe;
        std::unique_ptr<Texture> image;
        std::string atlas;
    };

    // Everything that the image depends on: the key of the cache.
    Bytes InputOf(const PictureRecipe& recipe) const {
        // The built figure is part of the key because the recipe only names it: a changed mesh
        // must lead to a new image even if the recipe's text is the same.
        auto model = BuildFigure(*book, {recipe.figure, recipe.look, recipe.colors, recipe.without});
        std::string text = Json::Write(recipe);
        Bytes input(text.begin(), text.end());
        // Appends the raw memory of a list, so its elements must be plain values without pointers
        // or uninitialised padding, or equal input would give different keys.
        auto append = [&](const auto& list) {
            const auto* from = reinterpret_cast<const uint8_t*>(list.data());
            input.insert(input.end(), from, from + list.size() * sizeof(list[0]));
        };
        append(model->mesh.positions);
        append(model->mesh.colors);
        append(model->mesh.outline);
        append(model->PoseMatrices(recipe.pose));
        for (const PlacedThing& one : recipe.things) {
            auto thing = BuildFigure(*book, {one.thing, recipe.look, {}, {}});
            append(thing->mesh.positions);
            append(thing->mesh.colors);
        }
        return input;
    }

    std::unique_ptr<Texture> Draw(const PictureRecipe& recipe, BuildContext& context) {
        Bytes file = context.Cached("platform/render/figures/FigurePicture", InputOf(recipe), [&] {
            // Always the software driver, so that builds are reproducible.
            if (Window::Kind() == WindowKind::None) {
                // Must be set before the window opens, since Mesa reads it when it chooses the
                // driver. Opening it in this callback means that no window appears until a picture
                // has to be drawn.
                setenv("LIBGL_ALWAYS_SOFTWARE", "1", 1);
                hasOpened = Window::Open(WindowKind::Offscreen);
            }
            auto drawn = DrawFigurePicture(*book, recipe);
            RenderTexture::DeleteUnused(0); // no frame ends during the build, and hardly two icons have the same size
            return drawn ? drawn->ToPng() : Bytes{};
        });
        std::unique_ptr<Texture> image(Texture::FromFile(file));
        // The error is reported here, and PackAtlases later leaves out the entry without an image.
        if (!image)
            context.Error("the picture of '" + recipe.figure + "' could not be drawn");
        return image;
    }

    // A transparent gap keeps neighbours from bleeding into each other.
    static void PackAtlases(const std::string& path, std::vector<Wanted>& wanted, BuildContext& context) {
        constexpr int side = 2048, gap = 4;
        // Must come before the sizes are collected, because `wanted`, `sizes` and `slots` are
        // matched by index below.
        std::erase_if(wanted, [](const Wanted& one) { return !one.image; });
        std::vector<Size> sizes;
        for (const Wanted& one : wanted)
            sizes.push_back(one.image->GetSize());
        const std::vector<AtlasSlot> slots = PackRows(sizes, side, gap);
        std::vector<int> heights;
        for (size_t i = 0; i < slots.size(); i++) {
            heights.resize(std::max(heights.size(), static_cast<size_t>(slots[i].atlas) + 1));
            int& height = heights[static_cast<size_t>(slots[i].atlas)];
            // An atlas is only as high as its pictures need: one at y = 100 with a height of 64
            // requires 100 + 64 + 4 = 168 rows.
            height = std::max(height, slots[i].y + sizes[i].height + gap);
        }
        std::vector<std::unique_ptr<Texture>> atlases;
        // The vector is zero-filled, four bytes per pixel, so gaps and unused areas start out
        // transparent.
        for (const int height : heights)
            atlases.emplace_back(
                Texture::FromPixels(side, height, std::vector<uint8_t>(static_cast<size_t>(side * height) * 4)));
        for (size_t i = 0; i < wanted.size(); i++) {
            const auto [atlas, x, y] = slots[i];
            const auto [width, height] = sizes[i];
            Texture& texture = *atlases[static_cast<size_t>(atlas)];
            texture.SetPixels(x, y, width, height, wanted[i].image->Pixels());
            // The sprite keeps pointing to the right texture after Publish, as moving the
            // unique_ptr doesn't move the texture itself.
            wanted[i].sprite->SetTexture(&texture);
            wanted[i].sprite->SetRect(
                {static_cast<float>(x), static_cast<float>(y), static_cast<float>(width), static_cast<float>(height)});
        }
        for (size_t i = 0; i < atlases.size(); i++) {
            // Only after the loop above has copied all pictures into the atlases.
            atlases[i]->Pack();
            context.Publish(path + ToText(i), std::move(atlases[i]));
        }
    }

    std::unique_ptr<RecipeBook> book;
    std::vector<Wanted> wanted;
    bool hasOpened = false;
};

// Not used by name: constructing it passes the kind "picture" to the AssetMaker base.
const PictureMaker pictureMaker;

} // namespace
