/*
 * Gives a battle its host: the one set last, or one built by the registered factory on first
 * request.
 */
#include "app/IBattleHost.h"
#include "app/DefaultBattleHost.h"
#include "platform/core/Errors.h"
#include "platform/scene/Frame.h"

// Registered before main: these must not need construction.
static std::unique_ptr<IBattleHost> current;
static std::unique_ptr<IBattleHost> (*makeDefault)() = nullptr;

DefaultBattleHost::DefaultBattleHost(std::unique_ptr<IBattleHost> (*make)()) { makeDefault = make; }

IBattleHost& BattleHost() {
    if (!current) {
        Require(makeDefault != nullptr, "There is no battle host");
        current = makeDefault();
    }
    return *current;
}

// Destroys the previous host, so don't keep a reference from BattleHost() across this call.
void SetBattleHost(std::unique_ptr<IBattleHost> host) { current = std::move(host); }

// The factory survives a reset, so the next battle can build a new default host.
static const bool isHostRegistered [[maybe_unused]] = (Frame::AddReset([] { SetBattleHost(nullptr); }), true);
