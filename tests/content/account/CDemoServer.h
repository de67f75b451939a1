#pragma once
#include "data/ids/EArenaEvent.h"
#include "data/ids/EErrorState.h"
#include "platform/scene/Component.h"
#include "platform/scene/Routine.h"

class CEndBattleRequest;
class CDemoAccount;
struct CAccount;
struct CFault;

// The home server on a stage, with accounts of its own. Put it into a demonstration's scene, and the game is signed in
// as somebody who has played for some evenings:
//
//     { "name": "Server", "CDemoServer": { "account": "account/hundredth-evening" } }
//
// `opened` comes when the account is there; only then a main menu may be made, which OpenMenu does.
class CDemoServer final : public Component {
    DESCRIBED(CDemoServer)

public:
    static CDemoServer* Current() { return current.Get(); }
    Listeners<> opened;
    bool IsOpen() const { return isOpen; }

    // The game learns of it with its next record.
    void Change(const std::function<void(CAccount&)>& change);
    static void Fetch(); // that record
    // Opens the main menu for him. The stage stays when scenes change.
    void OpenMenu(const std::function<void(CAccount&)>& prepare);
    // Time passes for the server and for all countdowns of the game. Everybody stays signed in.
    void Skip(int64_t seconds);

    // A run in this chapter and event, from its start to the way home. At any server; the game learns of it with its
    // next record.
    static void PlayRun(CEndBattleRequest run, EArenaEvent event, std::function<void()> then);

    // What becomes of the next request
    void Delay(int seconds);
    void Lose(); // the server has done it, and its answer gets lost
    void Refuse(EErrorState state = EErrorState::InternalServerError);
    void button_Delay() { Delay(4); }
    void button_Lose() { Lose(); }
    void button_Refuse() { Refuse(); }

protected:
    void OnStart() override;
    void OnDestroy() override;

private:
    void Spoil(const CFault& fault);
    void SignIn();
    static Routine LoadMenu();

    // authored
    Ref<CDemoAccount> account;
    bool goesOn = false; // once it has been to battle, where the last demonstration has ended

    bool isOpen = false;
    inline static Ref<CDemoServer> current;
};
