#pragma once
#include "engine/CExtendedBehaviour.h"

// Buttons at the edge of every menu demonstration that replace hours of play. They stay when the scene changes.
class CMenuCheats final : public CExtendedBehaviour {
    DESCRIBED(CMenuCheats)

public:
    void Open();                 // opens the main menu, once the account is loaded
    void button_Gain(int times); // gold, silver and energy; negative: spends them
    void button_Level();         // the next level
    void button_Equip();         // the next weapon, armour and companions
    void button_Run(int rooms);  // ends a run at the server and returns from it; a full run unlocks the next chapter
    void button_Open(int menu);  // a popup that usually appears after some sessions, and the rating question
    void button_ShowItems();     // shows items flying to their counter

protected:
    void OnStart() override;

private:
    size_t outfit = 0;
};
