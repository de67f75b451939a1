#include "platform/core/Log.h"
#include "platform/render/Texture.h"
#include "platform/services/PlayerToken.h"
#include "platform/services/ServiceLog.h"
#include "platform/services/SignIn.h"
#include "platform/storage/Cipher.h"
#include "platform/storage/Files.h"
#include "platform/storage/Json.h"
#include "platform/storage/Secret.h"

namespace {
// `player.json` in the data folder.
struct SPlayer {
    DESCRIBED(SPlayer)
    std::string id; // empty: one of this installation
    std::string name = "Player";
    bool signsIn = true;
};

DESCRIBE(SPlayer)
    FIELDS(id, name, signsIn)
END

// Eight by eight squares, the same on both sides: another pattern and colour for each player.
std::unique_ptr<Texture> PaintPicture(const std::string& id) {
    constexpr int squares = 8, edge = 12, size = squares * edge;
    Bytes seed = Cipher::Sha256(AsBytes(id));
    std::vector<uint8_t> pixels;
    pixels.reserve(size * size * 4);
    for (int y = 0; y < size; y++)
        for (int x = 0; x < size; x++) {
            int column = std::min(x / edge, squares - 1 - x / edge);
            bool isLit = seed[static_cast<size_t>(y / edge)] >> column & 1;
            for (size_t channel = 0; channel < 3; channel++)
                pixels.push_back(static_cast<uint8_t>(isLit ? 96 + seed[8 + channel] / 2 : 36));
            pixels.push_back(255);
        }
    return std::unique_ptr<Texture>(Texture::FromPixels(size, size, pixels));
}

class LocalSignIn final : public SignIn {
public:
    Task<bool> Start() override {
        return Answer([this] {
            SPlayer found = Read();
            player = found.signsIn ? std::optional(PlayerToken{found.id, found.name}) : std::nullopt;
            picture.reset();
            ServiceLog::Write("Sign-in", player ? "welcomes " + player->name : "failed");
            return IsSignedIn();
        });
    }
    bool IsSignedIn() const override { return player.has_value(); }
    std::string Token() const override { return player ? player->Sign() : ""; }
    std::string PlayerId() const override { return player ? player->id : ""; }
    std::string DisplayName() const override { return player ? player->name : ""; }
    std::string PictureAddress() const override { return player ? "local:" + player->id : ""; }
    Texture* Picture() override {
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
        if (bytes && !Json::Fill(found, AsText(*bytes), &why)) {
            Log::Error(path + ", " + why);
            found.signsIn = false;
        }
        if (found.id.empty())
            found.id = Secret("player id", 16);
        return found;
    }

    std::optional<PlayerToken> player;
    std::unique_ptr<Texture> picture;
};
} // namespace

std::unique_ptr<SignIn> SignIn::MakeLocal() { return std::make_unique<LocalSignIn>(); }
