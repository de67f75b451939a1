#pragma once
#include <string>

// Of the premium pass, as the store sells it: "9.99 EUR". "???" while the store says nothing.
std::string PassPrice();
