#pragma once

class Component;

// What follows the hero stays whole while he runs along a wall: its middle in pixels, for something as many of the
// interface's units wide.
float ClampToScreen(const Component& thing, float middle, float width);
