#pragma once

class CMenuSourceMarker;

// The shop's button on the task bar counts what is free here, and nothing else.
namespace ShopMarkers {
void Add(CMenuSourceMarker* badge); // none, or a shop without a main menu: nobody counts
} // namespace ShopMarkers
