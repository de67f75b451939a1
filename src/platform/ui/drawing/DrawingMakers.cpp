/*
 * Makes sprites from names during the content build, in two steps. Make draws a bitmap and returns
 * a sprite that has no texture yet; Finish packs the collected bitmaps, publishes the atlases and
 * gives the sprites their texture and rectangle. The packer and the sprite list grow together, so
 * one index serves both, and Reset empties both. Two makers supply the drawing: one looks up
 * shapes and then ornaments, the other draws icons from a set that it reads once.
 */
#include "platform/content/Authoring.h"
#include "platform/content/BuildContext.h"
#include "platform/content/ContentReader.h"
#include "platform/render/Sprite.h"
#include "platform/storage/Files.h"
#include "platform/text/Format.h"
#include "platform/ui/drawing/AtlasPacker.h"
#include "platform/ui/drawing/Icons.h"
#include "platform/ui/drawing/Ornaments.h"
#include "platform/ui/drawing/Shapes.h"

namespace {
// Base of makers that draw sprites during the content build. Each maker packs its sprites into atlases.
class DrawingMaker : public AssetMaker {
public:
    DrawingMaker(std::string_view scheme, int atlasSide)
        : AssetMaker(scheme), atlasSide(atlasSide), packer(atlasSide) {}

    std::unique_ptr<Object> Make(std::string_view name, BuildContext& context) override {
        auto bitmap = Draw(name, context);
        if (!bitmap)
            return nullptr;
        auto sprite = std::make_unique<Sprite>();
        // A bitmap of nothing but opaque white goes to neither the packer nor the list, so Finish
        // leaves its sprite alone.
        if (std::ranges::all_of(bitmap->pixels, [](uint8_t part) { return part == 255; })) {
            sprite->SetRect({0, 0, static_cast<float>(bitmap->width), static_cast<float>(bitmap->height)});
            return sprite; // plain white needs no texture
        }
        sprite->SetBorder(bitmap->border);
        packer.Add(std::move(*bitmap));
        // The caller owns the sprite. Finish uses this pointer again, so the sprite has to live
        // until then.
        sprites.push_back(sprite.get());
        return sprite;
    }

    void Finish(BuildContext& context) override {
        packer.Pack();
        std::vector<Texture*> atlases;
        for (const Bitmap& atlas : packer.Atlases()) {
            std::unique_ptr<Texture> texture(Texture::FromPixels(atlas.width, atlas.height, atlas.pixels));
            texture->Pack();
            // Publish takes over the ownership, so the pointer is kept first. The list has already
            // grown, hence the size - 1 below: the first icon atlas is atlases/icon0.
            atlases.push_back(texture.get());
            context.Publish(Format("atlases/{0}{1}", scheme, atlases.size() - 1), std::move(texture));
        }
        for (size_t i = 0; i < sprites.size(); i++) {
            const auto& placement = packer.PlacementOf(static_cast<int>(i));
            sprites[i]->SetTexture(atlases[static_cast<size_t>(placement.atlas)]);
            sprites[i]->SetRect(placement.rect);
        }
    }

    void Reset() override {
        packer = AtlasPacker(atlasSide);
        sprites.clear();
    }

protected:
    virtual std::optional<Bitmap> Draw(std::string_view name, BuildContext& context) = 0;

private:
    int atlasSide;
    AtlasPacker packer;
    std::vector<Sprite*> sprites;
};

class ShapeMaker final : public DrawingMaker {
public:
    ShapeMaker() : DrawingMaker("shape", 1024) {}

protected:
    std::optional<Bitmap> Draw(std::string_view name, BuildContext& context) override {
        // Shapes come first, so a shape hides an ornament with the same name.
        if (const Shapes::Shape* shape = Shapes::Find(name))
            return Shapes::Draw(*shape);
        if (auto ornament = Ornaments::Draw(name))
            return ornament;
        context.Error(Format("unknown shape '{0}'", name));
        return {};
    }
};

// "icon:two-coins"
class IconMaker final : public DrawingMaker {
public:
    IconMaker() : DrawingMaker("icon", 2048) {} // all in one atlas, because each menu shows many of them

protected:
    std::optional<Bitmap> Draw(std::string_view name, BuildContext& context) override {
        constexpr const char* set = "icons/game-icons.json";
        // The object stays even if reading fails, so the missing set is reported once, while the
        // icons still report their own names.
        if (!icons) {
            icons = std::make_unique<Icons>();
            auto file = Files::Read(set);
            if (!file || !icons->Read({reinterpret_cast<const char*>(file->data()), file->size()}))
                context.Error(Format("the icon set is missing: {0}", set));
        }
        auto bitmap = icons->Draw(name, 128);
        if (!bitmap) {
            const std::vector<std::string_view> names = icons->Names();
            size_t plus = name.find('+'); // of several icons, name the unknown one
            // Skips known parts from the left. If scissors is known and xyz isn't,
            // scissors+xyz+coins becomes xyz+coins, and the cut at the plus leaves xyz.
            for (; plus != std::string_view::npos && Contains(names, name.substr(0, plus)); plus = name.find('+'))
                name = name.substr(plus + 1);
            name = name.substr(0, plus);
            context.Error(Format("unknown icon '{0}'{1}", name, Guess(name, names)));
        }
        return bitmap;
    }

private:
    std::unique_ptr<Icons> icons;
};

const ShapeMaker shapeMaker;
const IconMaker iconMaker;
} // namespace
