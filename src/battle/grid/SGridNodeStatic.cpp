/*
 * Turns the room size enums into lengths. The number behind an enum value is only an id:
 * ERoomSizeY::_30 is stored as 4 but yields 30. A value without a case leaves the switch and
 * throws OutOfRange.
 */
#include "battle/grid/SGridNodeStatic.h"

DESCRIBE(SGridNodeStatic)
    FIELDS(x, y)
END

int SGridNodeStatic::CovertToUnits(ERoomSizeX size) {
    switch (size) {
    case ERoomSizeX::Zero:
        return 0;
    case ERoomSizeX::_24:
        return 24;
    }
    throw OutOfRange("x", "no room is " + EnumName(size) + " wide");
}

int SGridNodeStatic::CovertToUnits(ERoomSizeY size) {
    switch (size) {
    case ERoomSizeY::Zero:
        return 0;
    case ERoomSizeY::_42:
        return 42;
    case ERoomSizeY::_60:
        return 60;
    case ERoomSizeY::_30:
        return 30;
    }
    throw OutOfRange("y", "no room is " + EnumName(size) + " deep");
}
