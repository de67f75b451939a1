/*
 * Signs in a player described by a local file and paints an avatar from the player's id. Start
 * reads the file and sets or clears the player, on whose presence the other getters depend: signed
 * out, they return empty texts and no picture. The avatar is painted at the first request and kept
 * until the next Start or SignOut.
 */
#include "platform/core/Log.h"
#include "platform/render/Texture.h"
#include "platform/services/PlayerToken.h"
#include "platform/services/ServiceLog.h"
#include "platform/services/SignIn.h"
#include "platform/storage/Cipher.h"
#include "platform/storage/Files.h"
#include "platform/storage/Json.h"
#include "platform/storage/Secret.h"
#include <algorithm>
#include <array>
#include <cmath>
#include <iterator>
#include <numbers>

namespace {
// The player, from `player.json` in the data folder.
struct SPlayer {
    DESCRIBED(SPlayer)
    std::string id; // empty: an id of this installation
    std::string name = "Player";
    // False, whether set in the file or because the file could not be parsed, makes Start answer
    // false.
    bool signsIn = true;
};

DESCRIBE(SPlayer)
    FIELDS(id, name, signsIn)
END

// Draws a player's avatar from a hash of the id: a round stained-glass window, symmetric to its vertical axis.
std::unique_ptr<Texture> PaintPicture(const std::string& id) {
    using Paint = std::array<uint8_t, 4>;
    constexpr Paint lead{21, 22, 28, 255};
    constexpr Paint glass[] = {{242, 178, 58, 255}, {176, 40, 31, 255},  {61, 124, 184, 255},
                               {77, 135, 77, 255},  {132, 80, 181, 255}, {240, 230, 204, 255}};
    constexpr int size = 96, panes = 8;
    constexpr float rings[] = {0.3f, 0.66f, 0.96f}, width = 0.035f;
    // The hash alone picks the colours, so an id always gets the same picture.
    const Bytes seed = Cipher::Sha256(AsBytes(id));
    const auto colorOf = [&](float x, float y) {
        // The centre is (0, 0). The angle runs from the positive y axis, and abs(x) makes both
        // halves equal, so turn goes from 0 to 4 on either side. The point (0.5, 0) has turn 2 and
        // lies in ring 1.
        const float away = std::hypot(x, y), turn = std::atan2(std::abs(x), y) / std::numbers::pi_v<float> * panes / 2;
        const auto ring = static_cast<size_t>(std::ranges::lower_bound(rings, away) - rings);
        // Panes meet where turn is a whole number and a half. The distance to that border is
        // multiplied by the arc length of one pane, so bars keep the same width at any radius:
        // turn 1.5 gives 0, turn 2 at radius 0.5 about 0.2.
        const float toBar =
            std::abs(turn + 0.5f - std::round(turn + 0.5f)) * away * 2 * std::numbers::pi_v<float> / panes;
        // Lead fills everything beyond the last ring, the inner side of each ring's edge and the
        // bars. Ring 0 has no bars because it is a single pane.
        if (ring == std::size(rings) || rings[ring] - away < width || (ring > 0 && toBar < width))
            return lead;
        // Ring 1 with turn 2 uses byte 10. The highest index is 2 * 8 + 4 = 20, within the 32
        // bytes of the hash.
        const size_t pane = ring == 0 ? 0 : ring * panes + static_cast<size_t>(std::lround(turn));
        return glass[seed[pane] % std::size(glass)];
    };
    std::vector<uint8_t> pixels;
    pixels.reserve(size * size * 4);
    // Samples pixel centres: columns 0 and 95 map to about -0.99 and 0.99, so the mirrored halves
    // match.
    for (int y = 0; y < size; y++)
        for (int x = 0; x < size; x++)
            std::ranges::copy(
                colorOf((static_cast<float>(x) + 0.5f) * 2 / size - 1, (static_cast<float>(y) + 0.5f) * 2 / size - 1),
                std::back_inserter(pixels));
    return std::unique_ptr<Texture>(Texture::FromPixels(size, size, pixels));
}

class LocalSignIn final : public SignIn {
public:
    Task<bool> Start() override {
        return Answer([this] {
            SPlayer found = Read();
            player = found.signsIn ? std::optional(PlayerToken{found.id, found.name}) : std::nullopt;
            // The id may have changed, so the old avatar must not be kept.
            picture.reset();
            ServiceLog::Write("Sign-in", player ? "welcomes " + player->name : "failed");
            return IsSignedIn();
        });
    }
    bool IsSignedIn() const override { return player.has_value(); }
    std::string Token() const override { return player ? player->Sign() : ""; }
    std::string PlayerId() const override { return player ? player->id : ""; }
    std::string DisplayName() const override { return player ? player->name : ""; }
    std::string PictureAddress() const override { return player ? "local:avatar" : ""; }
    Texture* Picture() override {
        // This object keeps ownership; the returned pointer is valid only until Start or SignOut
        // resets the picture.
        if (player && !picture)
            picture = PaintPicture(player->id);
        return picture.get();
    }
    void SignOut() override {
        if (player)
            ServiceLog::Write("Sign-in", player->name + " has left");
        player.reset();
        picture.reset();
    }

private:
    static SPlayer Read() {
        SPlayer found;
        std::string path = Files::DataFolder() + "/player.json", why;
        auto bytes = Files::Read(path);
        // A missing file is no error: the defaults stay, and the player signs in as "Player".
        if (bytes && !Json::Fill(found, AsText(*bytes), &why)) {
            Log::Error(path + ", " + why);
            found.signsIn = false;
        }
        // Comes after the file is read, so that an id given there takes precedence.
        if (found.id.empty())
            found.id = Secret("player id", 16);
        return found;
    }

    std::optional<PlayerToken> player;
    std::unique_ptr<Texture> picture;
};
} // namespace

std::unique_ptr<SignIn> SignIn::MakeLocal() { return std::make_unique<LocalSignIn>(); }
