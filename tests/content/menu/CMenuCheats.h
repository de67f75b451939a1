#pragma once
#include "engine/CExtendedBehaviour.h"

// Buttons at the edge of every menu demonstration: what a player would need an evening for happens at once. They stay
// when the scene changes.
class CMenuCheats final : public CExtendedBehaviour {
    DESCRIBED(CMenuCheats)

public:
    void Open();                 // the main menu, once the stage's account is there
    void button_Gain(int times); // gold, silver and energy; below 0 they are spent
    void button_Level();         // the next two levels
    void button_Dress();         // the next clothes, gun and companions
    void button_Run(int rooms);  // ends at the server, and its hunter comes home; all rooms open the next chapter
    void button_Open(int menu);  // a popup that comes by itself after some evenings; with it the star
    void button_Try();           // things fly to their counter

protected:
    void OnStart() override;

private:
    size_t outfit = 0;
};
