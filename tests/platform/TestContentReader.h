/*
 * Turns JSON texts into records for tests and keeps them, so that a later text can refer to an
 * earlier one by its path. Records must therefore be read before those that refer to them.
 */
#pragma once
#include "platform/content/ContentReader.h"
#include "platform/content/Record.h"
#include <gtest/gtest.h>
#include <memory>

// Reads records from text. References find records that were read before.
class TestContentReader : public ContentReader {
public:
    template <class T> T* Read(std::string_view path, std::string_view text) {
        auto record = std::make_unique<T>();
        record->SetName(path);
        std::string fault;
        auto node = ParseJson(text, &fault, true);
        EXPECT_TRUE(node && Fill(TypeOf<T>(), record.get(), *node)) << fault << Why();
        record->OnLoad();
        // The pointer stays valid while the list grows, because the list holds pointers to the
        // records; the reader remains the owner.
        T* made = record.get();
        records.push_back(std::move(record));
        return made;
    }

protected:
    Object* Asset(std::string_view path) override {
        for (auto& record : records)
            if (record->Name() == path)
                return record.get();
        return nullptr;
    }

private:
    std::vector<std::unique_ptr<Record>> records;
};
