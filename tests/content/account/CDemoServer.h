#pragma once
#include "data/ids/EArenaEvent.h"
#include "data/ids/EErrorState.h"
#include "platform/scene/Component.h"
#include "platform/scene/Routine.h"

class CEndBattleRequest;
class CDemoAccount;
struct CAccount;
struct CFault;

// Runs the local server with accounts of its own. Add it to a demonstration scene to be signed in with a given account:
//
//     { "name": "Server", "CDemoServer": { "account": "account/hundredth-session" } }
//
// Create a main menu only after `opened`, by OpenMenu.
class CDemoServer final : public Component {
    DESCRIBED(CDemoServer)

public:
    static CDemoServer* Current() { return current.Get(); }
    Listeners<> opened;
    bool IsOpen() const { return isOpen; }

    // The client sees the change with the next account record.
    static void Change(const std::function<void(CAccount&)>& change);
    static void Fetch();        // requests that record
    static void EnsureEnergy(); // for one run, or the local server would refuse it
    // Prepares the account and opens the main menu. This object survives scene changes.
    void OpenMenu(const std::function<void(CAccount&)>& prepare);
    // Advances the server's clock and all countdowns of the game, without signing out.
    void Skip(int64_t seconds);

    // Plays a run of this chapter and event, from its start request to its end request. Works with any server; the
    // client sees the result with the next account record.
    static void PlayRun(CEndBattleRequest run, EArenaEvent event, std::function<void()> then);

    // What happens to the next request
    void Delay(int seconds);
    void Lose(); // the server handles it, but its response gets lost
    void Refuse(EErrorState state = EErrorState::InternalServerError);
    void button_Delay() { Delay(4); }
    void button_Lose() { Lose(); }
    void button_Refuse() { Refuse(); }

protected:
    void OnStart() override;
    void OnDestroy() override;

private:
    void AddFault(const CFault& fault);
    void SignIn();
    static Routine LoadMenu();

    // authored
    Ref<CDemoAccount> account;
    bool keepsAccount = false; // keep the account of the last demonstration once it has played a run

    bool isOpen = false;
    inline static Ref<CDemoServer> current;
};
