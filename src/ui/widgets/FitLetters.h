#pragma once

class Text;

// Letters of a single line get smaller, down to a size, before a word is cut.
void FitLetters(Text& text, float largest, float smallest);
