#pragma once

class Component;

// Keeps an element that follows the hero on the screen. Returns its centre in pixels; `width` is in canvas units.
float ClampToScreen(const Component& element, float middle, float width);
