#pragma once
#include "platform/core/Describe.h"

// An asset of fields: a weapon, a table's row, a picture. Content gives one object for each path.
class Record : public Object {
    DESCRIBED(Record)

public:
    // After reading and after copying.
    virtual void OnLoad() {}
};

Record* CopyRecord(const Record* record);

// Own fields are copied, other assets shared. The copy ends with Destroy.
template <class T> T* Copy(const T* record) { return static_cast<T*>(CopyRecord(record)); }
