#pragma once

class CMenuSourceMarker;

// The badge on the shop's button counts what is free in the shop.
namespace ShopMarkers {
void Add(CMenuSourceMarker* badge); // null, or no main menu: does nothing
} // namespace ShopMarkers
