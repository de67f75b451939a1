#pragma once

class Text;

// Gives words that are too long for their place smaller letters: the largest that fit, but none that nobody could read.
void FitText(Text& text, float largest);
