#pragma once
#include <string>

// The price of the premium pass in the store, such as "9.99 EUR", or "???" if it isn't known.
std::string PassPrice();
