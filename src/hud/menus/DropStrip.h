#pragma once

// The strip of an air drop: all cards move to the left in a loop. Seven are visible, the fourth is in the frame.
class DropStrip {
public:
    static constexpr int SPINNING_ELEMENTS_COUNT = 7, FRAME_ELEMENT_INDEX = 3;

    DropStrip() = default;
    DropStrip(int cards, float cardWidth)
        : cards(cards), cardWidth(cardWidth), first(-FRAME_ELEMENT_INDEX * cardWidth) {}

    // Returns how many cards have left the strip; each of them moved the next one into the frame.
    int Move(float distance);
    int Framed() const { return (head + FRAME_ELEMENT_INDEX) % cards; }
    // offset of the framed card from the frame's centre
    float FromFrame() const { return first + FRAME_ELEMENT_INDEX * cardWidth; }
    bool IsShown(int card) const { return Slot(card) < SPINNING_ELEMENTS_COUNT; }
    // from the centre
    float Offset(int card) const { return first + static_cast<float>(Slot(card)) * cardWidth; }

private:
    int Slot(int card) const { return (card - head + cards) % cards; }

    int cards = 1;
    float cardWidth = 1;
    int head = 0;    // the leftmost visible card
    float first = 0; // and its offset
};
