#pragma once

// For setters: a property that is set to the value it has costs nothing. True when it was another one.
template <class T, class V> bool Change(T& property, const V& value) {
    if (property == value)
        return false;
    property = value;
    return true;
}
