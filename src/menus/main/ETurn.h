#pragma once

// What appears by itself in the main menu, in this order. Each waits until everything before it has ended:
//
//     co_await CMainMenu::Instance()->WaitForTurn(ETurn::Question);
//
// Turns.cpp decides whose turn it is. What the player opens himself never waits.
enum class ETurn {
    Dialog,   // of the whole game, such as an error, or the start of a run: it covers the main menu
    Gains,    // coins and everything else that flies to its counter, and progress on the map: nothing may cover them
    Crate,    // closes any open menu
    News,     // of the account: new levels, results of a run, earnings from the offerwall; then tutorials
    Question, // or an ad, after a crate: see AfterCrate.cpp
    Player,   // who has opened a menu or another page
    Pack,     // a new offer over the map
};
