#pragma once
#include "data/ids/EErrorState.h"
#include "platform/scene/Component.h"

class CStageAccount;
struct CAccount;
struct CFault;

// The home server on a stage, with accounts of its own. Put it into a demonstration's scene, and the game is signed in
// as somebody who has played for some evenings:
//
//     { "name": "Server", "CServerStage": { "account": "account/hundredth-evening" } }
//
// `opened` comes when the account is there; only then a main menu may be made.
class CServerStage final : public Component {
    DESCRIBED(CServerStage)

public:
    static CServerStage* Current() { return current.Get(); }
    Listeners<> opened;
    bool IsOpen() const { return isOpen; }

    // The game learns of it with its next record.
    void Change(const std::function<void(CAccount&)>& change);
    // Time passes for the server and for all countdowns of the game. Everybody stays signed in.
    void Skip(int64_t seconds);

    // What becomes of the next request
    void Delay(int seconds);
    void Lose(); // the server has done it, and its answer gets lost
    void Refuse(EErrorState state = EErrorState::InternalServerError);

protected:
    void OnStart() override;
    void OnDestroy() override;

private:
    void Spoil(const CFault& fault);
    void SignIn();

    // authored
    Ref<CStageAccount> account;
    bool goesOn = false; // once it has been to battle, where the last demonstration has ended

    bool isOpen = false;
    inline static Ref<CServerStage> current;
};
