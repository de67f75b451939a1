/*
 * Copies records field by field through their type descriptions.
 */
#include "platform/content/Record.h"

DESCRIBE(Record, Object)
END

Record* CopyRecord(const Record* record) {
    if (!record)
        return nullptr;
    const Type& type = record->GetType();
    auto* copy = static_cast<Record*>(type.Create());
    CopyFields(type, copy, record);
    // The name is copied in its own step.
    copy->SetName(record->Name());
    copy->OnLoad();
    return copy;
}
