#pragma once

// The strip of an air drop: all cards run leftwards in a circle, seven of them in sight, the fourth one in the frame.
class DropStrip {
public:
    static constexpr int SPINNING_ELEMENTS_COUNT = 7, FRAME_ELEMENT_INDEX = 3;

    DropStrip() = default;
    DropStrip(int cards, float cardWidth)
        : cards(cards), cardWidth(cardWidth), first(-FRAME_ELEMENT_INDEX * cardWidth) {}

    // Gives how many cards have left at the left end, each of which brings the next one into the frame.
    int Move(float way);
    int Framed() const { return (head + FRAME_ELEMENT_INDEX) % cards; }
    float FromFrame() const { return first + FRAME_ELEMENT_INDEX * cardWidth; } // how far right of its middle
    bool IsShown(int card) const { return Slot(card) < SPINNING_ELEMENTS_COUNT; }
    float Place(int card) const { return first + static_cast<float>(Slot(card)) * cardWidth; } // from the middle

private:
    int Slot(int card) const { return (card - head + cards) % cards; }

    int cards = 1;
    float cardWidth = 1;
    int head = 0;    // the leftmost card in sight
    float first = 0; // and its place
};
