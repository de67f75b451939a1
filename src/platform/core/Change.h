#pragma once

// For setters: assigns the value and returns true, or returns false if the property already has it.
template <class T, class V> bool Change(T& property, const V& value) {
    if (property == value)
        return false;
    property = value;
    return true;
}
