#include "platform/content/Record.h"
#include "platform/render/Mesh.h"

// One cell of a grid on a mesh, for testing.
class CPellinTesting1 final : public Record {
    DESCRIBED(CPellinTesting1)

public:
    Ref<Mesh> mesh;
    int32_t rows = 4, collums = 4;
    int32_t rowIndex = 0, collumIndex = 0;
};

DESCRIBE(CPellinTesting1, Record)
    FIELDS(mesh, rows, collums, rowIndex, collumIndex)
END
