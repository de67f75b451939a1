#include "platform/core/Log.h"
#include "platform/services/PlayerToken.h"
#include "platform/services/ServiceLog.h"
#include "platform/services/SignIn.h"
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

class LocalSignIn final : public SignIn {
public:
    Task<bool> Start() override {
        return Answer([this] {
            SPlayer found = Read();
            player = found.signsIn ? std::optional(PlayerToken{found.id, found.name}) : std::nullopt;
            ServiceLog::Write("Sign-in", player ? "welcomes " + player->name : "failed");
            return IsSignedIn();
        });
    }
    bool IsSignedIn() const override { return player.has_value(); }
    std::string Token() const override { return player ? player->Sign() : ""; }
    std::string PlayerId() const override { return player ? player->id : ""; }
    std::string DisplayName() const override { return player ? player->name : ""; }
    std::string PictureAddress() const override { return ""; }
    Texture* Picture() override { return nullptr; }
    void SignOut() override {
        if (player)
            ServiceLog::Write("Sign-in", player->name + " has left");
        player.reset();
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
};
} // namespace

std::unique_ptr<SignIn> SignIn::MakeLocal() { return std::make_unique<LocalSignIn>(); }
