#pragma once

class Text;

// Reduces the font size until the text fits into its area, down to the smallest readable size.
void FitText(Text& text, float largest);
