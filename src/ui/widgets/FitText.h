#pragma once

class Text;

// Gives a text that takes more lines than its place has smaller letters: the largest that fit, but none that nobody
// could read.
void FitText(Text& text, float largest);
