#pragma once
#include "platform/core/Describe.h"

// An asset that consists of fields, such as a weapon, a table's row or a texture.
class Record : public Object {
    DESCRIBED(Record)

public:
    // Called after reading and after copying.
    virtual void OnLoad() {}
};

Record* CopyRecord(const Record* record);

// Copies the fields, but shares the assets that they refer to. Delete the copy with Destroy.
template <class T> T* Copy(const T* record) { return static_cast<T*>(CopyRecord(record)); }
